import type { PagePath } from './pages';

/**
 * The pages behind the names that messages and push notifications carry. A name that leads to the home tab belongs to a
 * page of earlier clients.
 */
const pageMarks = {
  RetailersPreviewPage: '/company-info/retailers/retailers-reg-preview',
  StudioRegPreviewPage: '/company-info/studio/studio-reg-preview',
  MallPublishDetailPage: '/company-info/shopping-center/shopping-center-reg-preview',
  BrandRegPreviewPage: '/company-info/brand/brand-reg-preview',
  StudioDetailComponent: '/company-info/studio/studio-detail',
  newActivityMyDetailPage: '/company-demand-publish/new-activity-publish-detail',
  DemandPulishDetailPage: '/company-demand-publish/demand-publish-detail',
  BrandDetailePage: '/company-info/brand/brand-detail',
  DemandDetailPage: '/infomodule/DemandDetailPage',
  ThirdPartyPreviewPage: '/third-party/third-party-detail',
  PublishFashionClassroomShowDetailPage: '/infomodule/PublishFashionClassroomShowDetailPage',
  newActivityDetailPage: '/infomodule/newActivityDetailPage',
  OrderDetailPage: '/my-order/order-detail',
  ProductDetailComponent: '/product/productDetail',
  PublishFashionClassroomDetailPage: '/infomodule/PublishFashionClassroomDetailPage',
  FashionClassroomDetailPage: '/infomodule/FashionClassroomDetailPage',
  MallDetailPage: '/company-info/shopping-center/shopping-center-detail',
  TaskMyDetailPage: '/tabs/index',
  ShoppingPreviewPage: '/tabs/index',
  PublishDetailPage: '/tabs/index',
  MyInvitationPage: '/tabs/index',
  PositionManagemenListPage: '/tabs/index',
  ConfigPricePage: '/tabs/index',
  NoDownLoadResumePage: '/tabs/index',
  MallPublishOtherDetailPage: '/tabs/index',
  RecommendPage: '/tabs/information',
} satisfies Record<string, PagePath>;

export type PageMark = keyof typeof pageMarks;

/** Messages may name pages that this client doesn't have. */
export const isPageMark = (name: string): name is PageMark => Object.hasOwn(pageMarks, name);
export const pageOf = (mark: PageMark): PagePath => pageMarks[mark];
