import { type ParcelError, ParcelErrorType, type ShippingRecord } from '../../../api/after-sale';
import { AfterSaleState, type OrderRow, OrderState, type ParcelRow } from '../../../api/order';
import { pick } from '../../shared/pick';
import { storedPicture } from '../orders/order-texts';
import type { ShownOrder } from '../orders/shown-order';

/** Kinds of parcels that went wrong, as `errorType` tells them. */
export const parcelErrors = [
  { value: ParcelErrorType.SENT_WRONGLY, name: '发货异常' },
  { value: ParcelErrorType.LOST, name: '丢包' },
  { value: ParcelErrorType.NOT_ACCEPTED, name: '退签' },
];

type Goods = Pick<ParcelRow, 'rowId' | 'itemId' | 'briefPath' | 'itemName' | 'productStandard' | 'priceMode'>;

/** Goods that a seller can put into a parcel. */
export interface SendableRow extends Goods {
  relateId?: string;
  /** Pieces to begin with, and the most that there can be. */
  left: number;
  most: number;
  price?: number;
  /** Pieces that have left before. */
  sent?: number;
}

/** Pieces of a row that are still to be sent. Those of a refund or an exchange stay, unless it was refused. */
function piecesToSend(row: OrderRow): number {
  const { goodsAmount, sentAmount = 0, refundAmount = 0, afterSaleState, afterSaleList } = row;
  const state = Number(afterSaleState ?? 0);
  const isReturned = state === AfterSaleState.AFTER_SALE_PENDING || state > AfterSaleState.AFTER_SALE_REFUSED;
  return goodsAmount - sentAmount - (afterSaleList && isReturned ? refundAmount : 0);
}

/** Nothing of an order that isn't paid, or is over. */
export const rowsToSend = (order?: Pick<ShownOrder, 'orderState' | 'orderRowList'>): SendableRow[] =>
  (order?.orderState === OrderState.AWAITING_SHIPMENT ? order.orderRowList : [])
    .map((row) => ({
      ...row,
      left: piecesToSend(row),
      most: row.goodsAmount - (row.sentAmount ?? 0),
      price: row.itemPrice,
      sent: row.sentAmount,
    }))
    .filter(({ left }) => left > 0);

/** An order as far as a parcel depends on it. */
export const asPacked = (order?: ShownOrder): unknown =>
  order && [
    pick(order, [
      'orderState',
      'addressee',
      'contactPhone',
      'receiptProvince',
      'receiptCity',
      'receiptRegion',
      'address',
      'freightOption',
    ]),
    order.orderRowList.map((row) =>
      pick(row, ['rowId', 'goodsAmount', 'sentAmount', 'refundAmount', 'afterSaleState']),
    ),
  ];

/** Whether an order has a parcel of this number that it didn't have before. */
export const hasNewParcel = ({ oddNumber }: { oddNumber: string }, now: ShownOrder, before: ShownOrder): boolean => {
  const known = new Set(before.logistics?.map(({ logisticsId }) => logisticsId));
  return !!now.logistics?.some((parcel) => parcel.oddNumber === oddNumber && !known.has(parcel.logisticsId));
};

/** What lay in a parcel that has to be sent once more. */
export const rowsToSendAgain = (rows: ParcelRow[]): SendableRow[] =>
  rows
    .map(({ sentAmount, ...row }) => ({
      ...row,
      briefPath: storedPicture(row.briefPath),
      left: Number(sentAmount),
      most: Number(sentAmount),
    }))
    .filter(({ left }) => left > 0);

/** A row with the pieces of it that are sent now. */
export type SentRow = SendableRow & { pieces: number };

export const shippedRows = (orderId: string, rows: SentRow[]): ShippingRecord['logisticsList'] =>
  rows.map(({ rowId, itemId, briefPath, itemName, productStandard, pieces }) => ({
    ...{ orderId, rowId, briefPath, itemId, itemName, productStandard },
    sentAmount: pieces,
  }));

export const parcelError = (
  { orderId, logisticsId }: { orderId: string; logisticsId: string },
  rows: SentRow[],
  error: { errorType: string; errorReason: string },
): ParcelError => ({
  logisticsId,
  orderLogisticsList: rows.map(({ relateId, rowId, pieces }) => ({
    ...{ relateId, logisticsId, orderId, rowId },
    errorType: error.errorType && Number(error.errorType),
    errorReason: error.errorReason,
    errorNum: pieces,
  })),
});
