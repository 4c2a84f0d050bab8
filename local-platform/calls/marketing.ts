/*
 * Answers the calls about coupons and service packages. The lists of held coupons go through
 * `sorted`, which splits one user's coupons into usable and unavailable. Claiming a coupon takes
 * one from the shared offer and adds it to the shared list of held coupons, where the other calls
 * then find it. Package orders are handed on to `orderPackage`.
 */
import type { marketingCalls } from '../../src/api/marketing';
import { refuse } from '../api';
import type { Answers } from '../api';
import type { HeldCoupon } from '../data/coupons';
import { couponOf } from '../data/coupons';
import { sum } from '../order-money';
import { orderPackage } from '../service-packages';

/** A user's coupons by whether they can be used. */
function sorted(coupons: HeldCoupon[], userId: string, fits: (coupon: HeldCoupon) => boolean = () => true) {
  // Each of the user's coupons lands in exactly one of the two lists; state '1' alone isn't enough
  // if `fits` says no.
  const mine = coupons.filter((coupon) => coupon.userId === userId);
  const isUsable = (coupon: HeldCoupon) => coupon.state === '1' && fits(coupon);
  return {
    usableList: mine.filter(isUsable),
    unavailableList: mine.filter((coupon) => !isUsable(coupon)),
  };
}

export const marketingAnswers: Answers<typeof marketingCalls> = {
  // Freight coupons wait for a freight that isn't known here.
  'marketing/couponcompany/getavailablecoupon': ({ orderList, couponType }, { coupons }, { user }) => {
    // Prices are turned into numbers before adding. At a total of 300 a coupon with a
    // `fullReduction` of 200 is usable and one of 500 isn't; type 4 skips this test.
    const price = sum(orderList.map(({ sumPrice }) => Number(sumPrice)));
    return sorted(
      coupons,
      user.userId,
      (coupon) =>
        (!couponType || coupon.couponType === couponType) &&
        (coupon.couponType === 4 || Number(coupon.fullReduction) <= price),
    );
  },
  'marketing/couponcompany/getcouponbyuserid': (_, { coupons }, { user }) => sorted(coupons, user.userId),

  'marketing/couponinfo/couponinfosupermarket': (_, { couponOffers }) =>
    couponOffers.map(({ couponType, fullReduction, isCommon, ...offer }) => offer),

  'marketing/couponcompany/addcouponcompany': ({ couponId }, { coupons, couponOffers }, { user }) => {
    const offer = couponOffers.find((row) => row.couponId === couponId);
    if (!offer) throw refuse('marketing_coupon_notexist_busi', '没有这种现金券');
    // Counts coupons in any state, so used ones still count towards the limit: with `buyTimes` 2,
    // a third claim is turned down. No `buyTimes`, or 0, sets no limit.
    const held = coupons.filter((row) => row.userId === user.userId && row.couponId === couponId).length;
    // Sold out and limit reached are returned as ordinary answers with a code; only an unknown
    // coupon is thrown as a refusal.
    if (!offer.surplusQuantity) return { code: 'coupon_sellout_error', message: '来晚了，现金券已领光' };
    if (offer.buyTimes && held >= offer.buyTimes) return { code: 'coupon_buytimes_error', message: '您已达到领取上限' };
    offer.surplusQuantity--;
    coupons.push(couponOf(offer, user.userId, 100 + coupons.length));
    return { code: 'sys_insertCoupon_success', message: '' };
  },
  'marketing/packageinfo/querypackagelist': (_, { servicePackages, heldPackages }, { visitor }) =>
    servicePackages.map((row) => ({
      ...row,
      termEndDate: heldPackages.find(
        ({ packageId, companyId }) => packageId === row.packageId && companyId === visitor?.companyId,
      )?.termEndDate,
    })),
  'marketing/packageorder/addpackageorder': ({ packageId }, data, context) => orderPackage(packageId, data, context),
  'marketing/couponcompany/getcouponnumberbyuserid': (_, { coupons }, { user }) => ({
    couponNum: coupons.filter(({ userId, state }) => userId === user.userId && state === '1').length,
  }),
};
