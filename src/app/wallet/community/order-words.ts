import type { CommunityOrder } from '../../../api/order';
import { reader } from '../../shared/text/labels';

export const orderStateLabel = reader({ 1: '待付款', 2: '待发货', 3: '待收货', 4: '订单完成', 5: '订单关闭' }, '');

/** The chosen specs in a row: "红 M " of {"颜色":"红","尺码":"M"}. Nothing for what can't be read. */
export function standardOf(productStandard: string | null | undefined): string {
  try {
    const specs: unknown = JSON.parse(productStandard || '{}');
    return specs && typeof specs === 'object'
      ? Object.values(specs)
          .map((value) => `${value} `)
          .join('')
      : '';
  } catch {
    return '';
  }
}

/** What the buyer has paid: the coupon is taken off. */
export function paidAmount({ sumPrice, couponAmount }: CommunityOrder): number {
  // Whole cents: 0.3 - 0.1 isn't 0.2 to a computer.
  return couponAmount ? Math.round((Number(sumPrice) - Number(couponAmount)) * 100) / 100 : sumPrice;
}
