import { type OrderRow, OrderState } from '../../../api/order';
import { settings } from '../../../settings/settings';
import { stateTexts } from './order-codes';
import type { OrderView, ShownOrder, ShownRow } from './shown-order';

type Side = OrderView['side'];

const cutName = (name: string): string => (name.length > 12 ? `${name.slice(0, 11)}...` : name);

type Parties = Pick<ShownOrder, 'sellCompanyName' | 'buyCompanyName' | 'buyerPhone'>;

/** The other side of the order. */
export const partnerName = ({ sellCompanyName, buyCompanyName, buyerPhone }: Parties, side: Side): string =>
  cutName((side === 'buyer' ? sellCompanyName : buyCompanyName || buyerPhone) ?? '');

/** What stands on the card of an order. */
export function stateLabel({ orderState, timeoutPayment, feedback }: ShownOrder): string {
  if (orderState === OrderState.AWAITING_PAYMENT && timeoutPayment) return feedback ? '已反馈付款' : '超时未付款';
  return stateTexts[orderState]?.label ?? '';
}

const EXPORTED = ['已导出', '未导出'];
const ARRIVED = ['已拿货', '已到货'];

/** When the goods of a row arrive, and how many. Buyers aren't told what the seller has picked up. */
export function scheduleText(
  { schedulingInfo, extendJson }: Pick<ShownRow, 'schedulingInfo' | 'extendJson'>,
  side: Side,
): string {
  const isBuyer = side === 'buyer';
  if (!schedulingInfo || EXPORTED.includes(schedulingInfo) || (isBuyer && ARRIVED.includes(schedulingInfo))) return '';
  const { scheduleSum, lackSum, pickSum } = extendJson ?? {};
  if (!scheduleSum && !lackSum && !pickSum) return schedulingInfo + (/[-/]/.test(schedulingInfo) ? ' 到货' : '');
  const unit = isBuyer ? '件' : '';
  return [
    scheduleSum && `${schedulingInfo.slice(5, 10)}到货${scheduleSum}${unit}`,
    lackSum && `缺${isBuyer ? '货' : ''}${lackSum}${unit}`,
    !isBuyer && pickSum && `已拿${pickSum}`,
  ]
    .filter(Boolean)
    .join(' ');
}

/** How much of a row was given back and sent. */
export const progressText = ({ refundAmount, sentAmount, goodsAmount }: OrderRow): string =>
  [refundAmount && `已退${refundAmount}件`, sentAmount && `已发${Math.min(sentAmount, goodsAmount)}件`]
    .filter(Boolean)
    .join(' ');

export const firstPicture = (paths: string | null | undefined): string => paths?.split(',')[0] ?? '';

const withoutScheme = (address: string): string => address.replace(/^https?:/, '');

/** The same as the store knows it, also where its whole address was noted: signed ones have run out by now. */
export function storedPicture(paths: string | null | undefined): string {
  const [path] = withoutScheme(firstPicture(paths)).split('?');
  const base = withoutScheme(settings.imgBaseUrl);
  return base && path.startsWith(base) ? path.slice(base.length) : path.replace(/^\/\/[^/]+\//, '');
}
