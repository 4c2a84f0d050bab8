import { type OrderRow, OrderState, type SpotOrder } from '../../../api/order';
import { timeOf } from './order-time';

const DAY = 86_400_000;

/** Buyers can give goods back within a day of a paid order, while their sale goes on. */
export type RefundWindow = 'open' | 'unpaid' | 'late' | 'ended';

export function refundWindow(
  { orderState, createDate }: Pick<SpotOrder, 'orderState' | 'createDate'>,
  rows: Pick<OrderRow, 'endDate'>[],
  now: number,
): RefundWindow {
  if (Number(orderState) <= OrderState.AWAITING_PAYMENT) return 'unpaid';
  if (!(now - (timeOf(createDate) ?? 0) <= DAY)) return 'late';
  return rows.some(({ endDate }) => (timeOf(endDate) ?? 0) >= now) ? 'open' : 'ended';
}
