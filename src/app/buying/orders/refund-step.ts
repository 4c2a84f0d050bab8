import { AfterSaleState, OrderState } from '../../../api/order';
import { isSoldBy, PriceMode } from '../../shared/goods/price-mode';
import { type OrderView, type ShownOrder, type ShownRow, timeOf } from './shown-order';

const DAY = 86_400_000;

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
  const isOpen = wanted.some(({ afterSaleState }) => !(Number(afterSaleState) > AfterSaleState.AFTER_SALE_NONE));
  if (!isOpen) return '/my-order/oreder-after-sale';
  if (!isBuyer) return '/my-order/order-refund';

  const isLate = !(now - (timeOf(createDate) ?? 0) <= DAY);
  if (isLate || orderState <= OrderState.AWAITING_PAYMENT) return { refusal: '已超过退款时间' };
  const isOnSale = (row ? [row] : orderRowList).some(({ endDate }) => (timeOf(endDate) ?? 0) >= now);
  return isOnSale ? '/my-order/order-refund' : { refusal: '团杀结束' };
}
