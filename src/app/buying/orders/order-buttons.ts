/*
 * Decides which buttons an order and its rows get, from the order's state, its flags and who is
 * looking. Both `orderButtons` and `rowButtons` work out a few conditions first, then fill a table
 * of condition, action and text, and keep the entries whose condition holds. Nothing is carried
 * out here: a `Button` only names an action, which the cards and the detail page hand on when it
 * is clicked. All functions are pure, so they can be called from computed signals.
 */
import { AfterSaleState, OrderState } from '../../../api/order';
import { PriceMode } from '../../../api/product';
import type { ShownOrder, ShownRow } from './shown-order';
import { isSoldBy } from '../../shared/goods/price-mode';
import { OPEN_BATCH, UNPAID_TOO_LONG } from './order-codes';
import type { OrderView } from './shown-order';

/** Who looks at an order, and where. */
export interface OrderViewer extends OrderView {
  /** Works for the platform, and gives goods back or exchanges them for sellers. */
  isOperator?: boolean;
  /** May look up from whom the seller has his goods. */
  seesSuppliers?: boolean;
  /**
   * Takes away all buttons of the order and the refund of its rows, while the after-sale details
   * of a row stay within reach.
   */
  readOnly?: boolean;
}

export type OrderAction =
  | 'modifyAddress'
  | 'addOrderCar'
  | 'reSubmitOrder'
  | 'deleteOrder'
  | 'cancelOrder'
  | 'logistics'
  | 'confirmReceipt'
  | 'paymentFeedback'
  | 'showPayInfo'
  | 'showPayment'
  | 'delivery'
  | 'refund'
  | 'exchange'
  | 'doEvaluation';
/**
 * `exchange` and `refund` are order actions too, so the name alone does not tell whether one row
 * or the whole order is meant.
 */
export type RowAction = 'supplier' | 'afterSaleDetail' | 'exchange' | 'refund';

export interface Button<Action> {
  /**
   * Has to be unique among the buttons of one order, since the card tracks its buttons by it.
   */
  action: Action;
  text: string;
  /** What the order waits for. */
  isMain?: boolean;
}

/** Orders that are done with, or that nobody can do anything about, have no buttons on their page. */
function hasBar({ orderState, exportBatchId, canRefund, ...order }: ShownOrder, { side }: OrderViewer): boolean {
  if (orderState === OrderState.ORDER_CANCELLED || orderState === OrderState.ORDER_MODIFYING) return false;
  // From here on only orders awaiting shipment are left, and a buyer gets a bar for these just
  // while the batch is open or a group deal can be refunded.
  if (orderState !== OrderState.AWAITING_SHIPMENT) return true;
  return exportBatchId === OPEN_BATCH || side === 'seller' || (canRefund && isSoldBy(PriceMode.GROUP_KILL, order));
}

