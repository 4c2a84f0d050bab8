import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import type { EvaluationEntry, LogisticsCompany } from '../../api/after-sale';
import type { CouponQueryOrder } from '../../api/marketing';
import type { ChatOrderCard, ChatProductCard } from '../../api/chat';
import type { SpotUser } from '../../api/community';
import type { BusinessLicense, DeptContact, LegalPerson } from '../../api/company';
import type { CompanyContacts } from '../../api/company-profiles';
import type { ActivityScene, ContentBlock, InfoItem } from '../../api/infomanage';
import type { OrderParcel, ParcelRow, ReceiptAddress, SentOrder } from '../../api/order';
import type { LedgerRecord, Payable, WithdrawalRecord } from '../../api/pay';
import type { ListedItem, SpecNode } from '../../api/product';
import type { SellerItem } from '../../api/selling';
import type { ProductSupplier } from '../../api/suppliers';
import type { InvitedObject } from '../../api/publishing';
import { Dialogs } from './dialogs';
import { EventBus } from './event-bus';
import { addressed } from './handed-over';
import { OneAtATime } from './one-at-a-time';
import { OpenedHere } from './opened-here';
import { drawn, pause } from './pause';
import type {
  ChosenPurchases,
  AddContactResult,
  ChosenReason,
  BlockBatch,
  BlockEntry,
  BlocksToEdit,
  CategoryChoice,
  ChargeResult,
  ChatPartner,
  CouponSelectResult,
  EditedReceipt,
  FilledContent,
  KeywordResult,
  FoundKeyword,
  KnownContacts,
  KnownIntention,
  LongWords,
  PickedAddress,
  PickedReceipt,
  OrderToConfirm,
  PrivatePictures,
  ProductEmbedValue,
  ThemeChoice,
  UploadIdentityResult,
} from './picked';
import { UnsavedInput } from './unsaved-input';

type Plain = Record<never, never>;

/** How the buyer came to pay: where that began, which page opened the payment, and the order's place in its list. */
interface OrderRoad {
  fromwhere?: string;
  sourcePage?: string;
  refreshIndex?: string;
  /** Whether the order counts its deposit towards the goods (1). The pages here ask the platform, which knows better. */
  offsetDeposit?: string;
}

/** Handed over alone: a stranger could write his own account into an address. */
export interface NewWechatAccount {
  openId: string;
}

/** What the order lists can be narrowed to. */
export type OrderTab = '全部' | '待付款' | '待发货' | '待收货' | '已完成' | '已关闭' | '已取消' | '售后';

type OrderSide = 'buyer' | 'seller';

/** The order's state and its place in the list below are handed on from page to page. */
interface ParcelsOfOrder {
  orderLogistics: ParcelRow[];
  userType: OrderSide;
  refreshIndex?: string;
  orderState?: string;
}

/** Where a program stands in its album's list, and the last page of that. For others: here it is known by its id. */
interface PlaceInList {
  index?: string;
  pageNum?: string;
}

/** Where uploaded files belong. What is missing is taken from the signed-in user. */
interface Uploads {
  companyId?: string;
  companyType?: string;
}

/** "true" for a block that the body has already. */
interface EditedBlock {
  editFlag?: string;
}

/** For a new company; otherwise the user changes what his company has registered. */
interface Registration {
  reads: { pageAction?: 'register' };
}

/**
 * Every page that another one opens: what it reads, and what it hands back to a page that asks for it. Texts, numbers
 * and flags stand in its address, where anybody can write them; records are handed over (see `handedOver`).
 */
export interface PageMap {
  '/tabs/index': Plain;
  '/tabs/search-bar': { reads: { fromwhere?: 'index' } };
  '/tabs/information': Plain;
  '/tabs/order-card-new': Plain;
  '/tabs/my': Plain;

  '/security/login': { reads: { from?: 'orderCard' } };
  /** Binds the WeChat account that has just signed in here, and has no user yet. */
  '/security/msg-login': { reads: { wxOpenid?: NewWechatAccount } };
  '/security/phone-register': Plain;
  '/security/recover-password': Plain;

