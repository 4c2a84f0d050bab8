/*
 * Checks the arithmetic of amountsOf: each case changes a few fields of one basic order and names
 * the freight, coupons, deduction and total that must follow.
 */
import { FreightOption } from '../../../api/order';
import { amountsOf, type Costs } from './order-amounts';

const { SELLER_SHIPS, SELF_PICKUP, FREIGHT_COLLECT } = FreightOption;

/** Goods for 800 yuan from two sellers, with a coupon for the goods and one for the freight. */
const order: Costs = {
  tempTotalPrice: 800,
  sendfee: { a: 12, b: 8.5 },
  freightOption: SELLER_SHIPS,
  couponAmount: 20,
  freightCouponAmount: 8,
  balance: 0,
  isBalanceDeduction: true,
};

// The basic order comes to 800 + 20.5 - 28 = 792.5. Without freight its coupon of 8 lapses too,
// which leaves 800 - 20 = 780. Coupons of 908 exceed the 820.5 to be paid, so nothing is due and
// the balance of 5 stays untouched. In the last case 59.7 + 20.5 - 8 has to give exactly 72.2.
it.each<[what: string, costs: Partial<Costs>, freight: number, coupons: number, deduction: number, total: number]>([
  ['goods, freight and coupons', {}, 20.5, 28, 0, 792.5],
  ['no freight where the buyer collects, and no coupon for it', { freightOption: SELF_PICKUP }, 0, 20, 0, 780],
  ['no freight where it is paid on delivery', { freightOption: FREIGHT_COLLECT }, 0, 20, 0, 780],
  ['a free delivery', { sendfee: {} }, 0, 20, 0, 780],
  ['a balance that pays a part, to the cent', { balance: 619.7, freightOption: SELF_PICKUP }, 0, 20, 619.7, 160.3],
  ['a balance that the buyer keeps', { balance: 100, isBalanceDeduction: false }, 20.5, 28, 0, 792.5],
  ['a balance that pays all', { balance: 5000 }, 20.5, 28, 792.5, 0],
  ['coupons that are worth more than the order', { couponAmount: 900, balance: 5 }, 20.5, 908, 0, 0],
  ['prices that computers add up to crumbs', { tempTotalPrice: 3 * 19.9, couponAmount: 0 }, 20.5, 8, 0, 72.2],
])('counts %s', (_, costs, freightAmount, totalCouponAmount, deductionAmount, totalPrice) =>
  expect(amountsOf({ ...order, ...costs })).toMatchObject({
    freightAmount,
    totalCouponAmount,
    deductionAmount,
    totalPrice,
  }),
);
