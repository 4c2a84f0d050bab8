import { inject, Injectable } from '@angular/core';
import type { Coupon, CouponQueryOrder, CouponType } from '../../../api/marketing';
import { type ApiResult, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { listOf } from '../text/json';

export interface SortedCoupons {
  usable: Coupon[];
  unusable: Coupon[];
}

/** The coupons of the signed-in user. */
@Injectable({ providedIn: 'root' })
export class UserCoupons {
  private readonly http = inject(HttpUtil);

  /** All of them, or those of one type, sorted by whether they can be used: at all, or for an order. */
  async list(orderList?: CouponQueryOrder[], couponType?: CouponType): Promise<ApiResult<SortedCoupons>> {
    const userId = this.http.getUserAccess()?.userId ?? '';
    const query = { userId, ...(couponType && { couponType }), productType: 0 } as const;
    const reply = orderList
      ? await this.http.getData('marketing/couponcompany/getavailablecoupon', { ...query, orderList })
      : await this.http.getData('marketing/couponcompany/getcouponbyuserid', { userId });
    return mapped(reply, ({ usableList, unavailableList }) => ({
      usable: listOf(usableList),
      unusable: listOf(unavailableList),
    }));
  }

  /** None after a failure: an order goes on without them. */
  async usableFor(orderList: CouponQueryOrder[]): Promise<Coupon[]> {
    const { success, data } = await this.list(orderList);
    return success ? data.usable : [];
  }
}
