/*
 * Builds the string parameters with which pages that depend on a query can be opened on the demo
 * data. The data is created once as the module loads; constants then pick rows from it, cut some
 * of them down and turn them into JSON text, and the exported table sets these beside fixed values
 * under route paths. Order matters: the retailer is found first, since the address, order, answer
 * and cart are looked up through that user. Most lookups assert a match, so demo data that no
 * longer holds such a row can make the import itself throw.
 */
import { itemsInTruck } from '../local-platform/calls/order';
import { createData } from '../local-platform/data';
import { daysAgo, idOf } from '../local-platform/data/ids';
import { people } from '../local-platform/data/users';

/**
 * Keeps the first seven characters, the year and month as YYYY-MM. The earning detail page gets it
 * three ways: with a first and a last day appended as the start and end of its range, and as a
 * label, where the only hyphen becomes 年 and 月 is added: YYYY年MM月.
 */
const thisMonth = daysAgo(0).slice(0, 7);

/**
 * Both names get the same position and phone. One page receives the list wrapped in an object
 * beside a landline number, another receives the bare list with contactindex 1. Keep at least two
 * entries, so that this index names someone whether it is counted from zero or from one.
 */
const contacts = ['王芳', '欧阳思远'].map((userName) => ({
  userName,
  positionName: '市场拓展总监',
  phone: '13800000001',
}));

/**
 * One data set serves every lookup below, so ids taken from different tables belong together, such
 * as an album and its programs. The ids that the table writes out through idOf don't pass through
 * a lookup: nothing here notices when the demo data stops having such a row.
 */
const data = createData();
/**
 * The phone number from the list of demo people identifies the account, not a position in the
 * table, so users may be reordered freely. The whole row is kept because the cart lookup takes the
 * user, not just an id.
 */
const retailer = data.users.find(({ phone }) => phone === people.retailer)!;
/**
 * The exclamation mark above only quiets the type checker. Without a matching user this
 * destructuring is the first line to throw, before any query is built.
 */
const { userId } = retailer;
/** What the retailer has answered to a demand. */
const answer = data.enrolls.find((row) => row.userId === userId && Number(row.infoType) === 2)!;
/**
 * Unlike its neighbours this lookup asserts nothing. Without an address for the retailer the
 * module still loads, but JSON.stringify then yields undefined in place of text for the address
 * page's record.
 */
const address = data.addresses.find((row) => row.userId === userId);
/**
 * Takes the first company in the data, whatever its id, so its position matters here. Its address
 * is renamed to street because the retailer's address row already holds that name in this module.
 */
const [{ companyName, province, city, region, address: street, tel, deptContactList }] = data.companies;
/**
 * Puts street back under the key address, so the page finds the company's own field names. The
 * contact page's entry spreads this object and adds an abbreviation, a contact name and a contact
 * phone, which are written out there and not read from the company.
 */
const brand = { companyName, province, city, region, address: street, tel, deptContactList };
/**
 * The first order of the retailer in data order stands in for several pages: cancelling, receipt,
 * payment feedback and evaluation. The last of these maps over its orderRowList, so the order
 * found here must have one.
 */
const order = data.orders.find((row) => row.userId === userId)!;
/**
 * Shared by the two payment pages, of which the bank transfer adds readonly. The order sits in an
 * array of one here, whereas the cancel, receipt and feedback pages get the bare order under the
 * same key, so the two forms can't be swapped.
 */
const ofOrder = {
  'record.orderData': JSON.stringify([order]),
  sourcePage: 'OrderDetailPage',
  fromwhere: 'orderDetail',
};

/** In which the retailer has enrolled. Its programs are films, sounds and pages to read. */
const album = data.albums.find(({ albumType, albumState }) => albumType === 2 && albumState === 5)!;
/**
 * filter keeps the data's order, and the play page is given the first entry. The album therefore
 * needs at least one program, or reading programId from the missing entry throws while the table
 * is being built.
 */