  '/product/productDetail': { reads: { itemId: string; backHref?: string } };
  '/product/themeDetail': { reads: { themeId: string; themeBanner?: string } };
  '/product/subjectDetailPage': { reads: { themeId: string; from?: string; defaultHref?: string } };
  '/product/dayHotSales': { reads: { type?: string; themeId?: string } };
  '/product/homeThemeList': { reads: { styleType: string } };
  '/second-level-page/second-level-search-page': { reads: { type: string }; returns: string };

  // Pages that pick or write something for a form. What the form has already comes with the query.
  '/company-demand-publish/category-selection': { returns: CategoryChoice };
  '/company-demand-publish/fill-content': {
    reads: { title: string; pageType: string; placeholder?: string; content?: LongWords };
    returns: FilledContent;
  };
  '/company-demand-publish/map-page': {
    reads: { province?: string; city?: string; region?: string; address?: string; fromWhere?: string; type?: string };
    returns: PickedAddress;
  };
  /** Gives null where there is no picture, and "" when it was removed. */
  '/company-demand-publish/upload-banner': {
    reads: Uploads & { bannerPathData?: string; type?: 'albumBanner' };
    returns: string | null;
  };
  '/company-demand-publish/upload-logo': { reads: Uploads & { logoPathData?: string }; returns: string | null };
  '/company-info/add-contact': {
    reads: { companyId?: string; addContactData: KnownContacts; contactTitle?: string };
    returns: AddContactResult;
  };
  /** One of the contacts; without an index a new one. Gives the whole list. */
  '/company-info/input-contact': {
    reads: { contactData: DeptContact[]; contactindex?: string };
    returns: DeptContact[];
  };
  '/company-info/studio/upload-team-pic': {
    reads: Uploads & { teamPicPathData?: string };
    returns: string | null;
  };
  /** Answers on "demandResult". */
  '/company-info/urgent-demand': { reads: { companyType?: string; demandData?: string }; returns: string };
  /** The licence (2) comes back with what it says, other credentials as paths joined by commas. */
  '/company-info/upload-identity': {
    reads: Uploads & {
      uploadType?: '2' | '3';
      idCardPicturePathData?: PrivatePictures;
      extJson?: Partial<BusinessLicense>;
      surviveTime?: string;
      isLasting?: string;
    };
    returns: string | UploadIdentityResult;
  };
  '/company-info/upload-multiple-page': {
    reads: Uploads & {
      imagesDataIn?: string;
      maxImagesCount?: string;
      minImagesCount?: string;
      pageTitle?: string;
      pageDesc?: string;
      /** Offers the album for single pictures alone. */
      imgs?: '0';
    };
    returns: string;
  };
  '/company-info/upload-video': { reads: Uploads & { videoData?: string }; returns: string };

  '/company-info/brand/brand-reg': Registration;
  '/company-info/retailers/retailers-reg': Registration;
  '/company-info/shopping-center/shopping-center-reg': Registration;
  '/company-info/studio/studio-reg': Registration;
  '/company-info/third-party/third-party-reg': Registration;
  '/company-info/brand/brand-intro-info': Plain;
  '/company-info/retailers/retailers-intention': {
    reads: { cooperationIntention: KnownIntention };
    returns: KnownIntention;
  };
  '/company-info/retailers/retailers-intro-info': Plain;
  '/company-info/shopping-center/shopping-center-intro-info': Plain;
  '/company-info/studio/studio-intro-info': Plain;

