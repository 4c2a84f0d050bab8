import { type Code, type Flag, list, maybe, nothing, once, type Paged, raw, record } from './call';
import type { SpotItem } from './product';

/** What an order waits for. */
export enum OrderState {
  AWAITING_PAYMENT = 1,
  AWAITING_SHIPMENT = 2,
  AWAITING_RECEIPT = 3,
  ORDER_COMPLETED = 4,
  ORDER_CLOSED = 5,
  ORDER_CANCELLED = 6,
  ORDER_MODIFYING = 11,
}

/** How far a refund or an exchange is. */
export enum AfterSaleState {
  AFTER_SALE_NONE = 0,
  AFTER_SALE_PENDING = 1,
  AFTER_SALE_REFUSED = 2,
  AFTER_SALE_AWAITING_RETURN = 3,
  AFTER_SALE_AWAITING_REFUND = 4,
  AFTER_SALE_REFUNDED = 5,
  AFTER_SALE_EXCHANGED = 11,
}

/** How a part of an order is paid. */
export enum PayWay {
  ALIPAY = 1,
  WECHAT_PAY = 2,
  UNIONPAY = 3,
  BANK_TRANSFER = 4,
}

/** Which part of an order: any other code is an ordinary one. */
export enum PayType {
  DEPOSIT = 1,
}

/** How far the payment of a part is. */
export enum PayState {
  PAY_UNPAID = 1,
  PAY_REPORTED = 2,
  PAY_AWAITING_CONFIRMATION = 3,
  PAY_CONFIRMED = 4,
  PAY_UNLISTED = 5,
}

/** How far the refund of a part is. */
export enum RefundState {
  REFUND_WAITING = 1,
  REFUND_IN_PROGRESS = 2,
  REFUND_DONE = 3,
  REFUND_FAILED = 4,
  REFUND_CANCELLED = 5,
}

/** Why a payment was one too many. */
export enum AbnormalType {
  PAID_AFTER_CANCEL = 1,
  DUPLICATE_PAYMENT = 2,
}

/** How far the platform is with such a payment. */
export enum AbnormalState {
  ABNORMAL_PENDING = 1,
  ABNORMAL_IN_PROGRESS = 2,
  ABNORMAL_DONE = 3,
}

/** An order that somebody placed today. */
export interface DealTrend {
  /** Free text. */
  address?: string | null;
  addressee?: string | null;
}

/** What a buyer wrote about an item. */
export interface Evaluation {
  userPhoto?: string;
  userName?: string;
  phone?: string;
  /** Stars out of five. */
  scoreQuality: number;
  createDate?: string | null;
  evaluationContent: string;
  /** Stored paths joined by ",". */
  evaluationPic?: string | null;
}

/** The pieces of one combination of specs. Those that aren't in the cart have no ids. */
export interface TruckGoods {
  goodsRowId?: string | null;
  truckId?: string | null;
  /** JSON text from spec to value. */
  productStandard: string;
  goodsAmount: number;
  /** Of a sale with a price for each spec. */
  price?: Code | null;
  /** Known once the row was compared with the stock. */
  inventoryId?: string;
  inventoryAmount?: Code;
  outOfStock?: boolean;
  isChecked?: boolean;
}

/** An item in the cart, or on its way to an order, with the offer that it came from. */
export interface TruckItem extends SpotItem {
  truckId: string | null;
  goodsCompanyId: string;
  goodsCompanyName: string;
  /** The seller, on items of the cart. */
  itemCompanyId?: string;
  /** Of one piece. */
  price?: number;
  sumAmount?: number;
  sumPrice?: number;
  /** The smallest order. */
  numberLow?: number;
  /** No longer on sale. */
  offShelves?: Flag;
  truckGoodsList: TruckGoods[] | null;
  isChecked?: boolean;
}

/** What a user has in the cart, or orders, from one seller. */
export interface TruckGroup {
  goodsCompanyId: string;
  goodsCompanyName: string;
  sellerPhone?: string;
  truckItemList: TruckItem[];
  isChecked?: boolean;
  /** What the buyer tells the seller. */
  buyLeaveWord?: string;
}

interface Buyer {
  userId: string;
  companyId: string;
}

interface TruckQuery extends Paged {
  userId: string;
  /** That item alone. */
  itemId?: string;
}

/** Pieces of an item for the cart. */
export interface TruckAddition extends Buyer {
  itemId: string;
  priceMode: Code;
  /** The name of the finest class. */
  goodsClass: string;
  truckGoodsList: Pick<TruckGoods, 'productStandard' | 'goodsAmount' | 'price'>[];
  truckInviteList?: [];
  refreshDateFlag?: true;
  /** The seller. */
  itemCompanyId: string;
}

