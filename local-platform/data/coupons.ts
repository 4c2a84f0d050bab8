import type { Coupon } from '../../src/api/marketing';
import { daysAgo, idOf } from './ids';
import type { User } from './users';

/** A coupon in a user's hands; the platform knows when it was used. */
export type HeldCoupon = Coupon & { userId: string };

type Kind = [couponType: 1 | 4, fullReduction: number, couponAmount: number, isCommon: 1 | 2, couponName: string];

const kinds: Kind[] = [
  [1, 200, 20, 1, '新人专享券'],
  [1, 100, 10, 2, '满百立减'],
  [1, 100, 15, 2, '女装满减'],
  [1, 1000, 80, 1, '大单满减'],
  [4, 0, 8, 2, '运费抵扣'],
  [4, 15, 12, 1, '运费立减'],
];

/** The buyer and the retailer hold one of each kind, a used one and one that has expired. */
export const createCoupons = ([buyer, , , , retailer]: User[]): HeldCoupon[] =>
  [buyer, retailer].flatMap(({ userId }, holder) =>
    [...kinds, kinds[1], kinds[2]].map(
      ([couponType, fullReduction, couponAmount, isCommon, couponName], index): HeldCoupon => ({
        userId,
        userCouponId: idOf(80, holder * 20 + index + 1),
        couponId: idOf(81, (index % kinds.length) + 1),
        couponType,
        fullReduction,
        couponAmount,
        isCommon,
        couponName,
        couponExplain: couponType === 1 ? '全场商品可用' : '抵扣运费',
        termStartDate: daysAgo(30),
        termEndDate: daysAgo(index > 6 ? 2 : -30),
        state: index < kinds.length ? '1' : index === 6 ? '2' : '3',
      }),
    ),
  );
