import { type Code, type Flag, list, maybe, nothing, type Paged, raw, record } from './call';
import type { SpotItem } from './product';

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
  createDate: string;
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

export interface ReceiptAddress extends AddressFields {
  /** Missing on one that was just added: nobody is told its id. */
  receiptId?: string;
  /** 1 for the one that orders begin with. */
  isDefault?: Code;
}

/** One payment of an order: all of it, or the deposit (`payType` 1) and the rest. */
export interface PayRecord {
  payId: string;
  /** 1 Alipay, 2 WeChat, 3 UnionPay, 4 bank transfer. */
  payWay?: Code;
  payType?: Code;
  /** 1 unpaid, 2 reported by the buyer, 3 awaiting confirmation, 4 confirmed. */
  payState: Code;
  payAbleAmount: number;
  payAmount?: number;
  payDate?: string;
  /** Until when it has to be paid. */
  timeLimit?: string;
}

/** An item and spec of an order. */
export interface OrderRow {
  rowId: string;
  itemId: string;
  itemName: string;
  briefPath: string;
  itemPrice: number;
  goodsAmount: number;
  sumPrice: number;
  priceMode: Code;
  /** The chosen spec values by their names, as JSON text. */
  productStandard: string;
}

/** What somebody has bought from one seller. */
export interface SpotOrder {
  orderId: string;
  /** 1 awaits payment, 2 shipment, 3 receipt; 4 completed, 5 closed, 6 cancelled. */
  orderState: Code;
  buyDate: string;
  /** The buyer. */
  userId: string;
  buyCompanyId: string;
  buyCompanyName: string;
  sellCompanyId: string;
  sellCompanyName: string;
  addressee: string;
  contactPhone: string;
  receiptProvince: string;
  receiptCity: string;
  receiptRegion: string;
  address: string;
  orderSumAmount: number;
  /** Of the goods alone. */
  sumPrice: number;
  sendFee: number;
  /** What is to be paid. */
  dealPrice: number;
  /** 1: the deposit of a bank transfer counts towards the goods. */
  offsetDeposit: Code;
  orderRowList: OrderRow[];
  payRecord: PayRecord[];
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
  'order/ordertruck/addordertruck': nothing<TruckAddition>(),
  'order/ordertruck/changegoodsamont': nothing<{ goodsRowId: string; goodsAmount: number }>(),
  'order/ordertruck/delgoodsrow': nothing<{ goodsRowIdList: string[] }>(),
  'order/ordertruck/deltruck': nothing<{ truckIdList: string[] }>(),
  'order/addition/queryitemevaluationarray': list<Evaluation, Paged & { itemId: string }>(),

  'order/order/queryreceiptaddresslist': list<ReceiptAddress, { userId: string }>(),
  'order/order/addreceiptaddress': nothing<AddressFields & { userId: string } & { zipCode: string }>(),
  'order/order/modifyreceiptaddress': nothing<
    AddressFields & { userId: string } & { zipCode: string; receiptId: string }
  >(),
  'order/order/delreceiptaddressstate': nothing<{ receiptId: string }>(),
  'order/order/setdefaultaddress': nothing<{ receiptId: string }>(),

  /** What each seller takes for the delivery, by company id. */
  'order/spotorder/getsendfee': maybe<Record<string, Code>, { province: string; orderList: SellerOrderDraft[] }>(),
  /** Gives the orders that were made: one for each seller. */
  'order/spotorder/addspotorder': list<SpotOrder, SpotOrderSubmission>(),
  'order/spotorder/queryitemorderdetailstoapp': record<SpotOrder, { orderId: string }>(),
  /** For "2" what WeChat wants, for "1" the text that Alipay wants, for 4 the `TransferSplit`. */
  'order/spotorder/payfororder': raw<Payment & { payWay: '1' | '2' | 4 }>(),
  /** The same for the deposit of a bank transfer. */
  'order/spotorder/payorderdeposit': raw<
    Payment & { payWay: '1' | '2'; payIdList: string[]; offsetDeposit: boolean }
  >(),
  'order/spotorder/changeoffsetdeposit': nothing<{ orderIdList: string[]; offsetDeposit: 0 | 1 }>(),
};
