import { inject, Injectable } from '@angular/core';
import type { CouponQueryOrder } from '../../../api/marketing';
import type { TruckGroup } from '../../../api/order';
import { Pages } from '../../core/pages';
import type { CouponChoice } from '../coupons/coupon-auto-pick';
import { FreeDelivery } from './free-delivery';

/** Leads from the cart, an offer or an order that lapsed to the page where an order is confirmed. */
@Injectable({ providedIn: 'root' })
export class OrderHandOver {
  private readonly pages = inject(Pages);
  private readonly freeDelivery = inject(FreeDelivery);

  async confirm(
    data: TruckGroup[],
    { selectId, selectIndex, couponPrice }: CouponChoice,
    orderList: CouponQueryOrder[],
    fromwhere?: 'orderDetail' | 'orderList',
  ): Promise<void> {
    await this.pages.open('/place-order/confirm-order', {
      data: JSON.stringify(data),
      couponIdList: selectId,
      couponIndexList: selectIndex,
      couponAmount: couponPrice,
      isFirstOrder: this.freeDelivery.isFirstOrder(),
      firstOrderDeliverFree: this.freeDelivery.firstOrderDeliverFree(),
      deliverFreeBase: this.freeDelivery.deliverFreeBase(),
      orderList: JSON.stringify(orderList),
      ...(fromwhere && { fromwhere }),
    });
  }
}
