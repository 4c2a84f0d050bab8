/*
 * Keeps the coupon saving in step with the cart. A change to the cart's data starts a query for
 * the marked goods, its reply fills `usableList`, and the price is computed from that list and the
 * cart's total.
 */
import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import type { Coupon, CouponQueryOrder } from '../../../api/marketing';
import { couponAutoPick } from '../../shared/coupons/coupon-auto-pick';
import { UserCoupons } from '../../shared/coupons/user-coupons';
import { couponQuery } from '../../shared/ordering/coupon-query';
import { Cart } from './cart';
import { markedGoods } from './cart-order';

/** What coupons save on the marked items. The platform is asked again for everything that is marked. */
@Injectable()
export class CartCoupons {
  private readonly cart = inject(Cart);
  private readonly coupons = inject(UserCoupons);
  private readonly usableList = signal<Coupon[]>([]);
  private latest?: CouponQueryOrder[];

  readonly couponPrice = computed(() => couponAutoPick(this.usableList(), this.cart.totalPrice()).couponPrice);

  constructor() {
    effect(() => {
      const orderList = couponQuery(markedGoods(this.cart.data()));
      // Untracked, so that signals read while the query starts don't make the effect run again.
      untracked(() => void this.queryCouponList(orderList));
    });
  }

  private async queryCouponList(orderList: CouponQueryOrder[]): Promise<void> {
    this.latest = orderList;
    const usable = orderList.length ? await this.coupons.usableFor(orderList) : [];
    // A slow reply to an earlier query is dropped here, since only the newest list is the same
    // object as `latest`.
    if (orderList === this.latest) this.usableList.set(usable);
  }
}
