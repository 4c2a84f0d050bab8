import type { CommunityOrder } from '../../../api/community';
import { reader } from '../../shared/text/labels';

export const orderStateLabel = reader({ 1: '待付款', 2: '待发货', 3: '待收货', 4: '订单完成', 5: '订单关闭' }, '');

/** What the buyer has paid: the coupon is taken off. */
export function paidAmount({ sumPrice, couponAmount }: CommunityOrder): number {
  // Whole cents: 0.3 - 0.1 isn't 0.2 to a computer.
  return couponAmount ? Math.round((Number(sumPrice) - Number(couponAmount)) * 100) / 100 : sumPrice;
}
