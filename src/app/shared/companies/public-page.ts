import type { PagePath } from '../../core/pages';
import { type Code, reader } from '../text/labels';

/** The public pages of companies, by the names that the platform has for them. */
export const publicPage = reader<PagePath, undefined>(
  {
    BrandDetailePage: '/company-info/brand/brand-detail',
    StudioDetailComponent: '/company-info/studio/studio-detail',
    ChannelsDetailPage: '/company-info/retailers/retailers-detail',
    MallDetailPage: '/company-info/shopping-center/shopping-center-detail',
    ThirdPartyDetailPage: '/third-party/third-party-detail',
    NoDownLoadResumePage: '/tabs/index',
  },
  undefined,
);

const idName = reader({ 1: 'brandId', 2: 'studioId', 3: 'channelId', 4: 'mallId' }, 'companyId');

/** What such a page reads: the company's id, under a name of its own for each type. */
export const publicPageQuery = (companyType: Code, companyId: string): Record<string, string> => ({
  [idName(companyType)]: companyId,
});
