/*
 * Runs couponAutoPick over a table of cases, each with a total, a coupon type and a list of
 * coupons. The expected choice stands as indexes into that list, which the test body turns into
 * ids.
 */
import { type Coupon, CouponType } from '../../../api/marketing';
import { couponAutoPick } from './coupon-auto-pick';

/** `from` yuan on it takes `saves` off. */
const coupon = (from: number, saves: number, more: Partial<Coupon> = {}): Coupon => ({
  userCouponId: `${from}-${saves}`,
  couponType: 1,
  fullReduction: from,
  couponAmount: saves,
  isCommon: 1,
  ...more,
});
/**
 * A string where the helper has a number: the function converts both, and only 2 lets a coupon
 * stack.
 */
const common = { isCommon: '2' };
const freight = { couponType: '4' };
const { CASH_COUPON, FREIGHT_COUPON } = CouponType;

// In the stack case the two coupons from 100 need 200 and save 25, more than the single 20; the
// one from 150 would raise the need to 350, above 300, and is passed over. On a tie the single one
// stays, as a stack must save strictly more.
it.each<[what: string, total: number, type: CouponType, usable: Coupon[], chosen: number[], saved: number]>([
  ['none', 300, CASH_COUPON, [coupon(301, 50), coupon(0, 9, freight)], [], 0],
  ['the first of the best', 300, CASH_COUPON, [coupon(100, 10), coupon(200, 20), coupon(100, 20)], [1], 20],
  [
    'a stack that saves more',
    300,
    CASH_COUPON,
    [coupon(200, 20), coupon(100, 10, common), coupon(100, 15, common), coupon(150, 20, common)],
    [1, 2],
    25,
  ],
  [
    'the single one that saves as much as the stack',
    300,
    CASH_COUPON,
    [coupon(200, 25), coupon(100, 10, common), coupon(100, 15, common)],
    [0],
    25,
  ],
  ['by whole cents', 0.3, CASH_COUPON, [coupon(0.1, 0.1, common), coupon(0.2, 0.2, common)], [0, 1], 0.3],
  ['no more than the total', 100, CASH_COUPON, [coupon(0, 60, common), coupon(0, 60, common)], [0, 1], 100],
  [
    'freight coupons until the freight is paid',
    20,
    FREIGHT_COUPON,
    [coupon(5, 8, { ...common, ...freight }), coupon(10, 15, { ...common, ...freight }), coupon(10, 15, freight)],
    [0, 1],
    20,
  ],
  [
    'one freight coupon that pays it all',
    20,
    FREIGHT_COUPON,
    [coupon(0, 30, { ...common, ...freight }), coupon(0, 5, { ...common, ...freight })],
    [0],
    20,
  ],
])('chooses %s', (_, total, couponType, usable, chosen, couponPrice) =>
  expect(couponAutoPick(usable, total, couponType)).toEqual({
    selectId: chosen.map((index) => usable[index].userCouponId),
    couponPrice,
  }),
);
