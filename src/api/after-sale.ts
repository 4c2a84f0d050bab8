import { type Code, list, maybe, nothing, once, type Paged, record } from './call';
import type { OrderParcel, ParcelRow } from './order';

/** What went wrong with a parcel. */
export enum ParcelErrorType {
  SENT_WRONGLY = 1,
  LOST = 2,
  NOT_ACCEPTED = 3,
}

/** A firm that carries parcels. One that a seller has typed himself has no number, and nobody can track it. */
export interface LogisticsCompany {
  manageId?: string;
  logisticsCompanyName: string;
  logisticsCompanyNumber: string;
}

/** What happened to a parcel. */
export interface TraceEntry {
  time: string;
  context: string;
}

/** A parcel with what a seller has put into it. */
export interface ShippingRecord {
  /** The address that the order names. */
  receiptId?: string;
  itemId?: string;
  logisticsList: {
    orderId: string;
    rowId: string;
    briefPath: string;
    itemId?: string;
    itemName: string;
    productStandard: string;
    /** Pieces. */
    sentAmount: number;
  }[];
  logisticsCompanyName: string;
  companyNumber: string;
  oddNumber: string;
  /** Stored path of a photo of the waybill. */
  logisticsPath: string;
}

/** What went wrong with a parcel, for each row in it. */
export interface ParcelError {
  logisticsId: string;
  orderLogisticsList: {
    relateId?: string;
    logisticsId: string;
    orderId: string;
    rowId: string;
    /** `ParcelErrorType` */
    errorType: Code;
    errorReason: string;
    /** Pieces that are sent again. */
    errorNum: number;
  }[];
}

/** Why something is given back or exchanged. */
export interface Grounds {
  /** `RefundReason` or `ExchangeReason` */
  applyReason?: number;
  reasonDesc?: string;
  /** Stored paths joined by ",". */
  voucherPath: string;
}

export interface RefundRow extends Grounds {
  orderId: string;
  rowId: string;
  /** Pieces. */
  refundGoodsNumber: number;
  /** In yuan. */
  refundAmount: number;
}

export interface ExchangeRow {
  rowId: string;
  /** All pieces of the list. */
  exchangeNum: number;
  exchangeList: { inventoryId?: string; goodsAmount: number; productStandard: string }[];
}

/** What a buyer says about an item of his order. */
export interface EvaluationEntry {
  itemName: string;
  briefPath: string;
  itemId: string;
  productId?: string;
  /** Stars out of five. */
  scoreQuality: number;
  evaluationContent: string;
  /** 1 without pictures, 2 with some. */
  evaluationClass: 1 | 2;
  /** Stored paths joined by ",". */
  evaluationPic: string;
}

interface OrderEvaluation {
  userId: string;
  userName?: string | null;
  userPhoto?: string | null;
  phone?: string;
  sellCompanyId: string;
  orderId: string;
  scoreLogistics: number;
  scoreService: number;
  evaluationStatus: 2;
  evaluationArray: EvaluationEntry[];
}

interface Receipt {
  userId: string;
  /** Encrypted with the key that the code names. */
  passWord: string;
  keyRSACode: string;
}

/** What becomes of an order once it is placed. */
export const afterSaleCalls = {
  'order/spotorder/ordercancel':
    once(
      nothing<{
        orderId: string;
        companyId: string;
        cancelReason: Code;
        reasonDesc: '';
        voucher: '';
      }>(),
    ),
  'order/spotorder/confirmgoodsreceipt': once(nothing<Receipt & { orderId: string }>()),
  'order/spotorder/confirmgoodsreceiptarray': once(nothing<Receipt & { orderIdArray: string[] }>()),
  'order/addition/itemevaluation': once(nothing<OrderEvaluation>()),

  'order/order/querylogisticscompany': list<LogisticsCompany, Paged>(),
  /** Pieces that have left already are refused as "order_shipping_sentamount_busi". */
  'order/spotorder/shippingrecord': once(nothing<ShippingRecord>()),
  'order/order/logisticsinfoerror': once(nothing<ParcelError>()),
  'order/order/queryorderlogistics': maybe<
    { logistics: OrderParcel[] | null; orderLogistics: ParcelRow[] | null; orderState: Code },
    { orderId: string }
  >(),
  'order/order/queryorderlogisticsbylogistics': maybe<
    { orderLogistics: ParcelRow[] | null },
    { logisticsId: string }
  >(),
  'order/order/showlogisticsinfo': record<OrderParcel, { logisticsId: string; refreshIndex?: string }>(),
  /** The latest first. */
  'order/order/querylogisticsbyorderid': maybe<
    { logisticsInfo: TraceEntry[] | null },
    Paged & { orderId: string; logisticsOddNumber: string; logisticsCompanyNumber: Code }
  >(),

  'order/spotorder/refundbyseller': once(nothing<{ refundList: RefundRow[] }>()),
  /** Refused as "order_buyerrefund_aftersend_busy" once the goods are on their way. */
  'order/spotorder/refundbybuyer': once(nothing<{ refundList: RefundRow[] }>()),
  /** Refused as "order_exchangeseller_inventoryamount_busi" where the stock doesn't reach. */
  'order/spotorder/exchangegoodsbyseller': once(nothing<Grounds & { exchangeRowList: ExchangeRow[] }>()),
};
