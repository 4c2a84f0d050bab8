import { type Coupon, CouponType } from '../../../api/marketing';
import { wholeCents } from '../../shared/text/numbers';

/** What coupons are taken off: the goods, and the freight. */
interface CouponBases {
  sumPrice: number;
  freightPrice: number;
}

/** All others are taken off the freight. */
export const isCashCoupon = ({ couponType }: Pick<Coupon, 'couponType'>): boolean =>
  Number(couponType) === CouponType.CASH_COUPON;
const isCombinable = ({ isCommon }: Coupon) => Number(isCommon) === 2;

const sumOf = (coupons: Coupon[], field: 'couponAmount' | 'fullReduction') =>
  wholeCents(coupons.reduce((sum, coupon) => sum + Number(coupon[field]), 0));

/** What speaks against choosing this coupon beside those that are chosen, if anything does. */
export function refusalOf(coupon: Coupon, chosen: Coupon[], bases: CouponBases): string | undefined {
  const isCash = isCashCoupon(coupon);
  const alike = chosen.filter((other) => isCashCoupon(other) === isCash);
  if (!isCash && !bases.freightPrice) return '运费为0，该现金券不能使用!';
  if (!isCombinable(coupon) && alike.length) return '该现金券不能跟其他现金券同时使用!';
  if (!alike.every(isCombinable)) return '您已选择的现金券不能跟这张现金券同时使用，请取消后再重新选择!';
  const least = sumOf([...alike, coupon], 'fullReduction');
  const isReached = least <= (isCash ? bases.sumPrice : bases.freightPrice);
  return isReached ? undefined : `${isCash ? '订单' : '运费'}金额需满足≥${least}元才能使用!`;
}

/** What the chosen coupons take off: never more than there is. */
export function amountsOf(
  chosen: Coupon[],
  { sumPrice, freightPrice }: CouponBases,
): Record<'couponAmount' | 'freightCouponAmount' | 'selectPrice', number> {
  const ofType = (isCash: boolean) =>
    sumOf(
      chosen.filter((coupon) => isCashCoupon(coupon) === isCash),
      'couponAmount',
    );
  const couponAmount = Math.min(ofType(true), sumPrice);
  const freightCouponAmount = Math.min(ofType(false), freightPrice);
  return { couponAmount, freightCouponAmount, selectPrice: wholeCents(couponAmount + freightCouponAmount) };
}
