/*
 * Decides in a fixed order what a wish to give goods back leads to: first whether the buyer has
 * team-sale rows at all, then whether a row without an after-sale case is left, and last, for
 * buyers, the refund window.
 */
import { AfterSaleState } from '../../../api/order';
import { PriceMode } from '../../../api/product';
import { isSoldBy } from '../../shared/goods/price-mode';
import { refundWindow } from './refund-window';
import type { OrderView, ShownOrder, ShownRow } from './shown-order';

const refusals = { unpaid: '已超过退款时间', late: '已超过退款时间', ended: '团杀结束' };

/** Where somebody gets who wants to give a row back, or the whole order: to a page, or to why he can't. */
export type RefundStep = '/my-order/order-refund' | '/my-order/oreder-after-sale' | { refusal: string };

export function refundStep(
  { orderState, createDate, orderRowList }: Pick<ShownOrder, 'orderState' | 'createDate' | 'orderRowList'>,
  side: OrderView['side'],
  row?: ShownRow,
  now = Date.now(),
): RefundStep {
  const isBuyer = side === 'buyer';
  const teamSales = orderRowList.filter((one) => isSoldBy(PriceMode.GROUP_KILL, one));
  const wanted = row ? [row] : isBuyer ? teamSales : orderRowList;
  if (isBuyer && !wanted.length) return { refusal: '只有团杀才能退款' };
  // A missing state becomes NaN, which is not greater than anything, so such a row counts as still
  // open. With no rows at all `some` gives false, which leads to the after-sale page.
  const isOpen = wanted.some(({ afterSaleState }) => !(Number(afterSaleState) > AfterSaleState.AFTER_SALE_NONE));
  if (!isOpen) return '/my-order/oreder-after-sale';
  if (!isBuyer) return '/my-order/order-refund';

  const window = refundWindow({ orderState, createDate }, row ? [row] : orderRowList, now);
  return window === 'open' ? '/my-order/order-refund' : { refusal: refusals[window] };
}