/** What the user fills in of an address to which orders are delivered. */
export interface AddressFields {
  province: string;
  city: string;
  region: string;
  /** Street, house and room. */
  address: string;
  addressee: string;
  contactPhone: string;
}

type SentAddress = AddressFields & { userId: string; zipCode: string };

export interface ReceiptAddress extends AddressFields {
  /** Missing on one that was just added: nobody is told its id. */
  receiptId?: string;
  /** 1 for the one that orders begin with. */
  isDefault?: Code;
}

/** One payment of an order: all of it, or the deposit (`PayType.DEPOSIT`) and the rest. */
export interface PayRecord {
  payId: string;
  /** `PayWay` */
  payWay?: Code;
  /** `PayType` */
  payType?: Code;
  /** `PayState` */
  payState: Code;
  payAbleAmount: number;
  payAmount?: number;
  payDate?: string;
  /** Until when it has to be paid. */
  timeLimit?: Code;
}

/** Why goods are given back. */
export type RefundReason = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 11 | 12 | 30 | 31 | 32 | 33 | 34 | 35 | 36 | 37 | 38 | 39 | 40;

/** Why goods are exchanged. */
export type ExchangeReason = 21 | 22 | 23 | 24;

/** Why orders are cancelled: by their buyers up to 11, by the platform from there on. */
export type CancelReason = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 11 | 12 | 13 | 14 | 15 | 16;

/** Money that goes back to the buyer from one payment. */
export interface RefundRecord {
  payId: string;
  /** `RefundState` */
  refundState: Code;
  refundAmount: number;
  refundExplain?: string | null;
  createDate?: string;
  modifyDate?: string;
}

/** A refund or an exchange of a row. It was an exchange where it has `remarks`. */
export interface AfterSaleRecord {
  recordState: Code;
  remarks?: string | null;
  /** `ExchangeReason` with `remarks`, else `RefundReason` */
  applyReason?: Code;
  reasonDesc?: string | null;
  /** In yuan. */
  refundAmount?: number;
  refundGoodsNumber?: number;
  /** Stored paths joined by ",". */
  voucherPath?: string | null;
  createDate: string;
  modifyDate?: string;
}

/** How many pieces of a row are to arrive, are missing and have been picked up. */
export interface RowSchedule {
  scheduleSum?: number;
  lackSum?: number;
  pickSum?: number;
}

/** An item and spec of an order. */
export interface OrderRow {
  rowId: string;
  itemId: string;
  productId?: string;
  itemName: string;
  briefPath: string;
  itemPrice: number;
  goodsAmount: number;
  sumPrice: number;
  priceMode: Code;
  /** The chosen spec values by their names, as JSON text. */
  productStandard: string;
  inventoryId?: string;
  /** 2: spot goods. */
  itemType?: Code;
  /** `AfterSaleState` */
  afterSaleState?: Code;
  afterSaleList?: AfterSaleRecord[] | null;
  /** Pieces. */
  refundAmount?: number;
  sentAmount?: number;
  /** What comes back for all pieces that can still be given back. */
  finalPrice?: number;
  /** When the sale of the item ends. */
  endDate?: string | null;
  /** JSON text of a `RowSchedule`. */
  extendJson?: string | RowSchedule | null;
  /** How far its purchase is: the day on which it arrives, or a word. */
  schedulingInfo?: string | null;
  /** Says something on a row that came from an exchange; on one that was exchanged, the ids of those rows. */
  remarks?: string | null;
  supplierCode?: string | null;
  productInfo?: { goodsClass?: Record<string, Record<string, string[]>> | null } | null;
}

/** What a seller has sent in one piece. */
export interface OrderParcel {
  logisticsId: string;
  orderId: string;
  oddNumber: string;
  /** Empty for a firm that the seller has typed himself. */
  companyNumber: string;
  logisticsCompanyName: string;
  createDate: string;
  /** Set once the seller has reported that something went wrong. */
  errorState?: Code | null;
  receiptorProvince?: string;
  receiptorCity?: string;
  receiptorRegion?: string;
  receiptorAddress?: string;
  /** Stored paths: of the goods as they were inspected, and of the list that lay with them. */
  confirmInspectPath?: string | null;
  logisticsListPath?: string | null;
}

/** A row of an order in one of its parcels. */
export interface ParcelRow {
  /** The platform's id of the row in this parcel. */
  relateId?: string;
  logisticsId: string;
  orderId: string;
  rowId: string;
  itemId?: string;
  briefPath: string;
  itemName: string;
  productStandard: string;
  priceMode?: Code;
  /** Pieces in this parcel. */
  sentAmount: number;
  /** Of the whole parcel: what went wrong with it, and the stored path of its waybill's photo. */
  errorType?: Code | null;
  errorReason?: string | null;
  logisticsPath?: string | null;
}

