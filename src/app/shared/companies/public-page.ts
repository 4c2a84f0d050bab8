import type { PagePath } from '../../core/pages';
import { reader } from '../text/labels';

/** Where a company tells everybody of itself. */
export interface PublicPage {
  path: PagePath;
  /** What the platform calls the page. */
  url: string;
  /** The name by which the page reads the company's id. */
  idType: 'brandId' | 'studioId' | 'channelId' | 'mallId' | 'companyId';
}

/** Factories and suppliers of fabrics and trims have no such page. */
const publicPages: Record<string, PublicPage> = {
  1: { path: '/company-info/brand/brand-detail', url: 'BrandDetailePage', idType: 'brandId' },
  2: { path: '/company-info/studio/studio-detail', url: 'StudioDetailComponent', idType: 'studioId' },
  3: { path: '/company-info/retailers/retailers-detail', url: 'ChannelsDetailPage', idType: 'channelId' },
  4: {
    path: '/company-info/shopping-center/shopping-center-detail',
    url: 'MallDetailPage',
    idType: 'mallId',
  },
  9: { path: '/third-party/third-party-detail', url: 'ThirdPartyDetailPage', idType: 'companyId' },
};

/** The page of a company of this type. */
export const publicPageOf = reader<PublicPage, undefined>(publicPages, undefined);

/** The page that the platform names. */
export const publicPage = reader<PublicPage, undefined>(
  {
    ...Object.fromEntries(Object.values(publicPages).map((page) => [page.url, page])),
    NoDownLoadResumePage: { path: '/tabs/index', url: 'NoDownLoadResumePage', idType: 'companyId' },
  },
  undefined,
);
