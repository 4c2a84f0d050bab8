import { type InfoItem, InfoType } from '../../../../api/infomanage';
import { CompanyType } from '../../../../api/user';
import { isOf, isOperator } from '../../../core/session/user-access';
import { shortPlace } from '../../../shared/publications/short-place';
import { companyTypeLabel } from '../../../shared/text/labels';
import { partsOf } from '../../../shared/text/words';

/** What a row shows above, beside and below its title. */
export interface InfoRowView {
  /** Missing for what the platform publishes itself. */
  company?: { name: string; type: string; place: string; isRetailer: boolean };
  /** Stands beside the title. */
  picture?: string;
  /** Stands below the title, over the whole width. */
  banner?: string;
  /** Three side by side. */
  pictures: string[];
}

const { RETAILER, FACTORY, FABRIC_SUPPLIER, TRIMS_SUPPLIER, INDIVIDUAL } = CompanyType;

export function infoRowView(info: InfoItem): InfoRowView {
  const pictures = partsOf(info.infoPicture);
  const banner = info.infoBanner || undefined;
  const isCompanys = !isOperator(info) && Number(info.infoType) !== InfoType.OFFICIAL;
  return {
    company: isCompanys
      ? {
          name: info.companyName ?? '',
          type: isOf(info, FACTORY, FABRIC_SUPPLIER, TRIMS_SUPPLIER, INDIVIDUAL)
            ? ''
            : companyTypeLabel(info.companyType),
          place: shortPlace(info),
          isRetailer: isOf(info, RETAILER),
        }
      : undefined,
    picture: !banner && pictures.length < 3 ? pictures[0] : undefined,
    banner,
    pictures: !banner && pictures.length > 2 ? pictures.slice(0, 3) : [],
  };
}