  '/asset/balanceDetailPage': Plain;
  '/asset/bankListPage': { returns: { data: { bankCode: string; bankNane: string; searchText: string } } };
  '/asset/clubEarningDetailPage': { reads: { type: string; start: string; end: string; month: string } };
  '/asset/clubEarningPage': Plain;
  '/asset/clubLivenessPage': Plain;
  '/asset/distribution': Plain;
  '/asset/get-invoice': { reads: { type: string; purchases: ChosenPurchases } };
  '/asset/invoice': Plain;
  '/asset/invoice-detail': { reads: { invoiceId: string } };
  '/asset/monthEarningPage': { reads: { type?: string } };
  '/asset/myAsset': Plain;
  '/asset/other-consume-record': Plain;
  '/asset/product-consume-record': Plain;
  '/asset/unfinishedEarningPage': Plain;
  '/asset/wasteDetailPage': { reads: { type: 'order' | 'deposit'; data: LedgerRecord | WithdrawalRecord } };
  '/asset/withdrawDepositHistoryPage': Plain;
  '/asset/withdrawDepositPage': Plain;
  '/company-demand-publish/active-publish-guide': Plain;
  /** `list` holds the sessions that there are. */
  '/company-demand-publish/active-session': { reads: { list?: ActivityScene[] }; returns: ActivityScene[] };
  /** `myActivity` is the id of one that is to be changed; with `changeType` "1" it is published already. */
  '/company-demand-publish/activity-publish': { reads: { myActivity?: string; changeType?: string } };
  // Each adds a block to a body, or changes the one that comes with the query.
  '/company-demand-publish/add-audio': {
    reads: EditedBlock & { audioUrl?: string; fileName?: string; contentTimeLength?: string };
    returns: BlockEntry;
  };
  '/company-demand-publish/add-content': { reads: EditedBlock & { customContent?: LongWords }; returns: BlockEntry };
  '/company-demand-publish/add-custom-video': {
    reads: EditedBlock & { video_path?: string; videoPicture?: string; contentTimeLength?: string };
    returns: BlockEntry;
  };
  '/company-demand-publish/add-image': { returns: BlockBatch };
  /** `msg` is who is known: null without. */
  '/company-demand-publish/contact-info': {
    reads: { msg: { name: string | null; tel: string | null } };
    returns: { name: string; tel: string };
  };
  '/company-demand-publish/demand-custom-tempelate': {
    reads: {
      customTemplate: BlocksToEdit;
      infoId?: string;
      albumId?: string;
      programId?: string;
      contentList_history?: string;
    };
    returns: ContentBlock[];
  };
  /** `index` and `secondType` are for others: here a publication is known by its id. */
  '/company-demand-publish/demand-publish-detail': { reads: { infoId: string; index?: string } };
  /** One that is to be changed, or the kind (11 to 14) of a new one. */
  '/company-demand-publish/demand-pulish': { reads: { infoId?: string; demandTypeParam?: string } };
  '/company-demand-publish/demand-pulish-list': Plain;
  /** Without an album, for a new one. */
  '/company-demand-publish/fashion-classroom-publish-module/fashion-classroom-publish': { reads: { albumId?: string } };
  /** `chargeType` is the album's: a new program finds it out by itself. */
  '/company-demand-publish/fashion-classroom-publish-module/add-program': {
    reads: { albumId: string; programId?: string; chargeType?: string };
    returns: { programId: string };
  };
  /** For an album; with `programChargeType` for one of its programs. */
  '/company-demand-publish/fashion-classroom-publish-module/enroll-charge': {
    reads: { chargeType?: string; chargeAmount?: string; programChargeType?: string };
    returns: ChargeResult;
  };
  /** `inviteCompanyList` is what is known. */
  '/company-demand-publish/invited-object': {
    reads: { inviteCompanyList?: InvitedObject; secondType?: string };
    returns: InvitedObject;
  };
  '/company-demand-publish/more-enroll': { reads: { activitiesId: string } };
  '/company-demand-publish/need-publish-guide': Plain;
  '/company-demand-publish/new-activity-publish-detail': {
    reads: { infoId: string; index?: string; secondType?: string };
  };
  '/company-demand-publish/promotion-activites-view-list': { reads: { activitiesId: string } };
  '/company-demand-publish/promotion-activities-edit': {
    reads: { enrollId: string; infoType?: string; activitiesId?: string; userId?: string; companyId?: string };
  };
  /**
   * An enrolment: of the viewer himself, with the days that are left until it begins, or with `editFlag` one that he has
   * got.
   */
  '/company-demand-publish/promotion-activities-edit-list': {
    reads: {
      enrollId: string;
      editFlag?: string;
      infoType?: string;
      bannerPath?: string;
      startDate?: string;
      endDate?: string;
      day?: string;
    };
  };
  /** The body of a publication is written there and stays on the platform: callers hear that there is one. */
  '/company-demand-publish/quill-editor': { reads: { infoId: string }; returns: boolean };
  '/company-demand-publish/quill-img-change': { reads: { infoId: string }; returns: true };
  '/company-demand-publish/quill_add_product': { reads: { fromwhere?: 'Quill' }; returns: ProductEmbedValue };
  '/company-demand-publish/select-contacts': { returns: { userName: string; phone: string } };
  /** Stored paths joined by ",", there and back. */
  '/company-demand-publish/upLoad-activeImgs': {
    reads: Uploads & { bannerPathData?: string; imgNum?: string };
    returns: string;
  };
  '/company-info/brand/brand-detail': { reads: { brandId: string } };
  '/company-info/brand/brand-reg-preview': Plain;
  /** What is known of a company's contacts; the type chooses how they are named. */
  '/company-info/contact-information': {
    reads: { contactsData: Partial<CompanyContacts>; companyType?: string; companyId?: string; isHasRead?: string };
  };
  '/company-info/register-edidtype': { reads: { comeFromLogin?: 'N' } };
  '/company-info/retailers/retailers-reg-preview': Plain;
  '/company-info/retailers/retailers-detail': { reads: { channelId: string } };
  '/company-info/shopping-center/shopping-center-detail': { reads: { mallId: string } };
  '/company-info/shopping-center/shopping-center-reg-preview': Plain;
  '/company-info/studio/studio-detail': { reads: { studioId: string } };
  /** `searchStr` names the history; `produts_params` is the JSON text of a list's query. */
  '/company-info/studio/find-desine-studio': {
    reads: {
      searchStr: string;
      searchPage: string;
      companyType?: string;
      searchType?: 'products';
      produts_params?: string;
      searchTerm?: string;
    };
    returns: FoundKeyword;
  };
  '/company-info/studio/studio-order-page': { reads: { companyId: string; priceMode: string; searchTerm?: string } };
  '/company-info/studio/studio-reg-preview': Plain;
  '/company-info/third-party/third-party-reg-preview': Plain;
  '/infomodule/DemandDetailPage': { reads: { infoId: string; defaultHref?: string } };
  /** `info` is the publication, where it is known already. */
  '/infomodule/Enrollment': { reads: { activitiesId: string; enrollType: '1' | '2'; info?: InfoItem } };
  '/infomodule/FashionClassroomDetailPage': { reads: { albumId: string; programId?: string } };
  /** A program of an album, or without one an album that is a single content. */
  '/infomodule/FashionClassroomShowDetailPage': { reads: PlaceInList & { albumId: string; programId?: string } };
  /** With `isOnly` "1" the whole program is played, otherwise the film or sound in `content`. */
  '/infomodule/FashionClassroomShowPlayPage': {
    reads: PlaceInList & {
      albumId: string;
      programId?: string;
      isOnly: string;
      programTitle?: string;
      content?: ContentBlock;
    };
  };
  /** Without a type it begins with the trade bulletins. */
  '/infomodule/HomeSearchPage': { reads: { type?: string } };
  '/infomodule/MgActivityPage': Plain;
  /** The same pages for the company that has written the album. */
  '/infomodule/PublishFashionClassroomDetailPage': { reads: { albumId: string } };
  '/infomodule/PublishFashionClassroomShowDetailPage': { reads: PlaceInList & { albumId: string; programId?: string } };
  '/infomodule/PublishFashionClassroomShowPlayPage': {
    reads: PlaceInList & {
      albumId: string;
      programId?: string;
      programState?: string;
      isOnly: string;
      programTitle?: string;
      content?: ContentBlock;
    };
  };
  /** The album by its id. */
  '/infomodule/EnrollListPage': { reads: { sellerInfoId: string } };
  '/infomodule/fashionClassroomPage': Plain;
  '/infomodule/homeInfoList': Plain;
  '/infomodule/myAttention': Plain;
  '/infomodule/myCollection': Plain;
  '/infomodule/myFootprint': Plain;
  '/infomodule/newActivityDetailPage': { reads: { infoId: string; defaultHref?: string } };
  '/internal-users': Plain;
  /** Without an id somebody is added. */
  '/internal-users/inner-user': { reads: { innerUserId?: string } };
  '/make-money/make-money-page': Plain;
  '/make-money/partner-introduction': Plain;
  '/message/WebChatPage': {
    reads: { chatData: ChatPartner; fromWhere?: 'massageList'; product?: ChatProductCard; order?: ChatOrderCard };
  };
  '/message/all-message': Plain;
  /** The type only chooses the title. */
  '/more-info-list/more-publish-demand': { reads: { companyId: string; infoType?: string } };
  /** Hands back the address that was made the default one, if any was. */
  '/my-address/my-address-manage': {
    reads: { action?: 'manage' };
    returns: { action: 'manage'; data?: ReceiptAddress };
  };
  '/my-address/my-address-select': { returns: PickedReceipt };
  /** `addressData` is the address to change, `index` its place in the list that asks. */
  '/my-address/my-address-edit': {
    reads: { action: 'add' | 'edit' | 'select'; addressData?: ReceiptAddress; index?: string };
    returns: EditedReceipt;
  };
  /** What is done to an order is told to the list below by the order's place there (`refreshIndex`, `spliceIndex`). */
  '/my-order/order-detail': {
    reads: {
      orderId: string;
      readOnly?: string;
      userType?: OrderSide;
      refreshIndex?: string;
      spliceIndex?: string;
      defaultHref?: string;
    };
  };
  '/my-order/order-list': { reads: { state?: OrderTab } };
  '/my-order/seller-order-list': { reads: { state?: OrderTab } };
  '/my-order/order-cancel': {
    reads: { orderData: SentOrder; refreshIndex?: string; sourcePage: 'OrderDetailPage' | 'OrderList4BuyerPage' };
  };
  '/my-order/cancel-resaon': {
    reads: { reasonID?: string; orderState: string; confirmState: string };
    returns: ChosenReason;
  };
  '/my-order/confirm-receipt': { reads: { orderData: SentOrder; spliceIndex?: string } };
  '/my-order/payment-feedback': { reads: { orderData: SentOrder; spliceIndex?: string } };
  '/my-order/order-evaluation': {
    reads: {
      sellCompanyId: string;
      sellCompanyName: string;
      orderId: string;
      refreshIndex?: string;
      orderList: EvaluationEntry[];
    };
  };
  /** With `logisticsId` that parcel is sent again, and with `reload` "Y" the list of parcels below is told. */
  '/my-order/order-delivery': {
    reads: { orderId: string; spliceIndex?: string; logisticsId?: string; refreshIndex?: string; reload?: 'Y' };
  };
  '/my-order/logistics-list': { returns: LogisticsCompany };
  /** All parcels, or one, and what lies in them. */
  '/my-order/logistics-info': { reads: ParcelsOfOrder & { logistics: OrderParcel[] } };
  '/my-order/logistics-detail': { reads: ParcelsOfOrder & { logisticsData: OrderParcel } };
  // One row of an order, or all of them.
  '/my-order/order-refund': { reads: { orderId: string; rowId?: string; userType: OrderSide; spliceIndex?: string } };
  '/my-order/order-exchange': { reads: { orderId: string; rowId?: string; userType: OrderSide; spliceIndex?: string } };
  '/my-order/oreder-after-sale': { reads: { orderId: string; rowId?: string; userType: OrderSide } };
  '/my-setting/about': Plain;
  '/my-setting/club-my-supervisor': { reads: { msg?: Partial<SpotUser>; type: 'tutor' | 'service' } };
  '/my-setting/feedback': Plain;
  '/my-setting/help-center': Plain;
  '/my-setting/help-detail': { reads: { helpId: string } };
  '/my-setting/identity-authentication': {
    reads: { isUploadLegalPersonIdNum?: string; extJson?: Partial<LegalPerson> };
    returns: LegalPerson;
  };
  '/my-setting/setting-list': Plain;
  '/my-tools/combo-home': Plain;
  '/my-tools/company-list': Plain;
  '/my-tools/dedicated-service': Plain;
  '/my-tools/enterprise-fans': Plain;
  '/my-tools/new-people-must-read': Plain;
  '/my-tools/purchase-note': Plain;
  '/my-tools/supplier-statistics': { reads: { supplierCode: string } };
  '/place-order/confirm-order': {
    reads: { data: OrderToConfirm; fromwhere?: 'orderDetail' | 'orderList' };
  };
  '/place-order/coupon-receive-center': Plain;
  /** With `select` "true" the user chooses coupons for an order: the others say for which. */
  '/place-order/coupon-select': {
    reads: {
      select?: string;
      sumPrice?: string;
      freightPrice?: string;
      couponIdList?: string;
      freightCouponIdList?: string;
      data?: CouponQueryOrder[];
    };
    returns: CouponSelectResult;
  };
  '/place-order/order-description': { reads: { priceMode: string } };
  /** Answers once all that is paid. */
  '/place-order/payment-page': { reads: { payData: Payable[] }; returns: '' };
  '/place-order/spot-payment': { reads: OrderRoad & { orderData: SentOrder[] } };
  /** The deposit can be paid with `readonly` "false" alone. */
  '/place-order/bank-transfer': {
    reads: OrderRoad & { orderData: SentOrder[]; readonly: string };
  };
  '/productManage/myPutawayPage': Plain;
  '/productManage/productSearchPage': Plain;
  '/productManage/productDetailinfoPage': { reads: { productId: string } };
  /** Without a product, for a new one. */
  '/productManage/newproductPutawayPage': { reads: { productId?: string; pageAction?: 'modify' } };
  /** `searchStr` names the history, `searchPage` the hot terms. */
  '/productManage/FindDesinerStudioPagwe': {
    reads: { searchStr: string; searchPage: string; searchTerm?: string };
    returns: KeywordResult;
  };
  '/productManage/supplierListPage': Plain;
  /** Without a supplier to change, for a new one. */
  '/productManage/supplierAddPage': { reads: { item?: ProductSupplier } };
  /** An offer to show, change or copy, or the product for a new one. `standards` are its specs. */
  '/productManage/priceSettingsPage': {
    reads: {
      pageAction: 'priceView' | 'priceSetting' | 'priceSetting-new';
      itemId?: string;
      isCopy?: string;
      standards?: SpecNode[];
      productname?: string;
      productcode?: string;
      productid?: string;
      briefPath?: string;
      putaweyType?: 'concise' | 'standard';
    };
  };
  /** An offer, or what its tiers depend on; it comes back with other tiers. */
  '/productManage/numberListPage': {
    reads: {
      currentItemDetail: Partial<SellerItem>;
      oldPricelistLength?: string;
      pageAction?: string;
      canEdit?: string;
      isCopy?: string;
      alreadyBaoKuan?: string;
    };
    returns: { value: SellerItem };
  };
  /** Ids of themes, joined by commas. */
  '/productManage/subjectListPage': { reads: { thematicId: string }; returns: ThemeChoice };
  '/spot-goods-second-page/barcode-scanner': Plain;
  '/spot-goods-second-page/buyer-service': Plain;
  '/spot-goods-second-page/college-component': Plain;
  '/spot-goods-second-page/company-logo-detail': { reads: { companyId: string } };
  '/spot-goods-second-page/great-brand': Plain;
  '/spot-goods-second-page/more-brand': { reads: { showType: string } };
  '/spot-goods-second-page/qr-scan': Plain;
  '/spot-goods-second-page/scan-result': { reads: { text: string } };
  '/spot-goods-second-page/scan-result-product-list': { reads: { data: ListedItem[]; productCode: string } };
  '/spot-goods-second-page/supplier-detail': {
    reads: { supplierCode?: string; type?: 'studio'; studioId?: string; defaultHref?: string };
  };
  /** Begins with the college for "fashion". */
  '/third-party/third-party-page': { reads: { tabType?: string } };
  '/third-party/third-party-detail': { reads: { companyId: string } };
}

