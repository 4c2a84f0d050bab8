/*
 * Checks that the amounts are summed, strings too, and that 105 pieces become '99+'.
 */
import { cartBadge } from './cart-count';

/**
 * The empty second item has no goods list.
 */
const cart = (...amounts: (number | string)[]) =>
  amounts.map((goodsAmount) => ({ truckItemList: [{ truckGoodsList: [{ goodsAmount }] }, {}] }));

it.each([
  [[], 0],
  [[30, '40', 29], 99],
  [[30, 40, 35], '99+'],
])('a cart of %j pieces shows %s', (amounts, badge) => {
  expect(cartBadge(cart(...amounts))).toBe(badge);
});
