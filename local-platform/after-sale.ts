/*
 * Cancels orders, takes pieces back and exchanges them, changing the orders, stock and invoice
 * entries in `data` directly. Refunds and exchanges go through their list twice: the first pass
 * finds the rows and throws at the first bad entry, the second makes the changes, so one bad entry
 * stops the request before the second pass begins. Both leave a record on the row through `note`,
 * and the state it sets decides whether a refund of that row may begin.
 */
import type { ExchangeRow, Grounds, RefundRow } from '../src/api/after-sale';
import type { AfterSaleRecord, OrderRow } from '../src/api/order';
import type { Context } from './api';
import { refuse } from './api';
import type { Data } from './data';
import { DAY, daysAgo, newId } from './data/ids';
import type { StoredOrder } from './data/orders';
import { cents } from './data/wallet';
import { tellOf } from './messages';
import { isUnpaid, ownOrder, sideOf } from './order-book';
import { endOrder, left, payBack, putBack, refundableAmount } from './order-money';
import { hasLeft, settle, soldOrder, unsent } from './parcels';
import { afterReview } from './review';

/**
 * The `priceMode` that `checkTeamSale` lets through; orders and rows both carry one.
 */
const TEAM_SALE = 6;

/**
 * `refund` sets 1 for a buyer and 4 for a seller, so the row is closed to further refunds until
 * the state becomes 5. The 11 of an exchange isn't in the list and blocks nothing.
 */
const isUnderWay = ({ afterSaleState }: OrderRow) => [1, 3, 4].includes(Number(afterSaleState));

/** Team sales can be given back on the day on which they were bought. */
function checkTeamSale({ createDate, priceMode }: Pick<StoredOrder, 'createDate' | 'priceMode'>): void {
  // The day is a span counted from the purchase, not a calendar day. Without a date the parse
  // gives NaN, the comparison is false and the request is refused.
  const isToday = Date.now() - Date.parse(createDate ?? '') <= DAY;
  if (Number(priceMode) !== TEAM_SALE || !isToday) throw refuse('order_order_refundtime_busi', '已超过退款时间');
}

/** The platform's own staff give goods back and exchange them for sellers. */
function requireOperator({ user }: Context): void {
  if (user.userType !== 2) throw refuse('order_user_notoperator_busi', '没有权限');
}

/**
 * Adds a record to the row's history and copies its state to the row, so that both agree. The
 * record returned is the very object in the list: `refund` keeps it and changes it there later.
 */
function note(
  row: OrderRow,
  { applyReason, reasonDesc, voucherPath }: Grounds,
  { recordState, ...more }: Partial<AfterSaleRecord> & Pick<AfterSaleRecord, 'recordState'>,
): AfterSaleRecord {
  const now = daysAgo(0);
  const record = { applyReason, reasonDesc, voucherPath, createDate: now, modifyDate: now, recordState, ...more };
  row.afterSaleState = recordState;
  row.afterSaleList = [...(row.afterSaleList ?? []), record];
  return record;
}

/**
 * Only the buyer can cancel: an order in state 1 while it's unpaid, or one in state 2 of which
 * nothing has left. The second kind must also pass `checkTeamSale`, and its seller is told not to
 * send.
 */
export function cancelOrder(orderId: string, cancelReason: number | string, data: Data, context: Context): void {
  const order = ownOrder(orderId, data, context);
  const orderState = Number(order.orderState);
  const isOpen = orderState === 1 ? isUnpaid(order) : orderState === 2 && !hasLeft(order);
  if (sideOf(order, context) !== 'buyer' || !isOpen) {
    throw refuse('order_order_state_busi', '订单状态已变化，请刷新后再试');
  }
  if (orderState === 2) {
    checkTeamSale(order);
    tellOf(order, 'seller', '订单已取消', '买家已取消，请勿发货', data);
  }
  // An empty reason or a 0 is stored as 3.
  endOrder(order, { orderState: 6, cancelReason: cancelReason || 3 }, data);
}

