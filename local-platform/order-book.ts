import type { Paged } from '../src/api/call';
import type { OrderFilter, SellerOrderField, SentOrder } from '../src/api/order';
import type { Context } from './api';
import { paged, refuse } from './api';
import type { Data } from './data';
import type { StoredOrder } from './data/orders';
import { endOrder, wholePayments } from './order-money';

const MINUTE = 60_000;

/** An order is given some time more than the full minute in which it should have been paid. */
export const isLapsed = ({ orderState, payRecord }: StoredOrder): boolean => {
  const part = payRecord.find(({ payState }) => Number(payState) === 1);
  const limit = Date.parse(String(part?.timeLimit));
  return Number(orderState) === 1 && Math.floor(limit / MINUTE) * MINUTE + 70_000 < Date.now();
};

/** No part of the money is here, or on its way. */
export const isUnpaid = ({ payRecord }: Pick<StoredOrder, 'payRecord'>): boolean =>
  payRecord.every(({ payState }) => Number(payState) === 1);

/** Orders that nobody has paid in time are closed. */
export function closeLapsed(data: Data): void {
  for (const order of data.orders) {
    if (isLapsed(order) && isUnpaid(order)) endOrder(order, { orderState: 5, cancelReason: '超期未付款' }, data);
  }
}

export const sideOf = (order: StoredOrder, { user }: Context): 'buyer' | 'seller' | undefined => {
  if (order.userId === user.userId) return 'buyer';
  return order.sellCompanyId === user.companyId ? 'seller' : undefined;
};

/** An order that the user has placed or has to deliver. */
export function ownOrder(orderId: string, data: Data, context: Context): StoredOrder {
  const order = data.orders.find((row) => row.orderId === orderId);
  if (!order || !sideOf(order, context)) throw refuse('order_order_notexist_busi', '订单不存在');
  return order;
}

const isInAfterSale = ({ orderRowList }: StoredOrder) =>
  orderRowList.some(({ afterSaleState }) => Number(afterSaleState) > 0);

/** The orders of one side in a state, the latest first, as lists hold them. */
export function listedOrders(side: 'buyer' | 'seller', filter: OrderFilter, data: Data, context: Context): SentOrder[] {
  return data.orders
    .filter(
      (order) =>
        (side === 'buyer' ? order.userId === context.user.userId : order.sellCompanyId === context.user.companyId) &&
        !order.deletedBy?.includes(side) &&
        (!filter.orderState || Number(order.orderState) === Number(filter.orderState)) &&
        (!filter.afterSaleState || isInAfterSale(order)),
    )
    .sort((one, other) => other.buyDate.localeCompare(one.buyDate))
    .map(({ payRecord, deletedBy, coupons, ...order }) => ({
      ...order,
      payList: side === 'buyer' ? wholePayments(payRecord, data) : payRecord,
    }));
}

type SellerSearch = Partial<Record<SellerOrderField, string>>;

/** What a seller finds by a field of the order, or of one of its rows. */
function isFound(order: SentOrder, search: SellerSearch, { items }: Data): boolean {
  const has = (text: string | null | undefined, part = '') => (text ?? '').includes(part);
  const { itemName, productCode, supplierCode, orderId, userId, buyerPhone, contactPhone, addressee } = search;
  return (
    Object.entries({ orderId, userId, buyerPhone, contactPhone, addressee }).every(([field, part]) =>
      has(order[field as 'orderId'], part),
    ) &&
    order.orderRowList.some(
      (row) =>
        has(row.itemName, itemName) &&
        has(row.supplierCode, supplierCode) &&
        has(items.find(({ itemId }) => itemId === row.itemId)?.productCode, productCode),
    )
  );
}

export const sellerOrders = (request: OrderFilter & SellerSearch & Paged, data: Data, context: Context) =>
  paged(
    listedOrders('seller', request, data, context).filter((order) => isFound(order, request, data)),
    request,
  );