/** What a coupon has taken off an order. */
export interface CouponUse {
  couponType: Code;
  occupyAmount: number;
}

/** What the balance has paid for an order, where `outofType` is 11. */
export interface BalanceUse {
  outofType: Code;
  occupySumPrice: number;
  createDate: string;
}

/** What has gone back to the balance. */
export interface BalanceRefund {
  intoAmount: number;
  intoDesc?: string;
  modifyDate: string;
}

export interface AbnormalPayment {
  abnormalType: Code;
  abnormalState: Code;
}

/** What somebody has bought from one seller. */
export interface SpotOrder {
  orderId: string;
  /** `OrderState` */
  orderState: Code;
  afterSaleState?: Code;
  buyDate: string;
  createDate?: string;
  modifyDate?: string;
  sendDate?: string | null;
  deliveryTime?: string | null;
  finishDate?: string | null;
  /** The buyer. */
  userId: string;
  buyCompanyId: string;
  buyCompanyName: string;
  buyerPhone?: string;
  sellCompanyId: string;
  sellCompanyName: string;
  sellerPhone?: string;
  receiptId?: string;
  addressee: string;
  contactPhone: string;
  receiptProvince: string;
  receiptCity: string;
  receiptRegion: string;
  address: string;
  /** What the buyer told the seller. */
  buyLeaveWord?: string | null;
  /** "firstOrder" on the buyer's first one. */
  remarks?: string | null;
  /** 1 collected by the buyer, 2 freight paid on delivery, otherwise paid by the seller. */
  freightOption?: Code;
  orderSumAmount: number;
  /** Of the goods alone. */
  sumPrice: number;
  sendFee: number;
  /** Taken from the buyer's balance, and off by coupons. */
  cashAmount?: number | null;
  couponAmount?: number | null;
  /** What is to be paid. */
  dealPrice: number;
  itemName?: string;
  /** Stored paths joined by ",". */
  briefPath?: string;
  priceMode?: Code;
  /** 1: the deposit of a bank transfer counts towards the goods. */
  offsetDeposit: Code;
  /** Tells whether the address can still be changed. */
  exportBatchId?: string | null;
  /** A code, or a text. */
  cancelReason?: Code | null;
  evaluationFlag?: Flag;
  /** What became of the contract. */
  confrimContract?: { confirmState: Code } | null;
  orderRowList: OrderRow[];
  payRecord: PayRecord[];
  refundRecord?: RefundRecord[];
  couponUseList?: CouponUse[] | null;
  cashList?: BalanceUse[] | null;
  cashRefund?: BalanceRefund[] | null;
  logistics?: OrderParcel[] | null;
  /** Payments that came when there was nothing to pay. */
  orderAbnormalList?: AbnormalPayment[] | null;
}

/** How the goods reach the buyer, and who pays for that. */
export enum FreightOption {
  SELLER_SHIPS = 0,
  SELF_PICKUP = 1,
  /** The buyer pays the freight when it arrives. */
  FREIGHT_COLLECT = 2,
}

/** A combination of specs on its way to an order. */
export interface OrderRowDraft {
  briefPath: string;
  goodsAmount: number;
  inventoryId?: string;
  itemId: string;
  itemJson: '';
  itemName: string;
  itemPrice: number;
  priceMode: Code;
  productCode?: string;
  productStandard: string;
  sendCycle?: Code;
  sumPrice: number;
  /** Where it is sent from. */
  sendProvince?: string;
  sendcity?: string;
  itemWeight?: Code;
}

/** What is about to be ordered from one seller. */
export interface SellerOrderDraft {
  buyCompanyId: string;
  buyCompanyName: string;
  itemId: '';
  buyLeaveWord: string;
  orderRowList: OrderRowDraft[];
  orderSumAmount: number;
  sellCompanyId: string;
  sellCompanyName: string;
  sumPrice: number;
  userId: string;
  sendFee: number;
  freightOption?: FreightOption;
}

/** Orders from one or more sellers, to one address. */
export interface SpotOrderSubmission extends AddressFields {
  receiptId?: string;
  allAmount: number;
  /** With the freight, and without what the balance pays. Coupons are taken off by the platform. */
  allPrice: number;
  cashUse: boolean;
  /** What the buyer's balance pays. */
  cashAmount: number;
  userCouponIdList: string[];
  orderList: SellerOrderDraft[];
  /** The freight coupons. */
  transferCouponIdList: string[];
}

