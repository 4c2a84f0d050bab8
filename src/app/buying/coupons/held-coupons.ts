/*
 * Asks for a user's coupons and brings the answers of two endpoints into one shape, usable and
 * unusable. The service itself stores no coupons.
 */
import { inject, Injectable } from '@angular/core';
import type { Coupon, CouponQueryOrder } from '../../../api/marketing';
import { type ApiResult, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';

export interface Held {
  usable: Coupon[];
  unusable: Coupon[];
}

/** The coupons of the signed-in user. */
@Injectable({ providedIn: 'root' })
export class HeldCoupons {
  private readonly http = inject(HttpUtil);

  /** All of them, or sorted by whether they go with an order. */
  async list(orderList?: CouponQueryOrder[]): Promise<ApiResult<Held>> {
    const userId = this.http.viewer();
    // Only a missing list asks for all coupons; an empty array is truthy and goes to the order's
    // query.
    const reply = orderList
      ? await this.http.getData('marketing/couponcompany/getavailablecoupon', { userId, productType: 0, orderList })
      : await this.http.getData('marketing/couponcompany/getcouponbyuserid', { userId });
    // A list that the answer lacks becomes empty, so callers can count and filter without
    // checking.
    return mapped(reply, ({ usableList, unavailableList }) => ({
      usable: usableList ?? [],
      unusable: unavailableList ?? [],
    }));
  }
}
