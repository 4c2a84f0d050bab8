import { inject, Injectable } from '@angular/core';
import type { CouponType } from '../../../api/marketing';
import type { TruckGroup } from '../../../api/order';
import { Pages } from '../../core/pages';
import type { OrderToConfirm } from '../../core/picked';
import { couponAutoPick } from '../coupons/coupon-auto-pick';
import { UserCoupons } from '../coupons/user-coupons';
import { costOf, couponQuery } from './coupon-query';

/** Leads from the cart, an offer or an order that lapsed to the page where an order is confirmed. */
@Injectable({ providedIn: 'root' })
export class OrderHandOver {
  private readonly pages = inject(Pages);
  private readonly coupons = inject(UserCoupons);
  /** Who wants to know that an order was made, by its name. */
  private readonly waiting = new Map<string, () => void>();

  /**
   * With the coupons that save most; where they can't be had it goes on without. Sellers without goods are asked about,
   * and left out of the order.
   */
  async prepare(groups: TruckGroup[], couponType?: CouponType): Promise<OrderToConfirm> {
    const orderList = couponQuery(groups);
    const { success, data } = await this.coupons.list(orderList, couponType);
    const picked = couponAutoPick(success ? data.usable : [], costOf(orderList));
    const { selectId: couponIdList, couponPrice: couponAmount } = picked;
    const goods = groups.filter(({ truckItemList }) => truckItemList.length);
    return { name: `order-${Date.now()}`, goods, couponIdList, couponAmount, isWithoutCoupons: !success };
  }

  async confirm(
    order: OrderToConfirm,
    { fromwhere, whenOrdered }: { fromwhere?: 'orderDetail' | 'orderList'; whenOrdered?: () => void } = {},
  ): Promise<void> {
    if (whenOrdered) this.waiting.set(order.name, whenOrdered);
    await this.pages.open('/place-order/confirm-order', { data: order, ...(fromwhere && { fromwhere }) });
  }

  /** For the page that is led to: the order is made. */
  ordered({ name }: Pick<OrderToConfirm, 'name'>): void {
    this.waiting.get(name)?.();
    this.waiting.delete(name);
  }
}
