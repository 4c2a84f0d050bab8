import type { Coupon, CouponOffer } from '../../../api/marketing';
import { parseDate } from '../../shared/text/dates';

/** A kind of coupon, and how many of it the user holds. */
export interface Offer extends CouponOffer {
  pickNumber: number;
}

/** What can still be taken, as the platform sorts it. */
export const offersFor = (offers: CouponOffer[], held: Coupon[], now = new Date()): Offer[] =>
  offers
    .filter(({ endBuyTime }) => (parseDate(endBuyTime) ?? now) > now)
    .map((offer) => ({
      ...offer,
      pickNumber: held.filter(({ couponId }) => couponId === offer.couponId).length,
    }));

/** The user may hold no more of them. */
export const isFull = ({ buyTimes, pickNumber }: Offer): boolean => buyTimes > 0 && pickNumber >= buyTimes;

/** What stands on the button of an offer; without `pick` it does nothing. */
export function buttonOf(offer: Offer): { text: string; pick: boolean } {
  const pick = offer.surplusQuantity > 0 && !isFull(offer);
  if (isFull(offer)) return { text: '已抢到', pick };
  return { text: !pick ? '已领光' : offer.pickNumber ? '继续领取' : '未领取', pick };
}