export type PagePath = keyof PageMap;
/** Where the page lies on which a keyword for a list is typed or picked. */
export type KeywordPagePath = '/company-info/studio/find-desine-studio' | '/productManage/FindDesinerStudioPagwe';

/** Pages read texts; numbers and flags become texts on the way. */
type Sendable<Value> = string extends Value ? Value | number | boolean : Value;
type Query<P extends PagePath> = PageMap[P] extends { reads: infer Read }
  ? { [Name in keyof Read]: Sendable<Read[Name]> }
  : Plain;
/** Pages that read nothing, or nothing that they can't do without, are opened by their path alone. */
export type QueryOf<P extends PagePath> = Plain extends Query<P> ? [query?: Query<P>] : [query: Query<P>];

type AskedPath = { [P in PagePath]: PageMap[P] extends { returns: unknown } ? P : never }[PagePath];
type Returned<P extends AskedPath> = PageMap[P] extends { returns: infer Value } ? Value : never;

/** A page that doesn't come in by then is there already. */
const LONGEST_ENTRANCE = 1000;

/** They store or pay by themselves, whether anybody waits for them or not. */
const INDEPENDENT: PagePath[] = [
  '/my-address/my-address-edit',
  '/my-address/my-address-manage',
  '/place-order/payment-page',
];