/** An order as it travels: lists hold its payments under another name, and some services send them as JSON text. */
export type SentOrder = Omit<SpotOrder, 'payRecord' | 'refundRecord'> & {
  payRecord?: PayRecord[] | string | null;
  payList?: PayRecord[] | string | null;
  refundRecord?: RefundRecord[] | string | null;
};

/** The orders of a state, or those with a refund or an exchange; all of them for two empty texts. */
export interface OrderFilter {
  orderState?: string;
  afterSaleState?: string;
}

/** What a seller may look for among his orders. */
export type SellerOrderField =
  'orderId' | 'userId' | 'buyerPhone' | 'contactPhone' | 'addressee' | 'itemName' | 'productCode' | 'supplierCode';

type SellerOrderQuery = Paged &
  OrderFilter & { sellCompanyId: string; sellUserId: string } & Partial<Record<SellerOrderField, string>>;

/** The platform's bank account, for transfers. */
export interface ReceivingAccount {
  companyName: string;
  accountId: string;
  /** The bank that holds it. */
  accountName: string;
  /** The branch to name when the money comes from another bank, and its code. */
  bankBranch: string;
  branchNum: string;
}

/** How a bank transfer is split: the deposit that is paid online, the transfer, and where it goes. */
export type TransferSplit = [deposit: PayRecord, transfer: PayRecord, account: ReceivingAccount];

interface Payment {
  orderIdList: string[];
  /** 1 the app. */
  terminalType: 1;
  userIp: string;
}

export const orderCalls = {
  'order/spotorder/transactiontrends': list<DealTrend>(),
  /** How many orders the user has placed. */
  'order/spotorder/queryuserordernum': maybe<
    { orderNum: Code; firstOrder: Flag },
    Paged & Buyer & { orderState: '' }
  >(),

  'order/ordertruck/getmytruck': list<TruckGroup, TruckQuery>(),
  /** The same without the sellers, of one class or all. */
  'order/ordertruck/mytruck': list<TruckItem, TruckQuery & { goodsClass: string | null }>(),
  /** The finest classes of what is in the cart. */
  'order/ordertruck/truckclass': list<string, { userId: string }>(),
  /** Pieces by size; "null" where the specs name none. */
  'order/ordertruck/sizestatistics': maybe<Record<string, Code>, { userId: string }>(),
  'order/ordertruck/addordertruck': once(nothing<TruckAddition>()),
  'order/ordertruck/changegoodsamont': nothing<{ goodsRowId: string; goodsAmount: number }>(),
  'order/ordertruck/delgoodsrow': nothing<{ goodsRowIdList: string[] }>(),
  'order/ordertruck/deltruck': nothing<{ truckIdList: string[] }>(),
  'order/addition/queryitemevaluationarray': list<Evaluation, Paged & { itemId: string }>(),

  'order/order/queryreceiptaddresslist': list<ReceiptAddress, { userId: string }>(),
  'order/order/addreceiptaddress': once(nothing<SentAddress>()),
  'order/order/modifyreceiptaddress': nothing<SentAddress & { receiptId: string }>(),
  'order/order/delreceiptaddressstate': once(nothing<{ receiptId: string }>()),
  'order/order/setdefaultaddress': nothing<{ receiptId: string }>(),

  /** What each seller takes for the delivery, by company id. */
  'order/spotorder/getsendfee': maybe<Record<string, Code>, { province: string; orderList: SellerOrderDraft[] }>(),
  /** Gives the orders that were made: one for each seller. */
  'order/spotorder/addspotorder': once(list<SentOrder, SpotOrderSubmission>()),
  'order/spotorder/queryitemorderdetailstoapp': record<SentOrder, { orderId: string }>(),
  'order/spotorder/querymyorderlist': list<SentOrder, Paged & Buyer & OrderFilter>(),
  'order/spotorder/querysellorder': list<SentOrder, SellerOrderQuery>(),
  /** The same by what lies in the orders: item, product or supplier. */
  'order/spotorder/querysellorderbydetail': list<SentOrder, SellerOrderQuery>(),
  'order/spotorder/delorder': nothing<{ orderId: string }>(),
  'order/spotorder/changeaddress': nothing<SentAddress & { orderId: string }>(),
  /** For "2" what WeChat wants, for "1" the text that Alipay wants, for 4 the `TransferSplit`. */
  'order/spotorder/payfororder': raw<Payment & { payWay: '1' | '2' | PayWay.BANK_TRANSFER }>(),
  /** The same for the deposit of a bank transfer. */
  'order/spotorder/payorderdeposit': raw<
    Payment & { payWay: '1' | '2'; payIdList: string[]; offsetDeposit: boolean }
  >(),
  'order/spotorder/changeoffsetdeposit': nothing<{ orderIdList: string[]; offsetDeposit: 0 | 1 }>(),
};
