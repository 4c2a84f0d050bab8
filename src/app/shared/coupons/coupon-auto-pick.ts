import { type Coupon, CouponType } from '../../../api/marketing';
import { wholeCents } from '../text/numbers';

/** The coupons of an order, and what they save. */
export interface CouponChoice {
  /** Their `userCouponId`s. */
  selectId: string[];
  couponPrice: number;
}

export const noCoupon: CouponChoice = { selectId: [], couponPrice: 0 };

/**
 * Chooses what saves most on a total: the best single coupon, or a stack of those that go together, taken in the order
 * of the list. Freight coupons stop stacking as soon as the freight is paid.
 */
export function couponAutoPick(usableList: Coupon[], total: number, couponType = CouponType.CASH_COUPON): CouponChoice {
  const isFreight = couponType === CouponType.FREIGHT_COUPON;
  const eligible = usableList
    .map((coupon) => ({
      id: coupon.userCouponId,
      isCommon: Number(coupon.isCommon) === 2,
      type: Number(coupon.couponType),
      from: Number(coupon.fullReduction),
      saves: Number(coupon.couponAmount),
    }))
    .filter(({ type, from }) => type === couponType && from <= total && total > 0);

  let best = eligible.slice(0, 0);
  let saved = 0;
  for (const coupon of eligible) if (coupon.saves > saved) [best, saved] = [[coupon], coupon.saves];

  const stack = eligible.slice(0, 0);
  let [needed, stacked] = [0, 0];
  for (const coupon of eligible.filter(({ isCommon }) => isCommon)) {
    const hasRoom = isFreight ? stacked < total : stacked <= total;
    const needs = wholeCents(needed + coupon.from);
    if (stack.length && !(hasRoom && needs <= total)) continue;
    stacked = wholeCents(stacked + (isFreight && !stack.length ? Math.min(coupon.saves, total) : coupon.saves));
    needed = needs;
    stack.push(coupon);
  }
  if (stacked > saved) [best, saved] = [stack, stacked];

  return {
    selectId: best.map(({ id }) => id),
    couponPrice: Math.min(saved, total),
  };
}
