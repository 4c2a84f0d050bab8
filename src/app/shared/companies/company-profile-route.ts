import { CompanyType } from '../../../api/user';
import type { PagePath } from '../../core/pages';
import { reader } from '../text/labels';

/** The page where a company tells everybody of itself. */
export interface CompanyProfileRoute {
  path: PagePath;
  /** What the platform calls the page. */
  url: string;
  /** The name by which the page reads the company's id. */
  idType: 'brandId' | 'studioId' | 'channelId' | 'mallId' | 'companyId';
}

const routes: Record<CompanyType, CompanyProfileRoute | undefined> = {
  [CompanyType.BRAND]: { path: '/company-info/brand/brand-detail', url: 'BrandDetailePage', idType: 'brandId' },
  [CompanyType.STUDIO]: {
    path: '/company-info/studio/studio-detail',
    url: 'StudioDetailComponent',
    idType: 'studioId',
  },
  [CompanyType.RETAILER]: {
    path: '/company-info/retailers/retailers-detail',
    url: 'ChannelsDetailPage',
    idType: 'channelId',
  },
  [CompanyType.MALL]: {
    path: '/company-info/shopping-center/shopping-center-detail',
    url: 'MallDetailPage',
    idType: 'mallId',
  },
  [CompanyType.FACTORY]: undefined,
  [CompanyType.FABRIC_SUPPLIER]: undefined,
  [CompanyType.TRIMS_SUPPLIER]: undefined,
  [CompanyType.INDIVIDUAL]: undefined,
  [CompanyType.THIRD_PARTY]: {
    path: '/third-party/third-party-detail',
    url: 'ThirdPartyDetailPage',
    idType: 'companyId',
  },
};

export const companyProfileRoute = reader(routes, undefined);

/** The one that the platform calls so. */
export const profileRouteNamed = reader<CompanyProfileRoute, undefined>(
  {
    ...Object.fromEntries(Object.values(routes).flatMap((route) => (route ? [[route.url, route]] : []))),
    NoDownLoadResumePage: { path: '/tabs/index', url: 'NoDownLoadResumePage', idType: 'companyId' },
  },
  undefined,
);