/** Takes pieces out of an order. A buyer's wish still has to be confirmed; a seller's money is on its way. */
export function refund(side: 'buyer' | 'seller', refundList: RefundRow[], data: Data, context: Context): void {
  if (!refundList.length) throw refuse('order_param_empty_busi', '请选择退款商品');
  // The first entry decides the order. The other rows are looked up in that same order, so a row
  // of another one isn't found and is refused.
  const [{ orderId }] = refundList;
  const order = side === 'seller' ? soldOrder(orderId, data, context) : ownOrder(orderId, data, context);
  if (side === 'seller') requireOperator(context);
  if (![2, 3, 4].includes(Number(order.orderState))) throw refuse('order_order_state_busi', '该订单不能退款');
  // `!(refundGoodsNumber > 0)` also catches a missing or unreadable number, which `<= 0` would let
  // pass. A buyer has narrower limits than a seller: a team sale, state 2, and a row of which
  // nothing was sent.
  const wanted = refundList.map((wish) => {
    const row = order.orderRowList.find(({ rowId }) => rowId === wish.rowId);
    const { refundGoodsNumber, refundAmount } = wish;
    if (
      !row ||
      !(refundGoodsNumber > 0) ||
      refundGoodsNumber > left(row) ||
      refundAmount > refundableAmount(row, order)
    ) {
      throw refuse('order_refund_amount_busi', '退款数量或金额有误');
    }
    if (isUnderWay(row)) throw refuse('order_refund_underway_busi', '该商品正在售后处理中');
    if (side === 'buyer') {
      checkTeamSale({ createDate: order.createDate, priceMode: row.priceMode });
      if (row.sentAmount || Number(order.orderState) > 2) {
        throw refuse('order_buyerrefund_aftersend_busy', '商品已发货');
      }
    }
    return { row, wish };
  });
  for (const { row, wish } of wanted) {
    const { refundGoodsNumber, refundAmount } = wish;
    const record = note(row, wish, { recordState: side === 'buyer' ? 1 : 4, refundGoodsNumber, refundAmount });
    // On the row `refundAmount` counts pieces, while in the wish and the record it's money. With 1
    // piece back already and 2 wanted, the row now says 3.
    row.refundAmount = (row.refundAmount ?? 0) + refundGoodsNumber;
    putBack(order, row, refundGoodsNumber, data);
    payBack(order, refundAmount, row.itemName, data);
    // An entry not yet invoiced shrinks by the money paid back: 100 less 30 leaves 70. One that's
    // invoiced keeps its price.
    const purchase = data.purchases.find(({ ioId }) => ioId === row.rowId);
    if (purchase && !purchase.isInvoiced) purchase.price = cents(purchase.price - refundAmount);
    // Goods and money have gone back by now; what waits for the callback is just the state 5, on
    // the record and the row alike.
    afterReview(data, () => {
      Object.assign(record, { recordState: 5, modifyDate: daysAgo(0) });
      row.afterSaleState = 5;
    });
  }
  if (side === 'buyer') tellOf(order, 'seller', '买家申请退款', '有商品申请退款', data);
  settle(order, data);
}

/** Has other specs of the same items sent in place of what was ordered: each becomes a row of its own. */
export function exchange(
  { exchangeRowList, ...grounds }: Grounds & { exchangeRowList: ExchangeRow[] },
  data: Data,
  context: Context,
): void {
  requireOperator(context);
  const stock = data.items.flatMap(({ inventoryList }) => inventoryList);
  // The request names rows without their orders, so the order is searched by row first. Each
  // chosen spec keeps its stock entry as `known`, which the second pass then counts down.
  const wanted = exchangeRowList.map(({ rowId, exchangeNum, exchangeList }) => {
    const order = data.orders.find(({ orderRowList }) => orderRowList.some((row) => row.rowId === rowId));
    if (!order) throw refuse('order_order_notexist_busi', '订单不存在');
    const row = soldOrder(order.orderId, data, context).orderRowList.find((candidate) => candidate.rowId === rowId)!;
    if (exchangeNum > left(row)) throw refuse('order_exchange_amount_busi', '换货数量有误');
    const goods = exchangeList.map((choice) => {
      const known = stock.find(({ inventoryId }) => inventoryId === choice.inventoryId);
      if (!known || Number(known.inventoryAmount) < choice.goodsAmount) {
        throw refuse('order_exchangeseller_inventoryamount_busi', '库存不足');
      }
      return { ...choice, known };
    });
    return { order, row, exchangeNum, goods };
  });
  for (const { order, row, exchangeNum, goods } of wanted) {
    // What hasn't left yet is for sale again.
    const returned = stock.find(({ inventoryId }) => inventoryId === row.inventoryId);
    // Of 3 pieces exchanged with 2 still unsent, 2 go back into stock. In any state but 2 it's
    // none.
    const kept = Number(order.orderState) === 2 ? Math.min(exchangeNum, unsent(row)) : 0;
    if (returned) returned.inventoryAmount = Number(returned.inventoryAmount) + kept;
    // A new row starts as a copy of the old one and replaces what differs. It keeps the old
    // `itemPrice`, whatever spec was chosen: 2 pieces at 50 make 100. The after-sale fields are
    // reset, or the new row would inherit the old one's history.
    const added = goods.map(({ known, inventoryId, goodsAmount, productStandard }): OrderRow => {
      known.inventoryAmount = Number(known.inventoryAmount) - goodsAmount;
      return {
        ...row,
        rowId: newId(75),
        ...{ inventoryId, goodsAmount, productStandard },
        sumPrice: cents(goodsAmount * row.itemPrice),
        afterSaleState: 0,
        afterSaleList: null,
        refundAmount: 0,
        // What has arrived already is exchanged by hand.
        sentAmount: Number(order.orderState) === 2 ? 0 : goodsAmount,
        remarks: '换货商品',
      };
    });
    order.orderRowList.push(...added);
    // What can be invoiced goes over to what was sent in exchange.
    const purchase = data.purchases.find(({ ioId }) => ioId === row.rowId);
    // Without an entry for the old row there's nothing to divide. Otherwise each new row takes its
    // price out of the old entry, so the sum stays the same: 100 becomes 60 and 40.
    for (const other of purchase ? added : []) {
      const price = refundableAmount(other, order);
      purchase!.price = cents(purchase!.price - price);
      data.purchases.unshift({ ...purchase!, ioId: other.rowId, price });
    }
    // The old row's remark lists the ids of the rows that replace it, and its record gets the same
    // text.
    row.remarks = added.map(({ rowId }) => rowId).join(',');
    // Exchanged pieces count as given back, and the row's sum falls with them: 1 of 3 at 50 takes
    // it from 150 to 100.
    row.refundAmount = (row.refundAmount ?? 0) + exchangeNum;
    row.sumPrice = cents(row.sumPrice - exchangeNum * row.itemPrice);
    note(row, grounds, { recordState: 11, remarks: row.remarks });
  }
}