const programs = data.programs.filter(({ albumId }) => albumId === album.albumId);
/**
 * This and ownLesson both have albumType 1 and differ in chargeType, 4 here and 2 there. Each is
 * the first match in the data, so a new album with the same pair placed earlier would take over
 * its pages.
 */
const lesson = data.albums.find(({ albumType, chargeType }) => albumType === 1 && chargeType === 4)!;
/** Of the third party. */
const refusedAlbum = data.albums.find(({ albumType, albumState }) => albumType === 2 && albumState === 4)!;
/**
 * Index 1 is the second program of that album, so the album must have two or more: with one, this
 * line throws. The play page gets this id together with refusedAlbum's own, and the filter is what
 * guarantees that the two match.
 */
const ownSound = data.programs.filter(({ albumId }) => albumId === refusedAlbum.albumId)[1].programId;
/**
 * Serves two pages under different keys: as albumId for the lesson's detail page, and as
 * sellerInfoId for the list of enrolments.
 */
const ownLesson = data.albums.find(({ albumType, chargeType }) => albumType === 1 && chargeType === 2)!;

/** Of goods what a page shows: an address has no room for all that is known of them. */
const shown = (item: Omit<(typeof data.items)[number], 'wear'>) => {
  // Since the parameter's type leaves out wear, both full goods rows and rows of the cart fit.
  // Inside this function minAmount and priceList are the given item's, and hide the module's
  // constants of the same names further down.
  const { itemId, productName, briefPath, priceMode, showPrice, finalPrice, priceList, minAmount, firstPayAmount } =
    item;
  // The same nine names as in the destructuring: a field that a page newly needs must be added in
  // both places. Whatever else a row carries is dropped, including a cart row's truckGoodsList,
  // which the caller has to add again.
  return { itemId, productName, briefPath, priceMode, showPrice, finalPrice, priceList, minAmount, firstPayAmount };
};

/** What the retailer orders from two sellers. */
const inCart = itemsInTruck(data, retailer).filter(({ truckGoodsList }) => truckGoodsList.length > 1);
/**
 * Splits the first three cart items into two sellers' groups: of A, B and C, the first group holds
 * A and B, the second C. A group takes its seller from its first item, so A and B must share one
 * for the result to be true. With fewer than three items the second slice is empty, first is
 * undefined and the import throws. isChecked is set on the seller, the item and each goods row, so
 * that the whole selection counts as chosen.
 */
const toOrder = [inCart.slice(0, 2), inCart.slice(2, 3)].map(([first, ...others]) => ({
  goodsCompanyId: first.goodsCompanyId,
  goodsCompanyName: first.goodsCompanyName,
  isChecked: true,
  truckItemList: [first, ...others].map((item) => ({
    ...shown(item),
    isChecked: true,
    truckGoodsList: item.truckGoodsList.map((row) => ({ ...row, isChecked: true })),
  })),
}));

/** One of the studio's, with a film. */
const ownProduct = data.products.find(({ companyId }) => companyId === idOf(10, 2))!;

/**
 * The third item lends the number list page its minimum amount and price list. Its own price mode
 * isn't taken along: the table sets priceMode 3 and itemState 1 beside them.
 */
const { minAmount, priceList } = data.items[2];
/** An order in two parcels, one of which was lost. */
const sentOrder = data.orders.find(({ logistics }) => logistics?.length === 2)!;
/**
 * Common to the two logistics pages: the parcel rows whose orderId is that of sentOrder, seen as
 * the seller. The overview page adds both of the order's logistics entries, the detail page only
 * the one at index 1, which exists because sentOrder was chosen for having exactly two.
 */
const parcelsShown = {
  'record.orderLogistics': JSON.stringify(data.parcelRows.filter(({ orderId }) => orderId === sentOrder.orderId)),
  userType: 'seller',
};

/**
 * Pages that show nothing without a query: their path in the route table, and one that the demo data can answer. What
 * other pages hand over is JSON text there, and called `record.…`.
 */
