import { inject, Injectable } from '@angular/core';
import type { Coupon, CouponQueryOrder, CouponType } from '../../../api/marketing';
import { HttpUtil } from '../../core/http-util';

/** The coupons that the signed-in user could use for an order. */
@Injectable({ providedIn: 'root' })
export class UserCoupons {
  private readonly http = inject(HttpUtil);

  /** None after a failure: an order goes on without them. */
  async usableFor(orderList: CouponQueryOrder[], couponType?: CouponType): Promise<Coupon[]> {
    const { success, data } = await this.http.getData('marketing/couponcompany/getavailablecoupon', {
      userId: this.http.getUserAccess()?.userId ?? '',
      ...(couponType && { couponType }),
      productType: 0,
      orderList,
    });
    return (success && data.usableList) || [];
  }
}
