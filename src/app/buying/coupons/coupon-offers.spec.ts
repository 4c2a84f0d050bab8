/*
 * Checks the button's text and whether it works, and which offers are listed with what count.
 */
import type { Coupon, CouponOffer } from '../../../api/marketing';
import { buttonOf, type Offer, offersFor } from './coupon-offers';

// A buyTimes of 0 sets no limit, so 7 held still allow another. A reached limit goes before an
// empty stock: 1 of 1 with 0 left reads 已抢到.
it.each([
  [0, 0, 5, '未领取'],
  [1, 0, 5, '未领取'],
  [1, 1, 5, '已抢到'],
  [1, 1, 0, '已抢到'],
  [2, 1, 5, '继续领取'],
  [2, 1, 0, '已领光'],
  [0, 7, 5, '继续领取'],
  [0, 7, 0, '已领光'],
  [3, 0, 0, '已领光'],
])('of %i allowed with %i held and %i left: %s', (buyTimes, pickNumber, surplusQuantity, text) => {
  const { pick, ...button } = buttonOf({ buyTimes, pickNumber, surplusQuantity } as Offer);
  expect(button.text).toBe(text);
  expect(pick).toBe(text.endsWith('领取'));
});

it('lists what can still be taken, and counts all that the user ever had', () => {
  const offer = (couponId: string, endBuyTime?: string) => ({ couponId, endBuyTime }) as CouponOffer;
  const held = ['a', 'b', 'a'].map((couponId) => ({ couponId }) as Coupon);
  const offers = [offer('a', '2027-03-01 10:00:01'), offer('b', '2027-03-01 10:00:00'), offer('c')];
  // Offer b ends exactly now and c names no end, so both drop out; a has one second left and is
  // held twice.
  expect(offersFor(offers, held, new Date(2027, 2, 1, 10))).toEqual([{ ...offers[0], pickNumber: 2 }]);
});