export const exampleQueries: Record<string, Record<string, string>> = {
  'product/productDetail': { itemId: idOf(30, 1) },
  'product/themeDetail': { themeId: idOf(40, 1), themeBanner: 'themes/1.jpg' },
  'product/subjectDetailPage': { themeId: idOf(40, 2) },
  'product/dayHotSales': { type: 'women' },
  'product/homeThemeList': { styleType: '1' },
  'spot-goods-second-page/supplier-detail': { supplierCode: 'S1000' },
  'spot-goods-second-page/more-brand': { showType: 'great-brand' },
  'spot-goods-second-page/company-logo-detail': { companyId: idOf(10, 2) },
  'spot-goods-second-page/scan-result': { text: '仓库三号货架，第二层', callback: 'chosen' },
  'spot-goods-second-page/scan-result-product-list': {
    'record.data': JSON.stringify(data.items.slice(0, 5).map(shown)),
  },
  'message/WebChatPage': {
    'record.chatData': JSON.stringify({
      companyId: idOf(10, 2),
      companyName: '青禾原创设计工作室',
      companyLogo: 'logos/2.png',
    }),
    'record.product': JSON.stringify({
      itemId: idOf(30, 2),
      name: '通勤百搭无袖收腰大摆连衣裙',
      avatar: 'goods/2-0.jpg',
      showPrice: 96,
      isSent: false,
    }),
  },
  'asset/clubMySupervisor': { type: 'tutor' },
  'my-setting/club-my-supervisor': { type: 'service' },
  'my-setting/help-detail': { helpId: '3' },
  'my-tools/supplier-statistics': { supplierCode: 'S1001' },
  'asset/wasteDetailPage': {
    type: 'order',
    'record.data': JSON.stringify({ recordId: idOf(80, 1), changeType: 4, changeAmount: 36.8, amount: 1317.5 }),
  },
  'asset/clubEarningDetailPage': {
    type: 'sellNum',
    start: `${thisMonth}-01 00:00:00`,
    end: `${thisMonth}-31 23:59:59`,
    month: thisMonth.replace('-', '年') + '月',
  },
  'asset/monthEarningPage': { type: '4' },
  'asset/bankListPage': { callback: 'chosen' },
  'asset/invoice-detail': { invoiceId: idOf(84, 13) },
  'asset/get-invoice': { type: '1', 'record.purchases': JSON.stringify({ isAll: true, totalNum: '1280.50' }) },
  'productManage/priceSettingsPage': { pageAction: 'priceSetting', itemId: idOf(30, 900) },
  'productManage/numberListPage': {
    callback: 'chosen',
    'record.currentItemDetail': JSON.stringify({ minAmount, priceList, itemState: 1, priceMode: 3 }),
  },
  'productManage/subjectListPage': { callback: 'chosen', thematicId: idOf(40, 2) },
  'my-address/my-address-edit': { action: 'edit', 'record.addressData': JSON.stringify(address), index: '0' },
  'place-order/confirm-order': {
    'record.data': JSON.stringify({ name: 'example', goods: toOrder, couponIdList: [], couponAmount: 0 }),
  },
  'my-order/order-detail': { orderId: idOf(73, 7), refreshIndex: '0', spliceIndex: '0' },
  'my-order/order-cancel': { 'record.orderData': JSON.stringify(order), sourcePage: 'OrderDetailPage' },
  'my-order/cancel-resaon': { callback: 'chosen', orderState: '5', confirmState: '-1', reasonID: '4' },
  'my-order/confirm-receipt': { 'record.orderData': JSON.stringify(order) },
  'my-order/payment-feedback': { 'record.orderData': JSON.stringify(order) },
  'my-order/order-evaluation': {
    orderId: idOf(73, 11),
    sellCompanyId: idOf(10, 2),
    sellCompanyName: '青禾原创设计工作室',
    'record.orderList': JSON.stringify(
      order.orderRowList.map(({ itemName, briefPath, itemId }) => ({ itemName, briefPath, itemId, scoreQuality: 5 })),
    ),
  },
  'my-order/order-delivery': { orderId: idOf(73, 13) },
  'my-order/logistics-list': { callback: 'chosen' },
  'my-order/logistics-info': { ...parcelsShown, 'record.logistics': JSON.stringify(sentOrder.logistics) },
  'my-order/logistics-detail': { ...parcelsShown, 'record.logisticsData': JSON.stringify(sentOrder.logistics![1]) },
  // The team sale of the buyer; the other pages are for the one who works for its seller.
  'my-order/order-refund': { orderId: idOf(73, 8), userType: 'buyer' },
  'my-order/order-exchange': { orderId: idOf(73, 8), userType: 'seller' },
  'my-order/oreder-after-sale': { orderId: idOf(73, 12), userType: 'seller' },
  'place-order/coupon-select': { select: 'true', sumPrice: '600', freightPrice: '12', callback: 'chosen' },
  'place-order/order-description': { priceMode: '6' },
  'place-order/spot-payment': ofOrder,
  'place-order/bank-transfer': { ...ofOrder, readonly: 'false' },
  'place-order/payment-page': { 'record.payData': JSON.stringify(data.bills), callback: 'paid' },
  'productManage/productDetailinfoPage': { productId: ownProduct.productId },
  'productManage/newproductPutawayPage': { productId: ownProduct.productId, pageAction: 'modify' },
  'productManage/FindDesinerStudioPagwe': { callback: 'chosen', searchStr: 'productManageSearch', searchPage: '7' },
  'second-level-page/second-level-search-page': { type: 'brand', callback: 'chosen' },
  'infomodule/newActivityDetailPage': { infoId: idOf(60, 1) },
  'infomodule/DemandDetailPage': { infoId: idOf(60, 2) },
  'infomodule/HomeSearchPage': { type: 'all' },
  'infomodule/Enrollment': { enrollType: '1', activitiesId: idOf(60, 1) },
  'more-info-list/more-publish-demand': { companyId: idOf(10, 1) },
  ordering: { offer: '十二色基础款圆领T恤' },
  // Of the first brand's owner.
  'company-demand-publish/new-activity-publish-detail': { infoId: idOf(60, 1) },
  'company-demand-publish/demand-publish-detail': { infoId: idOf(60, 12) },
  'company-demand-publish/more-enroll': { activitiesId: idOf(60, 1) },
  'company-demand-publish/promotion-activites-view-list': { activitiesId: idOf(60, 1) },
  'company-demand-publish/promotion-activities-edit-list': {
    enrollId: idOf(63, 101),
    infoType: '1',
    editFlag: 'true',
  },
  'company-demand-publish/promotion-activities-edit': { enrollId: answer.enrollId, infoType: '2' },
  'company-demand-publish/quill-editor': { infoId: idOf(60, 1), callback: 'written' },
  'company-demand-publish/quill-img-change': { infoId: idOf(60, 1), callback: 'sorted' },
  'company-demand-publish/quill_add_product': { callback: 'chosen' },
  'company-demand-publish/add-content': {
    'record.customContent': JSON.stringify({ text: '到店的客人先看陈列。\n  价格牌朝外。' }),
    callback: 'written',
  },
  'company-demand-publish/add-image': { callback: 'chosen' },
  'company-demand-publish/add-custom-video': { video_path: 'media/publication-12.mp4', callback: 'chosen' },
  'infomodule/FashionClassroomDetailPage': { albumId: album.albumId },
  'infomodule/FashionClassroomShowDetailPage': { albumId: lesson.albumId },
  'infomodule/FashionClassroomShowPlayPage': {
    albumId: album.albumId,
    programId: programs[0].programId,
    isOnly: '1',
  },
  'infomodule/PublishFashionClassroomDetailPage': { albumId: refusedAlbum.albumId },
  'infomodule/PublishFashionClassroomShowDetailPage': { albumId: ownLesson.albumId },
  'infomodule/PublishFashionClassroomShowPlayPage': { albumId: refusedAlbum.albumId, programId: ownSound, isOnly: '1' },
  'infomodule/EnrollListPage': { sellerInfoId: ownLesson.albumId },
  'company-demand-publish/fashion-classroom-publish-module/fashion-classroom-publish': {
    albumId: refusedAlbum.albumId,
  },
  'company-demand-publish/fashion-classroom-publish-module/add-program': { albumId: refusedAlbum.albumId },
  'company-demand-publish/fashion-classroom-publish-module/enroll-charge': { chargeType: '4', chargeAmount: '19.9' },
  'company-demand-publish/add-audio': {
    audioUrl: 'media/publication.mp3',
    fileName: '主理人语音介绍.mp3',
    callback: 'chosen',
  },
  'company-demand-publish/activity-publish': { myActivity: idOf(60, 37) },
  'company-demand-publish/active-session': { callback: 'written' },
  'company-demand-publish/demand-pulish': { infoId: idOf(60, 40) },
  'company-demand-publish/invited-object': { secondType: '12', callback: 'written' },
  'company-demand-publish/contact-info': { callback: 'written' },
  'company-demand-publish/select-contacts': { callback: 'chosen' },
  'company-demand-publish/upLoad-activeImgs': { bannerPathData: 'goods/1-0.jpg,goods/2-0.jpg', callback: 'chosen' },
  'company-demand-publish/category-selection': { callback: 'chosen' },
  'company-demand-publish/fill-content': {
    callback: 'chosen',
    title: '品牌介绍',
    pageType: 'brandDesc',
    placeholder: '请输入1600字以内的品牌介绍相关内容',
  },
  'company-demand-publish/map-page': {
    callback: 'chosen',
    province: '浙江省',
    city: '杭州市',
    region: '西湖区',
    address: '文三路 88 号锦衣大厦 6 楼',
  },
  'company-info/add-contact': {
    callback: 'chosen',
    contactTitle: '优先填写市场拓展总监、企划推广总监，快速精准达成招商推广等合作。',
    'record.addContactData': JSON.stringify({ deptContactList: contacts, tel: '0571-86000000' }),
  },
  'company-info/input-contact': {
    callback: 'chosen',
    'record.contactData': JSON.stringify(contacts),
    contactindex: '1',
  },
  'company-info/upload-identity': { callback: 'chosen', uploadType: '2', isLasting: 'true' },
  'company-demand-publish/upload-banner': { callback: 'chosen' },
  'company-demand-publish/upload-logo': { callback: 'chosen' },
  'company-info/studio/upload-team-pic': { callback: 'chosen' },
  'company-info/upload-video': { callback: 'chosen' },
  'company-info/urgent-demand': { callback: 'chosen', companyType: '1', demandData: '找原创设计' },
  'company-info/upload-multiple-page': {
    callback: 'chosen',
    imagesDataIn: 'portraits/1.jpg,portraits/2.jpg,portraits/3.jpg,portraits/4.jpg',
    pageTitle: '终端形象',
    pageDesc: '店铺外部、内部陈列等图片，建议每张图片大小500K以内，最多9张图片。',
  },
  'company-info/brand/brand-detail': { brandId: idOf(10, 1) },
  'company-info/retailers/retailers-detail': { channelId: idOf(10, 3) },
  'company-info/shopping-center/shopping-center-detail': { mallId: idOf(10, 4) },
  'company-info/studio/studio-detail': { studioId: idOf(10, 2) },
  'company-info/studio/studio-order-page': { companyId: idOf(10, 2), priceMode: '' },
  'company-info/studio/find-desine-studio': { searchStr: 'thirdparty_search', searchPage: '12', callback: 'chosen' },
  'third-party/third-party-detail': { companyId: idOf(10, 8) },
  'company-info/contact-information': {
    companyType: 'brand',
    'record.contactsData': JSON.stringify({
      ...brand,
      abbreviation: '锦衣坊',
      contactName: '陈思远',
      contactPhone: '13800000003',
    }),
  },
  'company-info/retailers/retailers-intention': {
    callback: 'chosen',
    'record.cooperationIntention': JSON.stringify({
      studioGoodsClass: { 女装: ['上装', '裙装'] },
      studioAgeRanger: '18-35岁',
      intentionStyle: '复古,甜美',
      studioHotPrice: '50-100,500-99999',
      studioColdPrice: '200-500',
    }),
  },
};
