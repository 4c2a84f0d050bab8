import { type Code, maybe } from './call';

/** 1 takes off from the price of the goods, 4 from the freight. */
export enum CouponType {
  CASH_COUPON = 1,
  FREIGHT_COUPON = 4,
}

/** A coupon that a user holds. */
export interface Coupon {
  userCouponId: string;
  /** Its kind, as the coupon centre offers it. */
  couponId?: string;
  couponType: Code;
  couponAmount: Code;
  /** What the goods or the freight must come to. */
  fullReduction: Code;
  /** 2: goes together with others of which the same is true. */
  isCommon?: Code;
  couponName?: string;
  couponExplain?: string;
  termStartDate?: string;
  termEndDate?: string;
  /** Of one that can't be used: "2" used, "3" expired. */
  state?: Code;
}

/** What is ordered from one seller, as far as coupons depend on it. */
export interface CouponQueryOrder {
  companyId: string;
  productType: 0;
  sumPrice: number;
  productList: { itemId: string; totalCost: number }[];
}

/** A user's coupons, or those for an order. */
export interface CouponLists {
  usableList: Coupon[] | null;
  unavailableList: Coupon[] | null;
}

export const marketingCalls = {
  'marketing/couponcompany/getavailablecoupon': maybe<
    CouponLists,
    { userId: string; couponType?: CouponType; productType: 0; orderList: CouponQueryOrder[] }
  >(),
  /** How many cash coupons a user can spend. */
  'marketing/couponcompany/getcouponnumberbyuserid': maybe<{ couponNum: number }, { userId: string; phone?: string }>(),
};
