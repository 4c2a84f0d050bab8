import { OrderState } from '../../../api/order';
import { addDate, dateDiff } from '../../shared/text/dates';
import { lengthText } from '../../shared/text/times';
import { timeOf } from './order-time';
import { type ShownOrder, timeLimitOf } from './shown-order';

const MINUTE = 60_000;

export interface Deadline {
  /** In ms. */
  until: number;
  /** What the platform does then. */
  what: '自动关闭' | '自动收货';
}

/** When the platform closes an unpaid order: a little after the full minute in which its time runs out. */
export function closingTime(order: Pick<ShownOrder, 'payRecord'>, now = Date.now()): number {
  const limit = timeLimitOf(order) ?? now + 6 * MINUTE;
  return Math.floor(limit / MINUTE) * MINUTE + 70_000;
}

/** When an order that was sent counts as received: at the beginning of the 15th day, or the 10th after its delivery. */
export function receiptTime({
  sendDate,
  deliveryTime,
}: Pick<ShownOrder, 'sendDate' | 'deliveryTime'>): number | undefined {
  return timeOf(sendDate ? addDate(sendDate, 15) : addDate(deliveryTime, 10));
}

/** What an order runs towards, if that is still to come. Its payment concerns the buyer alone. */
export function deadlineOf(order: ShownOrder, side: 'buyer' | 'seller', now = Date.now()): Deadline | undefined {
  const { orderState, timeoutPayment, feedback } = order;
  const isPayable = orderState === OrderState.AWAITING_PAYMENT && side === 'buyer' && !timeoutPayment && !feedback;
  const until = isPayable
    ? closingTime(order, now)
    : orderState === OrderState.AWAITING_RECEIPT
      ? receiptTime(order)
      : undefined;
  return until !== undefined && until > now ? { until, what: isPayable ? '自动关闭' : '自动收货' } : undefined;
}

/** "剩余3天4小时5分钟自动收货", and in the last minute "剩余59秒自动收货". */
export const countDownText = ({ until, what }: Deadline, now: number): string =>
  `剩余${lengthText(dateDiff(Math.min(Math.floor(now / 1000) * 1000, until), until))}${what}`;
