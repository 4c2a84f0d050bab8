import type { ParcelError, ShippingRecord, TraceEntry } from '../src/api/after-sale';
import type { OrderParcel, OrderRow } from '../src/api/order';
import type { Context } from './api';
import { refuse } from './api';
import type { Data } from './data';
import { DAY, daysAgo, newId } from './data/ids';
import type { StoredOrder } from './data/orders';
import { tellOf } from './messages';
import { ownOrder, sideOf } from './order-book';
import { endOrder } from './order-money';
import { requireRight } from './staff';

/** Stands for no firm: the buyer has come himself. */
const PICKED_UP = 'kehuziti';

/** Pieces that the seller still has. */
export const unsent = ({ goodsAmount, sentAmount = 0, refundAmount = 0 }: OrderRow): number =>
  goodsAmount - sentAmount - refundAmount;

export const hasLeft = ({ logistics, orderRowList }: StoredOrder): boolean =>
  !!logistics?.length || orderRowList.some(({ sentAmount }) => Number(sentAmount) > 0);

/** What was lost is sent once more, also where some of it was given back. */
const sendable = (row: OrderRow, { orderState }: StoredOrder): number =>
  Number(orderState) === 2 ? unsent(row) : row.goodsAmount - (row.sentAmount ?? 0);

/** An order whose last pieces were sent waits for its buyer; one whose pieces were all given back is over. */
export function settle(order: StoredOrder, data: Data): void {
  if (Number(order.orderState) !== 2 || order.orderRowList.some((row) => unsent(row) > 0)) return;
  if (hasLeft(order)) Object.assign(order, { orderState: 3, sendDate: daysAgo(0) });
  else endOrder(order, { orderState: 5, cancelReason: '已全部退款' }, data);
}

/** An order that the user has to deliver. */
export function soldOrder(orderId: string, data: Data, context: Context): StoredOrder {
  const order = ownOrder(orderId, data, context);
  if (sideOf(order, context) !== 'seller') throw refuse('order_order_notseller_busi', '只有卖家可以操作');
  requireRight(context.user, 'orders');
  return order;
}

/** The order of a parcel, with the parcel. */
export function parcelOf(logisticsId: string, data: Data, context: Context): [StoredOrder, OrderParcel] {
  const parcel = data.orders
    .flatMap(({ logistics }) => logistics ?? [])
    .find((candidate) => candidate.logisticsId === logisticsId);
  if (!parcel) throw refuse('order_logistics_notexist_busi', '物流信息不存在');
  return [ownOrder(parcel.orderId, data, context), parcel];
}

export function sendParcel(sent: ShippingRecord, data: Data, context: Context): void {
  const { logisticsList, logisticsCompanyName, companyNumber, oddNumber, logisticsPath, receiptId } = sent;
  if (!logisticsList.length) throw refuse('order_shipping_norow_busi', '请选择发货商品');
  if (!logisticsCompanyName || !oddNumber) throw refuse('order_param_empty_busi', '请填写物流信息');
  const order = soldOrder(logisticsList[0].orderId, data, context);
  // Cancelled, not paid yet, or on its way to another address since the seller has looked at it.
  if (![2, 3, 4].includes(Number(order.orderState)) || receiptId !== order.receiptId) {
    throw refuse('order_shipping_sentamount_busi', '订单已更新，请刷新重试');
  }
  const rows = logisticsList.map(({ rowId, sentAmount }) => {
    const row = order.orderRowList.find((candidate) => candidate.rowId === rowId);
    if (!row || !(sentAmount > 0) || sentAmount > sendable(row, order)) {
      throw refuse('order_shipping_sentamount_busi', '发货数量已变化');
    }
    return { row, sentAmount };
  });

  const logisticsId = newId(78);
  const { orderId, receiptProvince, receiptCity, receiptRegion, address, orderState } = order;
  order.logistics = [
    ...(order.logistics ?? []),
    {
      ...{ logisticsId, orderId, oddNumber, companyNumber, logisticsCompanyName },
      createDate: daysAgo(0),
      receiptorProvince: receiptProvince,
      receiptorCity: receiptCity,
      receiptorRegion: receiptRegion,
      receiptorAddress: address,
    },
  ];
  for (const { row, sentAmount } of rows) {
    row.sentAmount = (row.sentAmount ?? 0) + sentAmount;
    const { rowId, itemId, itemName, briefPath, productStandard, priceMode } = row;
    const goods = { rowId, itemId, itemName, briefPath, productStandard, priceMode };
    data.parcelRows.push({ relateId: newId(77), logisticsId, orderId, ...goods, sentAmount, logisticsPath });
  }
  const way = companyNumber === PICKED_UP ? '已由您自提' : `已由${logisticsCompanyName}发出，单号${oddNumber}`;
  tellOf(order, 'buyer', '订单已发货', way, data);
  if (Number(orderState) === 2) settle(order, data);
}

/** Notes what went wrong with a parcel. The pieces that are sent again count as not sent until then. */
export function reportParcel({ logisticsId, orderLogisticsList }: ParcelError, data: Data, context: Context): void {
  const [{ orderId, orderRowList }, parcel] = parcelOf(logisticsId, data, context);
  soldOrder(orderId, data, context);
  if (!orderLogisticsList.every(({ errorReason }) => errorReason)) {
    throw refuse('order_param_empty_busi', '请填写异常原因');
  }
  parcel.errorState = 1;
  for (const { relateId, errorType, errorReason, errorNum } of orderLogisticsList) {
    const inParcel = data.parcelRows.find((row) => row.relateId === relateId);
    const row = orderRowList.find(({ rowId }) => rowId === inParcel?.rowId);
    if (!inParcel || !row || errorNum > inParcel.sentAmount)
      throw refuse('order_logistics_number_busi', '补发件数有误');
    row.sentAmount = (row.sentAmount ?? 0) + (inParcel.errorNum ?? 0) - errorNum;
    Object.assign(inParcel, { errorType, errorReason, errorNum });
  }
}

/** What the firm tells of a parcel, the latest first. Nothing of firms that it doesn't know. */
export function traceOf(orderId: string, oddNumber: string, data: Data, context: Context): TraceEntry[] | null {
  const { logistics, orderState, receiptCity } = ownOrder(orderId, data, context);
  const parcel = logistics?.find((candidate) => candidate.oddNumber === oddNumber);
  if (!parcel?.companyNumber || parcel.companyNumber === PICKED_UP) return null;
  const sent = (Date.now() - Date.parse(parcel.createDate)) / DAY;
  const steps: [days: number, context: string][] = [
    [0, '【杭州市】乔司营业点已揽收'],
    [0.3, '【杭州市】快件已发往下一站'],
    [1.1, `【${receiptCity}】快件已到达派送网点`],
    [1.4, `【${receiptCity}】正在派件，请保持电话畅通`],
  ];
  if (Number(orderState) === 4) steps.push([1.6, `【${receiptCity}】快件已签收，签收人：本人`]);
  return steps
    .filter(([days]) => days <= sent)
    .map(([days, context]) => ({ time: daysAgo(sent - days), context }))
    .reverse();
}
