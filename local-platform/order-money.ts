import type { OrderRow, PayRecord, SpotOrder } from '../src/api/order';
import type { Data } from './data';
import { daysAgo, idOf } from './data/ids';
import type { StoredOrder } from './data/orders';
import { cents } from './data/wallet';
import { tellOf } from './messages';
import { afterReview } from './review';

/** In the ledger: an order that gave its money back. */
const REFUND = 2;
/** A wish to give goods back that came to nothing. */
const REFUSED = 2;

export const isPaid = ({ payState }: { payState: unknown }): boolean => Number(payState) === 4;

export const sum = (amounts: number[]): number => cents(amounts.reduce((total, amount) => total + amount, 0));

/** Pieces that can still be given back or exchanged. */
export const left = ({ goodsAmount, refundAmount = 0 }: OrderRow): number => goodsAmount - refundAmount;

/** What the pieces of a row that are left have cost: coupons have taken their part off every row. */
export function refundableAmount(
  row: OrderRow,
  { sumPrice, couponUseList }: Pick<SpotOrder, 'sumPrice' | 'couponUseList'>,
): number {
  const uses = (couponUseList ?? []).filter(({ couponType }) => Number(couponType) !== 4);
  const off = sum(uses.map(({ occupyAmount }) => occupyAmount));
  const costOf = (pieces: number) => cents(row.itemPrice * pieces * (off ? 1 - off / sumPrice : 1));
  // Single pieces were rounded up: the last ones don't bring that cent again.
  const refunds = (row.afterSaleList ?? []).filter(
    ({ refundGoodsNumber, recordState }) => refundGoodsNumber && Number(recordState) !== REFUSED,
  );
  const back = sum(refunds.map(({ refundAmount }) => Number(refundAmount)));
  const pieces = left(row) + refunds.reduce((all, { refundGoodsNumber }) => all + Number(refundGoodsNumber), 0);
  return Math.min(costOf(left(row)), cents(costOf(pieces) - back));
}

/** What is paid for several orders at once is one payment: each of them names the whole of it. */
export const wholePayments = (parts: PayRecord[], { orders }: Data): PayRecord[] =>
  parts.map((part) => {
    const shared = orders.flatMap(({ payRecord }) => payRecord.filter(({ payId }) => payId === part.payId));
    const whole = (amount: 'payAbleAmount' | 'payAmount') => sum(shared.map((one) => one[amount] ?? 0));
    const payAmount = part.payAmount && { payAmount: whole('payAmount') };
    return { ...part, payAbleAmount: whole('payAbleAmount'), ...payAmount };
  });

/** Counts pieces as sold, or as sold no more. */
function countSales({ itemId }: OrderRow, pieces: number, { items }: Data): void {
  const item = items.find((one) => one.itemId === itemId);
  if (!item) return;
  for (const count of ['firstPayAmount', 'payAmount', 'scanNum', 'realSales', 'sevenSales'] as const) {
    item[count] = Math.max(0, item[count] + pieces);
  }
}

/** Pieces that the buyer doesn't get: they are for sale again, unless they have left already. */
export function putBack(order: StoredOrder, row: OrderRow, pieces: number, data: Data): void {
  const orderState = Number(order.orderState);
  if (orderState > 1) countSales(row, -pieces, data);
  if (orderState > 2) return;
  const stock = data.items.flatMap(({ inventoryList }) => inventoryList);
  const known = stock.find(({ inventoryId }) => inventoryId === row.inventoryId);
  if (known) known.inventoryAmount = Number(known.inventoryAmount) + pieces;
}

/** All of an order's money is here: its seller can send it. */
function takeOrder(order: StoredOrder, data: Data): void {
  order.orderState = 2;
  for (const row of order.orderRowList) countSales(row, row.goodsAmount, data);
  // A deposit that doesn't count towards the goods comes back.
  const [deposit, transfer] = order.payRecord;
  if (transfer && Number(order.offsetDeposit) !== 1) payBack(order, deposit.payAbleAmount, '定金退回', data);
  tellOf(order, 'buyer', '订单已付款', '正在备货', data);
  tellOf(order, 'seller', '您有新订单', '已付款，请尽快发货', data);
}

