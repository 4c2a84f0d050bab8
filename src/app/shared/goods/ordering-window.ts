import type { SpotItem } from '../../../api/product';
import { parseDate } from '../text/dates';

/** Before, during and after the time of a sale. */
export type SalePhase = 'awaited' | 'running' | 'ended';

/** A sale without a date on one side is open on that side. */
export function salePhase({ startDate, endDate }: Pick<SpotItem, 'startDate' | 'endDate'>, now: number): SalePhase {
  const [start, end] = [parseDate(startDate), parseDate(endDate)];
  if (start && start.getTime() >= now) return 'awaited';
  return end && end.getTime() <= now ? 'ended' : 'running';
}

/** The `itemState` of an offer that was taken off the shelf. */
export const OFF_SHELF = 7;

const refusals: Record<SalePhase, string> = { awaited: '还未开始下单', running: '', ended: '下单已结束，不能购买' };

/** Why an item can't be ordered at this time; empty when it can. Offers to order hot items again are always open. */
export const orderingRefusal = (
  offer: Pick<SpotItem, 'explosionItem' | 'startDate' | 'endDate' | 'itemState'>,
  now = Date.now(),
): string => {
  if (Number(offer.itemState) === OFF_SHELF) return '商品已下架';
  return offer.explosionItem?.endDate ? '' : refusals[salePhase(offer, now)];
};
