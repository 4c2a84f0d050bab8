import type { marketingCalls } from '../../src/api/marketing';
import type { Answers } from '../api';

export const marketingAnswers: Answers<typeof marketingCalls> = {
  // Freight coupons wait for a freight that isn't known here.
  'marketing/couponcompany/getavailablecoupon': ({ orderList, couponType }, { coupons }, { user }) => {
    const sum = orderList.reduce((total, { sumPrice }) => total + Number(sumPrice), 0);
    const mine = coupons.filter((coupon) => coupon.userId === user.userId);
    const isUsable = (coupon: (typeof mine)[number]) =>
      coupon.state === '1' &&
      (!couponType || coupon.couponType === couponType) &&
      (coupon.couponType === 4 || Number(coupon.fullReduction) <= sum);
    return {
      usableList: mine.filter(isUsable),
      unavailableList: mine.filter((coupon) => !isUsable(coupon)),
    };
  },
  'marketing/couponcompany/getcouponnumberbyuserid': (_, { coupons }, { user }) => ({
    couponNum: coupons.filter(({ userId, state }) => userId === user.userId && state === '1').length,
  }),
};
