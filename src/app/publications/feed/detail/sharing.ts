import { type InfoItem, InfoSecondType } from '../../../../api/infomanage';
import { CompanyType, UserType } from '../../../../api/user';
import { isOperator } from '../../../core/session/user-access';
import type { ShareOptions } from '../../../shared/sharing/page-sharing';
import { companyTypeLabel } from '../../../shared/text/labels';
import { partsOf } from '../../../shared/text/words';
import { activityShareTitle, demandTitle } from './titles';

const LOGO = 'assets/icon/tmsr_logo.jpg';

const { FACTORY, FABRIC_SUPPLIER, TRIMS_SUPPLIER } = CompanyType;

/** What a company is, where factories and suppliers are called by another name. */
export const publisherLabel = (type: InfoItem['companyType'], otherwise: string): string =>
  ([FACTORY, FABRIC_SUPPLIER, TRIMS_SUPPLIER].includes(Number(type)) ? '' : companyTypeLabel(type)) || otherwise;

const isOfficial = ({ secondType }: InfoItem) =>
  [InfoSecondType.PLATFORM_NEWS, InfoSecondType.PLATFORM_POST].includes(Number(secondType));

/** Who publishes what. Of the platform's own publications nothing is said. */
export function companyDigest(info: InfoItem, kind: string): string {
  if (Number(info.userType) !== UserType.COMPANY) return '';
  return isOfficial(info) ? '官方发布' : `${publisherLabel(info.companyType, 'Tamsora')}：${kind}`;
}

const activityDigest = (info: InfoItem) => (isOfficial(info) ? '官方发布' : activityShareTitle(info.secondType));

/** A publication as others get it: they are led to the page for readers, whichever it is shared from. */
export function sharedPublication(info: InfoItem, isDemand: boolean, digest?: string): ShareOptions {
  const { infoName = '', companyAbbr, companyLogo, infoBanner, infoId, secondType } = info;
  const page = isDemand ? 'DemandDetailPage' : 'newActivityDetailPage';
  const miniPage = isDemand ? 'demand-detail/demand-detail' : 'newActivityDetail/newActivityDetail';
  return {
    kind: 'info',
    route: `/infomodule/${page}?infoId=${infoId}`,
    title: isOperator(info) ? infoName : `${companyAbbr ?? ''}：${infoName}`,
    digest: digest ?? (isDemand ? companyDigest(info, demandTitle(secondType)) : activityDigest(info)),
    picture: infoBanner || companyLogo,
    pictures: [infoBanner || partsOf(info.infoPicture)[0] || companyLogo || LOGO],
    miniPath: `${miniPage}?infoId=${infoId}&secondType=${secondType}`,
  };
}
