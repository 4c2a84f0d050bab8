import { type Code, list, maybe, once, record } from './call';
import type { Payable } from './pay';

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

/** A kind of coupon that users can take. */
export interface CouponOffer {
  couponId: string;
  couponName: string;
  couponAmount: Code;
  couponExplain: string;
  /** How long it holds: 1 for `effectiveTime` days, 2 until `termEndDate`. */
  timeLimitType: Code;
  effectiveTime?: number;
  termEndDate?: string;
  /** How many of them a user may hold; 0 for any number. */
  buyTimes: number;
  /** How many are left. */
  surplusQuantity: number;
  /** Until when it can be taken. */
  endBuyTime?: string;
}

/** What a company may do on the platform for some time. */
export interface ServicePackage {
  packageId: string;
  packageName: string;
  /** In yuan; 0 for a free one. */
  packagePrice: Code;
  /** How long it holds, in days. */
  effectiveTime: number;
  /** How many companies' contacts can be looked up, and how often something can be published or brought to the top. */
  contactNum: number;
  publishNum: number;
  refreshNum: number;
  /** Until when the user's company has it. */
  termEndDate?: string | null;
}

export const marketingCalls = {
  'marketing/couponcompany/getavailablecoupon': maybe<
    CouponLists,
    { userId: string; couponType?: CouponType; productType: 0; orderList: CouponQueryOrder[] }
  >(),
  /** How many cash coupons a user can spend. */
  'marketing/couponcompany/getcouponnumberbyuserid': maybe<{ couponNum: number }, { userId: string; phone?: string }>(),
  'marketing/couponcompany/getcouponbyuserid': maybe<CouponLists, { userId: string }>(),
  'marketing/couponinfo/couponinfosupermarket': list<
    CouponOffer,
    { companyType: Code | null; pageNumber: number; pageSize: number }
  >(),
  /** "sys_insertCoupon_success", "coupon_sellout_error" or another code with its message. */
  'marketing/couponcompany/addcouponcompany':
    once(
      record<
        { code: string; message?: string },
        { userId: string; companyId?: string; companyName?: string; companyType: Code | null; couponId: string }
      >(),
    ),

  'marketing/packageinfo/querypackagelist': list<ServicePackage, { companyId: string }>(),
  /** A free one is the company's at once, any other once it is paid. */
  'marketing/packageorder/addpackageorder':
    once(record<Payable, { userId: string; companyId: string; packageId: string }>()),
};
