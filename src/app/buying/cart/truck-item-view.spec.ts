/*
 * Checks how a cart item is counted on sale and off, from one row of three pieces at 32 each.
 */
import type { TruckItem } from '../../../api/order';
import { isEnough, toTruckItemView } from './truck-item-view';

const item = {
  priceMode: 3,
  showPrice: 32,
  minAmount: 4,
  truckGoodsList: [{ productStandard: '{}', goodsAmount: 3 }],
} as TruckItem;

it('counts nothing of what is no longer on sale', () => {
  expect(toTruckItemView(item)).toMatchObject({ productTotalNum: 3, listPrice: 32, subtotal: 96 });
  const gone = toTruckItemView({ ...item, offShelves: 'true' });
  expect(gone).toMatchObject({ productTotalNum: 0, subtotal: 0, truckGoodsList: item.truckGoodsList });
});

it('knows whether the smallest order is reached', () => {
  // With three pieces in the cart, a smallest order of 4 isn't reached, but one of exactly 3 is.
  expect([4, 3].map((minAmount) => isEnough(toTruckItemView({ ...item, minAmount })))).toEqual([false, true]);
});