/** The one door between pages. */
@Injectable({ providedIn: 'root' })
export class Pages {
  private readonly nav = inject(NavController);
  private readonly router = inject(Router);
  private readonly events = inject(EventBus);
  private readonly dialogs = inject(Dialogs);
  private readonly unsaved = inject(UnsavedInput);
  private readonly opening = new OneAtATime();
  private readonly returning = new OneAtATime();
  private readonly openedHere = inject(OpenedHere);
  /** The events on which pages of this run wait. An address may name any other, the core's own among them. */
  private readonly awaited = new Set<string>();

  constructor() {
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationEnd && this.isForNobody()) void this.leaveForNobody();
    });
  }

  /** Opens a page over this one. Taps that follow before it stands there are ignored. */
  async open<P extends PagePath>(path: P, ...[query]: QueryOf<P>): Promise<void> {
    await this.enter(path, query);
  }

  /** The same with a query that the platform has written. */
  async openWith(path: PagePath, query: Record<string, unknown> = {}): Promise<void> {
    await this.enter(path, query);
  }

  /** Opens a page in the place of this one: back leads to the page below. */
  async replace<P extends PagePath>(path: P, ...[query]: QueryOf<P>): Promise<void> {
    await this.replaceWith(path, query);
  }

  /** The same for a page and a query that were read from somewhere. */
  async replaceWith(path: PagePath, query: object = {}): Promise<void> {
    await this.nav.navigateForward([path], {
      queryParams: addressed(query),
      state: this.openedHere.mark(),
      replaceUrl: true,
    });
  }

  /** Closes all pages and begins anew with this one. */
  async beginWith(path: PagePath): Promise<void> {
    await this.nav.navigateRoot([path], { replaceUrl: true });
  }

  /**
   * Opens a page that hands something back, and waits for it. The topic names the event on which it comes. Nothing ever
   * comes when the user goes back without choosing.
   */
  ask<P extends AskedPath>(path: P, query: Query<P>, topic: string): Promise<Returned<P>> {
    return new Promise((resolve) =>
      this.follow(path, query, topic, (value) => {
        this.awaited.delete(topic);
        resolve(value);
      }),
    );
  }

  /** The same for a page that tells more than once: `hear` gets all of it. */
  follow<P extends AskedPath>(path: P, query: Query<P>, topic: string, hear: (value: Returned<P>) => void): void {
    this.awaited.add(topic);
    // As soon as the page is there: a quick user answers while it still comes in.
    const listen = () => {
      this.events.destroy(topic);
      this.events.hear(topic, hear);
    };
    void this.enter(path, { ...query, callback: topic }, listen);
  }

  /**
   * For the page itself: hands the value to whoever asked, and leaves, so many ms `later` if it says so. Nothing happens
   * once it has been left.
   */
  answer<P extends AskedPath>(path: P, value: Returned<P>, later = 0): void {
    if (!this.isOpen(path)) return;
    this.tell(path, value);
    void (later ? this.leave(path, later) : this.unsaved.settled(() => this.back()));
  }

  /**
   * For the page itself, once it is done: leaves it after so many ms, while the user reads what it says. Never ends where
   * he has left it by then, so that what waits for it doesn't begin again. A form that may be open for another record by
   * then gives its `mark` from before it was sent.
   */
  async leave(page: PagePath | (() => boolean), later: number, otherwise?: string): Promise<void> {
    await pause(later);
    if (!(typeof page === 'string' ? this.isOpen(page) : page())) return new Promise(() => undefined);
    await this.unsaved.settled(() => this.back(otherwise));
  }

  /** The same for a page that stays, and may tell more than once. */
  tell<P extends AskedPath>(path: P, value: Returned<P>): void {
    if (this.isOpen(path)) this.tellAsker(this.router.parseUrl(this.router.url).queryParams['callback'], value);
  }

  /** For a page that may have been left by then, with the `callback` of its address. */
  tellAsker(callback: string | undefined, value: unknown): void {
    if (callback && this.awaited.has(callback)) this.events.tell(callback, value);
  }

  /** Whether the user is on this page, or on one below this path. Answers may come when he has gone on. */
  isOpen(path: string): boolean {
    return this.router.url.replace(/[?#].*|$/, '/').startsWith(`${path}/`);
  }

  /**
   * Marks the page that is open now, for what a late answer leads to. The returned function tells whether it still is: one
   * that was closed and opened anew isn't, though its address is the same.
   */
  mark(): () => boolean {
    const { url } = this.router;
    const page = [...document.querySelectorAll('ion-router-outlet > .ion-page:not(.ion-page-hidden)')].at(-1);
    return () => this.router.url === url && page?.isConnected !== false;
  }

  /** Back past the pages in between. A page that isn't below this one takes its place, with this query. */
  async backTo<P extends PagePath>(path: P, ...[query]: QueryOf<P>): Promise<void> {
    await this.nav.navigateBack([path], { queryParams: addressed(query ?? {}) });
  }

  /** Back to the page below; a run that began here has none, and goes to `otherwise`. */
  async back(otherwise: string = '/tabs/index'): Promise<void> {
    // He is on his way already, and would come a page too far. Over what he has typed he is still to be asked: a quick
    // second tap means the same as the first.
    if (this.unsaved.isHere ? this.unsaved.isAsked : this.unsaved.letGo()) return;
    // It would ask once more.
    await this.returning.run(async () => (await this.nav.pop()) || this.nav.navigateBack(otherwise));
  }

  /**
   * Whether the page that is being shown would pick or write something for nobody: the phone has loaded the client anew
   * since it was opened, or it has answered and the browser goes to it once more. The editors of a publication, whose
   * addresses name it, store by themselves what is written there.
   */
  private isForNobody(): boolean {
    const { callback, infoId, albumId } = this.router.parseUrl(this.router.url).queryParams;
    if (!callback || infoId || albumId || this.awaited.has(callback)) return false;
    return this.openedHere.isMarked() && !INDEPENDENT.some((path) => this.isOpen(path));
  }

  private async leaveForNobody(): Promise<void> {
    void this.dialogs.showToast('页面已失效，请重新打开');
    // Once the step that led here has ended: such pages lie over each other.
    await pause(0);
    await this.back();
  }

  /** `whenThere` isn't called for a tap that follows another one. */
  private async enter(path: string, query: object = {}, whenThere = () => {}): Promise<void> {
    await this.opening.run(async () => {
      const queryParams = addressed(query);
      // The tap shows first: putting the page together takes a slow phone a while.
      await drawn();
      await this.unsaved.stay();
      const before = this.router.url.split('?')[0];
      const entered = new Promise((done) => {
        document.addEventListener('ionViewDidEnter', done, { capture: true, once: true });
        setTimeout(done, LONGEST_ENTRANCE);
      });
      const isThere = await this.nav.navigateForward([path], { queryParams, state: this.openedHere.mark() });
      if (isThere) whenThere();
      // The toolkit shows an open page again without bringing it in.
      if (isThere && path !== before) await entered;
    });
  }
}
