/*
 * Checks when a coupon is refused beside those already chosen, and what the chosen ones take off.
 * Each row of the table gives the wanted coupon, the chosen ones, the costs of goods and freight,
 * and the expected refusal, which is undefined where the coupon may be chosen.
 */
import type { Coupon } from '../../../api/marketing';
import { amountsOf, refusalOf } from './coupon-choice';

/**
 * Type 1 is taken off the goods and 4 off the freight; isCommon is 2 for a coupon that can be
 * combined.
 */
const coupon = (type: 1 | 4, isCommon: 1 | 2, fullReduction: number, couponAmount: number): Coupon =>
  ({ couponType: type, isCommon, fullReduction, couponAmount }) as Coupon;

const alone = '该现金券不能跟其他现金券同时使用!';
const other = '您已选择的现金券不能跟这张现金券同时使用，请取消后再重新选择!';

// The thresholds of coupons of one type add up: 50 beside 100 needs 150, more than the goods for
// 120, while 20 beside 100 needs exactly 120 and passes.
it.each<[string, Coupon, Coupon[], [sumPrice: number, freightPrice: number], string | undefined]>([
  ['off the freight without any', coupon(4, 2, 0, 5), [], [120, 0], '运费为0，该现金券不能使用!'],
  ['off the goods without freight', coupon(1, 2, 100, 5), [], [120, 0], undefined],
  ['exclusive beside another', coupon(1, 1, 10, 5), [coupon(1, 2, 10, 5)], [120, 6], alone],
  ['combinable beside an exclusive one', coupon(1, 2, 10, 5), [coupon(1, 1, 10, 5)], [120, 6], other],
  ['exclusive beside one of the other type', coupon(4, 1, 0, 8), [coupon(1, 1, 10, 5)], [120, 6], undefined],
  ['above the goods together', coupon(1, 2, 50, 5), [coupon(1, 2, 100, 5)], [120, 6], '订单金额需满足≥150元才能使用!'],
  ['above the freight', coupon(4, 1, 8.5, 5), [], [120, 8.4], '运费金额需满足≥8.5元才能使用!'],
  ['just as much as the goods', coupon(1, 2, 20, 5), [coupon(1, 2, 100, 5)], [120, 6], undefined],
])('a coupon %s', (_, wanted, chosen, [sumPrice, freightPrice], refusal) => {
  expect(refusalOf(wanted, chosen, { sumPrice, freightPrice })).toBe(refusal);
});

it('takes off no more than there is, to the cent', () => {
  const chosen = [coupon(1, 2, 0, 0.1), coupon(1, 2, 0, 0.2), coupon(4, 2, 0, 10)];
  // Unrounded, 0.1 + 0.2 would be 0.30000000000000004 and fail here. The freight coupon of 10 is
  // cut to the 6.4 that there is.
  expect(amountsOf(chosen, { sumPrice: 120, freightPrice: 6.4 })).toEqual({
    couponAmount: 0.3,
    freightCouponAmount: 6.4,
    selectPrice: 6.7,
  });
  // Now the goods are the limit: 0.3 is cut to 0.25, and the 10 fits into the freight.
  expect(amountsOf(chosen, { sumPrice: 0.25, freightPrice: 20 }).selectPrice).toBe(10.25);
});
