/*
 * Checks how cart items are grouped by seller, how the marked ones become a coupon query and an
 * order, and when ordering is refused. The first three tests share one set of groups, so none of
 * them may alter it.
 */
import { couponQuery } from '../../shared/ordering/coupon-query';
import { bySeller, markedGoods, orderRefusal } from './cart-order';
import type { TruckItemView } from './truck-item-view';

/**
 * By default a marked item that can be ordered: 2 pieces at 10 with a minimum of 2. Each case
 * overrides only what it is about.
 */
const item = (itemId: string, seller: string, more: Partial<TruckItemView> = {}) =>
  ({
    itemId,
    goodsCompanyId: seller,
    goodsCompanyName: `${seller}服饰`,
    isChecked: true,
    numberLow: 2,
    productTotalNum: 2,
    listPrice: 10,
    subtotal: 20,
    truckGoodsList: [{ productStandard: '{}', goodsAmount: 2 }],
    specificationJson: '[]',
    ...more,
  }) as TruckItemView;

const unmarked = { isChecked: false };
/**
 * The third item belongs to the first seller but comes after another seller's and under a
 * different company name, so only grouping by the id brings the two together.
 */
const groups = bySeller([
  item('1', '甲'),
  item('2', '乙', unmarked),
  item('3', '甲', { ...unmarked, goodsCompanyName: '甲女装' }),
  item('4', '丙'),
]);

// The first seller counts as unmarked because one of the two items is; the third has a single
// marked item and counts as marked.
it('brings the items of a seller together, also from later pages', () => {
  const shown = groups.map(({ goodsCompanyId, truckItemList, isChecked }) => [
    goodsCompanyId,
    truckItemList.map(({ itemId }) => itemId).join(),
    isChecked,
  ]);
  expect(shown).toEqual([
    ['甲', '1,3', false],
    ['乙', '2', false],
    ['丙', '4', true],
  ]);
});

// A seller without marked items keeps an entry, with no company and a sum of 0. The first seller's
// sum is 20 because only item 1 is marked.
it('asks for coupons with an entry for each seller', () => {
  const productType = 0;
  expect(couponQuery(markedGoods(groups))).toEqual([
    { companyId: '甲', productType, sumPrice: 20, productList: [{ itemId: '1', totalCost: 20 }] },
    { companyId: '', productType, sumPrice: 0, productList: [] },
    { companyId: '丙', productType, sumPrice: 20, productList: [{ itemId: '4', totalCost: 20 }] },
  ]);
});

it('orders what is marked, and leaves the cart as it is', () => {
  const order = markedGoods(groups);
  expect(order.map(({ goodsCompanyId, truckItemList }) => [goodsCompanyId, truckItemList.length])).toEqual([
    ['甲', 1],
    ['乙', 0],
    ['丙', 1],
  ]);
  const [ordered] = order[0].truckItemList;
  expect(ordered).toMatchObject({
    price: 10,
    sumAmount: 2,
    sumPrice: 20,
    numberLow: 2,
    truckGoodsList: [{ isChecked: true }],
  });
  expect(ordered).not.toHaveProperty('specificationJson');
  // The specification was dropped from the ordered item alone, which shows that the order is made
  // of copies.
  expect(groups[0].truckItemList[0]).toHaveProperty('specificationJson');
});

/**
 * Short stock leads to a refusal under price mode 5 but not under 2.
 */
const short = { truckGoodsList: [{ productStandard: '{}', goodsAmount: 2, outOfStock: true }] };
// One unfit item among good ones is enough for a refusal: in the second case 1 piece falls short
// of the minimum of 2.
it.each<[refusal: string, items: Partial<TruckItemView>[]]>([
  ['您还没有选择任何商品!', []],
  ['当前订单列表中有商品没有达到起订数!', [{}, { productTotalNum: 1 }]],
  ['当前订单列表中有商品订购量超过了库存量，请修改后再下单!', [{}, { priceMode: '5', ...short }]],
  ['', [{ priceMode: 2, ...short }]],
])('answers "%s" to %j', (refusal, items) =>
  expect(orderRefusal(items.map((more) => item('1', '甲', more)))).toBe(refusal),
);
