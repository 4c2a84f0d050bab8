/*
 * Checks the two ways in which the goods of an old order are taken up again: as additions to the
 * cart, and as a new order at the present offers. Both tests share one order, whose item "a" has
 * two rows with "b" between them, so grouping has to reach across neighbours.
 */
import type { SpotItem } from '../../../api/product';
import { additionsOf, orderAgain } from './order-again';
import type { ShownOrder } from './shown-order';

const row = (itemId: string, goodsAmount: number, more = {}) => ({
  itemId,
  itemName: '衬衫',
  goodsAmount,
  itemPrice: 10,
  sumPrice: goodsAmount * 10,
  priceMode: 3,
  productStandard: '{"颜色":"红","尺码":"M"}',
  productInfo: { goodsClass: { 男装: { 上装: ['男', '衬衫'] } } },
  ...more,
});
const order = {
  userId: 'u1',
  sellCompanyId: 'c1',
  sellCompanyName: '锦衣坊',
  orderRowList: [row('a', 2), row('b', 5, { priceMode: 8 }), row('a', 1)],
} as unknown as ShownOrder;
const offer = (itemId: string, more: Partial<SpotItem> = {}) =>
  ({ itemId, companyId: 'c1', priceMode: 3, showPrice: 12, ...more }) as SpotItem;

it('puts the goods back into the cart, an item at a time', () => {
  const additions = additionsOf(order, { userId: 'u1', companyId: '' });
  expect(additions.map(({ itemId, truckGoodsList }) => [itemId, truckGoodsList.length])).toEqual([
    ['a', 2],
    ['b', 1],
  ]);
  // Only "b", with price mode 8, carries the price of its row. "a" has mode 3 and sends none.
  expect(additions.map(({ truckGoodsList }) => truckGoodsList[0].price)).toEqual([undefined, 10]);
  // The class comes from the innermost list: its first entry "男" is turned into "男装".
  expect(additions[0]).toMatchObject({ goodsClass: '男装', itemCompanyId: 'c1' });
});

it('orders again what is still on offer, at what it costs now', () => {
  // The stock's price of 15 has to win over the 10 in the row of "b": 5 × 15 = 75.
  const inventoryList = [{ productStandard: '红  M', inventoryAmount: 7, price: 15 }];
  const offers = [offer('a'), offer('b', { priceMode: 8, inventoryList })];
  // "b" has no offer here and drops out. The two rows of "a" add up to 2 + 1 = 3 pieces, at 12
  // each 36.
  expect(orderAgain(order, offers.slice(0, 1), '')).toMatchObject({
    goodsCompanyId: 'c1',
    truckItemList: [{ itemId: 'a', price: 12, sumAmount: 3, sumPrice: 36 }],
  });
  expect(orderAgain(order, offers, '').truckItemList[1]).toMatchObject({
    sumPrice: 75,
    truckGoodsList: [{ price: 15 }],
  });
});