/** What the viewer can do with an order as it stands. */
export function orderButtons(order: ShownOrder, viewer: OrderViewer): Button<OrderAction>[] {
  const { orderState, timeoutPayment, payOffline } = order;
  const isBuyer = viewer.side === 'buyer';
  const isDetail = viewer.place === 'detail';
  if (viewer.readOnly || (isDetail && !hasBar(order, viewer))) return [];

  const isIn = (...states: OrderState[]) => states.includes(orderState);
  const { AWAITING_SHIPMENT, AWAITING_RECEIPT, ORDER_COMPLETED, ORDER_CLOSED } = OrderState;
  // Compares the exact text of the reason, so an order closed for any other reason cannot be
  // submitted again.
  const isLapsed = isBuyer && isIn(ORDER_CLOSED) && order.cancelReason === UNPAID_TOO_LONG;
  const isPayable = order.isShowPayment && !timeoutPayment;
  // Once the time to pay is over, the detail page drops the transfer buttons, but a list still
  // shows them. For a `payOffline` of 300 the text is "￥300转账后上传回单" in a list, with a comma before
  // "上传" on the detail page.
  const isTransferable = isBuyer && order.isShowFeedback && !(isDetail && timeoutPayment);
  const isSent = isIn(AWAITING_RECEIPT, ORDER_COMPLETED);
  // A buyer returns several rows at once from the list only, and an order with a single row leaves
  // this to the button of that row. On the seller's side only an operator may do it, in any of the
  // three states from shipment to completion.
  const canReturnAll = isBuyer
    ? !isDetail && isIn(AWAITING_SHIPMENT, AWAITING_RECEIPT) && order.orderRowList.length > 1 && order.canRefund
    : viewer.isOperator && (isSent || isIn(AWAITING_SHIPMENT));

  // The order of the entries is the order of the buttons on the screen.
  const buttons: [isShown: boolean | undefined, action: OrderAction, text: string, isMain?: true][] = [
    [
      isDetail && order.exportBatchId === OPEN_BATCH && (isPayable || isIn(AWAITING_SHIPMENT)),
      'modifyAddress',
      '修改地址',
    ],
    [isLapsed, 'addOrderCar', '加入进货车'],
    [isLapsed, 'reSubmitOrder', '重新提交'],
    [isIn(ORDER_COMPLETED, ORDER_CLOSED) || (isDetail && timeoutPayment), 'deleteOrder', '删除订单'],
    [order.isShowCancel, 'cancelOrder', '取消'],
    [isSent || (isIn(AWAITING_SHIPMENT) && (isBuyer || isDetail)), 'logistics', '查看物流'],
    [isBuyer && isIn(AWAITING_RECEIPT), 'confirmReceipt', '确认收货', true],
    [isTransferable, 'paymentFeedback', `￥${payOffline}转账后${isDetail ? '，' : ''}上传回单`],
    [isTransferable, 'showPayInfo', '去付款', true],
    [isPayable, 'showPayment', '去付款', true],
    [!isBuyer && isIn(AWAITING_SHIPMENT), 'delivery', '发货', true],
    [canReturnAll, 'refund', '批量退款'],
    [!isBuyer && viewer.isOperator, 'exchange', '批量换货'],
    [isBuyer && order.canEvaluation, 'doEvaluation', '评价', true],
  ];
  // A condition that is undefined counts as false, so optional flags of the order or viewer need
  // no default.
  return buttons.flatMap(([isShown, action, text, isMain]) => (isShown ? [{ action, text, isMain }] : []));
}

const { AFTER_SALE_NONE, AFTER_SALE_REFUSED, AFTER_SALE_REFUNDED, AFTER_SALE_EXCHANGED } = AfterSaleState;

/** No refund or exchange of the row is under way. */
export const isFree = ({ afterSaleState }: Pick<ShownRow, 'afterSaleState'>): boolean =>
  [AFTER_SALE_NONE, AFTER_SALE_REFUSED, AFTER_SALE_REFUNDED, AFTER_SALE_EXCHANGED].includes(
    Number(afterSaleState ?? 0),
  );

/** What the viewer can do with a single row. */
export function rowButtons(row: ShownRow, order: ShownOrder, viewer: OrderViewer): Button<RowAction>[] {
  const { orderState } = order;
  // The state may be missing, which counts as 0, or come as text, hence the conversion before it
  // is compared.
  const afterSaleState = Number(row.afterSaleState ?? 0);
  const isPaid = [OrderState.AWAITING_SHIPMENT, OrderState.AWAITING_RECEIPT, OrderState.ORDER_COMPLETED].includes(
    orderState,
  );
  // Something must be left to exchange: of 5 pieces with 2 refunded 3 remain and the row is
  // operable, with 5 refunded it is not.
  const isOperable =
    viewer.side === 'seller' && viewer.isOperator && row.goodsAmount - (row.refundAmount ?? 0) > 0 && isFree(row);
  // The seller's side goes by the order's state and what is left of the row, the buyer's by the
  // row's own `canRefund`, and then only in a list.
  const canReturn = viewer.side === 'seller' ? isOperable && isPaid : viewer.place === 'list' && row.canRefund;

  const buttons: [isShown: boolean | undefined, action: RowAction, text: string][] = [
    [viewer.seesSuppliers && !!row.supplierCode, 'supplier', '供应商'],
    [afterSaleState > 0, 'afterSaleDetail', '售后详情'],
    [isOperable, 'exchange', '换货'],
    [!viewer.readOnly && canReturn, 'refund', '退款'],
  ];
  return buttons.flatMap(([isShown, action, text]) => (isShown ? [{ action, text }] : []));
}
