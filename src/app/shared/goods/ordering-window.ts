import type { SpotItem } from '../../../api/product';
import { parseDate } from '../text/dates';

/** Why an item can't be ordered at this time; empty when it can. Offers to order hot items again are always open. */
export function orderingRefusal(
  { explosionItem, startDate, endDate }: Pick<SpotItem, 'explosionItem' | 'startDate' | 'endDate'>,
  now = Date.now(),
): string {
  if (explosionItem?.endDate) return '';
  const [start, end] = [parseDate(startDate), parseDate(endDate)];
  if (start && start.getTime() >= now) return '还未开始下单';
  return end && end.getTime() <= now ? '下单已结束，不能购买' : '';
}
