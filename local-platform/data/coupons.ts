import type { Coupon, CouponOffer } from '../../src/api/marketing';
import { daysAgo, idOf } from './ids';
import type { User } from './users';

/** A coupon in a user's hands; the platform knows when it was used. */
export type HeldCoupon = Coupon & { userId: string };

/** A kind of coupon, with what the coupons that are taken of it will hold. */
export type StoredOffer = CouponOffer & Pick<Coupon, 'couponType' | 'fullReduction' | 'isCommon'>;

type Kind = [
  couponType: 1 | 4,
  fullReduction: number,
  couponAmount: number,
  isCommon: 1 | 2,
  couponName: string,
  offer?: Partial<StoredOffer>,
];

const kinds: Kind[] = [
  [1, 200, 20, 1, '新人专享券'],
  [1, 100, 10, 2, '满百立减', { buyTimes: 3 }],
  [1, 100, 15, 2, '女装满减', { buyTimes: 0 }],
  [1, 1000, 80, 1, '大单满减', { buyTimes: 2 }],
  [4, 0, 8, 2, '运费抵扣'],
  [4, 15, 12, 1, '运费立减', { buyTimes: 0, surplusQuantity: 0 }],
];

/** Nobody has one of these yet. */
const newKinds: Kind[] = [
  [1, 500, 50, 1, '周末抢购券', { timeLimitType: 1, effectiveTime: 7 }],
  [1, 3000, 200, 1, '换季大额券'],
];

/** What the coupon centre offers. */
export const createCouponOffers = (): StoredOffer[] =>
  [...kinds, ...newKinds].map(([couponType, fullReduction, couponAmount, isCommon, couponName, offer], index) => ({
    couponId: idOf(81, index + 1),
    couponType,
    fullReduction,
    couponAmount,
    isCommon,
    couponName,
    couponExplain: couponType === 1 ? '全场商品可用' : '抵扣运费',
    timeLimitType: 2,
    termEndDate: daysAgo(-30),
    buyTimes: 1,
    surplusQuantity: 200,
    endBuyTime: daysAgo(-20),
    ...offer,
  }));

/** A coupon as a user gets it. */
export const couponOf = (offer: StoredOffer, userId: string, number: number): HeldCoupon => ({
  userId,
  userCouponId: idOf(80, number),
  couponId: offer.couponId,
  couponType: offer.couponType,
  fullReduction: offer.fullReduction,
  couponAmount: offer.couponAmount,
  isCommon: offer.isCommon,
  couponName: offer.couponName,
  couponExplain: offer.couponExplain,
  termStartDate: daysAgo(0),
  termEndDate: Number(offer.timeLimitType) === 1 ? daysAgo(-offer.effectiveTime!) : offer.termEndDate,
  state: '1',
});

/** The buyer and the retailer hold one of each kind, a used one and one that has expired. */
export const createCoupons = ([buyer, , , , retailer]: User[], offers: StoredOffer[]): HeldCoupon[] =>
  [buyer, retailer].flatMap(({ userId }, holder) =>
    [...offers.slice(0, kinds.length), offers[1], offers[2]].map((offer, index) => ({
      ...couponOf(offer, userId, holder * 20 + index + 1),
      termStartDate: daysAgo(30),
      termEndDate: daysAgo(index > 6 ? 2 : -30),
      state: index < kinds.length ? '1' : index === 6 ? '2' : '3',
    })),
  );
