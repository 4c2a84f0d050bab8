import {
  AfterSaleState,
  type OrderRow,
  OrderState,
  type PayRecord,
  PayState,
  PayWay,
  type RefundRecord,
  type RowSchedule,
  type SentOrder,
  type SpotOrder,
} from '../../../api/order';
import { PriceMode } from '../../../api/product';
import { isSet } from '../../core/flags';
import { isSoldBy } from '../../shared/goods/price-mode';
import { listOf, readJson } from '../../shared/text/json';
import { withNumbers } from '../../shared/text/numbers';
import { timeOf } from './order-time';
import { refundWindow } from './refund-window';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

/** Which side of the order looks at it, and whether at it alone or in a list: the two read some dates differently. */
export interface OrderView {
  side: 'buyer' | 'seller';
  place: 'detail' | 'list';
}

/** What follows from an order as it stands now. */
export interface OrderFlags {
  /** Unpaid for more than a minute longer than allowed. */
  timeoutPayment: boolean;
  /** One part is paid, and the buyer says that he has transferred the other. */
  feedback: boolean;
  /** What is transferred by bank: the second part, unless the transfer stands first. */
  payOffline: number;
  /** The smaller of two parts is paid. */
  payFrontMoney: boolean;
  /** Rows of a team sale can be given back. */
  canRefund: boolean;
  isShowCancel: boolean;
  isShowPayment: boolean;
  /** The bank transfer that follows the deposit can be made and reported. */
  isShowFeedback: boolean;
  canEvaluation: boolean;
}

export interface ShownRow extends OrderRow {
  extendJson?: RowSchedule;
  canRefund: boolean;
}

/** An order as the screens take it: its payments are in `payRecord`, wherever it came from. */
export type ShownOrder = Omit<SpotOrder, 'orderState' | 'orderRowList'> &
  OrderFlags & { orderState: OrderState; orderRowList: ShownRow[]; refundRecord: RefundRecord[] };

const stateOf = (part?: PayRecord): PayState | undefined => part && Number(part.payState);
const isPaidByTransfer = ({ payWay }: PayRecord): boolean => Number(payWay) === PayWay.BANK_TRANSFER;

/** Until when the order has to be paid. */
export const timeLimitOf = ({ payRecord }: Pick<ShownOrder, 'payRecord'>): number | undefined =>
  timeOf(payRecord.find((part) => stateOf(part) === PayState.PAY_UNPAID)?.timeLimit);

/** What the order's payments say while it isn't paid. */
function paymentFlags(order: SpotOrder, { place }: OrderView, now: number) {
  const [first, second] = order.payRecord;
  const states = [stateOf(first), stateOf(second)];
  // Once every part is paid or reported there is nothing to be late with. Lists go by the day of the order all the same:
  // that is how they come to say that a payment was reported.
  const limit = timeLimitOf(order) ?? (place === 'detail' ? now : (timeOf(order.buyDate) ?? now));
  const areStates = (one: PayState, other: PayState) => states[0] === one && states[1] === other;
  const { PAY_UNPAID, PAY_REPORTED, PAY_CONFIRMED } = PayState;
  const [smaller, larger] = order.payRecord.slice(0, 2).sort((one, other) => one.payAbleAmount - other.payAbleAmount);
  return {
    timeoutPayment: now - limit > MINUTE,
    feedback: areStates(PAY_CONFIRMED, PAY_REPORTED) || areStates(PAY_REPORTED, PAY_CONFIRMED),
    payFrontMoney: smaller?.payAbleAmount < larger?.payAbleAmount && stateOf(smaller) === PAY_CONFIRMED,
    isShowFeedback:
      !!second &&
      (isPaidByTransfer(first) ? areStates(PAY_UNPAID, PAY_CONFIRMED) : areStates(PAY_CONFIRMED, PAY_UNPAID)),
    isPayable: states[second && isPaidByTransfer(first) ? 1 : 0] === PAY_UNPAID,
  };
}

const nothingToPay = {
  timeoutPayment: false,
  feedback: false,
  payFrontMoney: false,
  isShowFeedback: false,
  isPayable: false,
};

/** Team sales can be given back until the buyer has confirmed their receipt. */
const isInRefundWindow = (row: OrderRow, order: SpotOrder, now: number): boolean =>
  isSoldBy(PriceMode.GROUP_KILL, row) &&
  !(Number(row.afterSaleState) > AfterSaleState.AFTER_SALE_NONE) &&
  [OrderState.AWAITING_SHIPMENT, OrderState.AWAITING_RECEIPT].includes(Number(order.orderState)) &&
  refundWindow(order, [row], now) === 'open';

/** Brings an order into one form and works out what its state allows. */
export function shownOrder(sent: SentOrder, view: OrderView, now = Date.now()): ShownOrder {
  const order: SpotOrder = {
    ...withNumbers(sent, 'orderSumAmount', 'sumPrice', 'sendFee', 'dealPrice', 'cashAmount'),
    payRecord: listOf(sent.payRecord ?? sent.payList).map((part) => withNumbers(part, 'payAbleAmount', 'payAmount')),
    refundRecord: listOf(sent.refundRecord),
    couponAmount: Number(sent.couponAmount ?? 0),
  };
  const orderState = Number(order.orderState);
  const { isPayable, ...payment } =
    orderState === OrderState.AWAITING_PAYMENT ? paymentFlags(order, view, now) : nothingToPay;

  const orderRowList = (order.orderRowList ?? [])
    .map((row) => withNumbers(row, 'itemPrice', 'goodsAmount', 'sumPrice', 'refundAmount', 'sentAmount', 'finalPrice'))
    .map((row) => ({
      ...row,
      extendJson:
        (typeof row.extendJson === 'string' ? readJson<RowSchedule>(row.extendJson) : row.extendJson) ?? undefined,
      canRefund: isInRefundWindow(row, order, now),
    }));
  const canRefund = orderRowList.some((row) => row.canRefund);
  // When it is cancelled all goes that was ordered, so nothing may be on its way, and the order as a whole has to be a team sale.
  const isWhole = orderState === OrderState.AWAITING_SHIPMENT && !orderRowList.some(({ sentAmount }) => sentAmount);
  const isTeamSale = order.priceMode === undefined || isSoldBy(PriceMode.GROUP_KILL, order);
  const isUnpaid =
    orderState === OrderState.AWAITING_PAYMENT &&
    !payment.timeoutPayment &&
    order.payRecord.every((part) => stateOf(part) === PayState.PAY_UNPAID);
  const finished = timeOf(order.finishDate);
  const [first, second] = order.payRecord;
  return {
    ...order,
    ...payment,
    orderState,
    orderRowList,
    refundRecord: order.refundRecord!,
    payOffline: (second && isPaidByTransfer(first) ? first : second)?.payAbleAmount ?? 0,
    canRefund,
    isShowCancel: view.side === 'buyer' && (isUnpaid || (canRefund && isTeamSale && isWhole)),
    isShowPayment: view.side === 'buyer' && isPayable,
    canEvaluation:
      orderState === OrderState.ORDER_COMPLETED &&
      !isSet(order.evaluationFlag) &&
      finished !== undefined &&
      now - finished < 30 * DAY,
  };
}