/** Notes that parts of some orders were paid, and that their money is here. */
export function confirmPayments(parts: PayRecord[], data: Data): void {
  const paid = parts.filter((part) => !isPaid(part));
  for (const part of paid) Object.assign(part, { payState: 4, payAmount: part.payAbleAmount, payDate: daysAgo(0) });
  for (const order of data.orders.filter(({ payRecord }) => payRecord.some((part) => paid.includes(part)))) {
    if (Number(order.orderState) > 4) returnLate(order, data);
    else if (Number(order.orderState) === 1 && order.payRecord.every(isPaid)) takeOrder(order, data);
  }
}

/** The order was over when its money came. */
function returnLate(order: StoredOrder, data: Data): void {
  const payment = { abnormalType: 1, abnormalState: 2 };
  order.orderAbnormalList = [...(order.orderAbnormalList ?? []), payment];
  payBack(order, sum(order.payRecord.filter(isPaid).map(({ payAbleAmount }) => payAbleAmount)), '订单取消后付款', data);
  afterReview(data, () => (payment.abnormalState = 3));
}

function toBalance(order: StoredOrder, intoAmount: number, intoDesc: string, { users, ledger }: Data): void {
  const { assets } = users.find(({ userId }) => userId === order.userId)!;
  assets.amount = cents(assets.amount + intoAmount);
  order.cashRefund = [...(order.cashRefund ?? []), { intoAmount, intoDesc, modifyDate: daysAgo(0) }];
  const { userId, orderId } = order;
  ledger.unshift({
    ...{ userId, orderId, recordId: idOf(86, ledger.length), recordType: 1, changeType: REFUND },
    ...{ changeAmount: intoAmount, amount: assets.amount, createDate: daysAgo(0), reason: intoDesc },
  });
}

/** Gives money of an order back the way it came: to the payments first, and what they don't hold to the balance. */
export function payBack(order: StoredOrder, amount: number, refundExplain: string, data: Data): void {
  let rest = amount;
  const refunds = order.payRecord.filter(isPaid).flatMap(({ payId, payAbleAmount }) => {
    const earlier = (order.refundRecord ?? []).filter((refund) => refund.payId === payId);
    const held = cents(payAbleAmount - sum(earlier.map((refund) => refund.refundAmount)));
    const refundAmount = Math.min(rest, held);
    if (!(refundAmount > 0)) return [];
    rest = cents(rest - refundAmount);
    return { payId, refundState: 1, refundAmount, refundExplain, createDate: daysAgo(0), modifyDate: daysAgo(0) };
  });
  const balance = cents((order.cashAmount ?? 0) - sum((order.cashRefund ?? []).map(({ intoAmount }) => intoAmount)));
  if (Math.min(rest, balance) > 0) toBalance(order, Math.min(rest, balance), refundExplain, data);
  if (!refunds.length) return;
  order.refundRecord = [...(order.refundRecord ?? []), ...refunds];
  afterReview(data, () => {
    for (const refund of refunds) Object.assign(refund, { refundState: 3, modifyDate: daysAgo(0) });
    tellOf(order, 'buyer', '退款已到账', `已退款${amount}元`, data);
  });
}

/** Ends an order that nobody sends: its buyer has his money, coupons and balance again, its seller the goods. */
export function endOrder(order: StoredOrder, end: Pick<StoredOrder, 'orderState' | 'cancelReason'>, data: Data): void {
  const paid = order.payRecord.filter(isPaid).map(({ payAbleAmount }) => payAbleAmount);
  const returned = [
    ...(order.refundRecord ?? []).map(({ refundAmount }) => refundAmount),
    ...(order.cashRefund ?? []).map(({ intoAmount }) => intoAmount),
  ];
  const why = typeof end.cancelReason === 'string' ? end.cancelReason : '订单取消';
  payBack(order, cents(sum(paid) + (order.cashAmount ?? 0) - sum(returned)), why, data);
  for (const row of order.orderRowList) putBack(order, row, left(row), data);
  Object.assign(order, end, { modifyDate: daysAgo(0) });
  // Orders that were placed together share their coupons.
  const used = data.orders.filter(({ orderState }) => Number(orderState) < 5).flatMap((other) => other.coupons ?? []);
  for (const coupon of data.coupons) {
    if (order.coupons?.includes(coupon.userCouponId) && !used.includes(coupon.userCouponId)) coupon.state = '1';
  }
}
