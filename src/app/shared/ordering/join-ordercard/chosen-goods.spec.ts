/*
 * Tests `ChosenGoods` on plain signals, without a component: `choose` wraps a prepared offer and
 * the rows of a cart, then sets counts by position. The tests read back what is derived from these
 * counts, such as pieces, rows, tiers and sums, and some replace the record to see which counts
 * survive. The last group gives each combination its own price by a tree in `extJson`, and walks
 * through it with `PricePath`.
 */
import { signal } from '@angular/core';
import type { TruckGoods } from '../../../../api/order';
import type { SpotItem } from '../../../../api/product';
import { prepared } from '../../goods/prepared-item';
import { ChosenGoods } from './chosen-goods';
import { stepped } from './counts';
import { PricePath } from './price-path';

const tiers = [
  { numberLow: 5, numberUp: 49, priceValue: 19.9 },
  { numberLow: 50, numberUp: 99, priceValue: 17.35 },
];

/**
 * The grid runs 红 M, 红 L, 蓝 M, 蓝 L, which is the order of the counts in the tests. Only 红 M has a
 * stock entry, so it alone is capped, at 3.
 */
const offer = (more: Partial<SpotItem> = {}): SpotItem => ({
  itemId: 'i1',
  productId: 'p1',
  briefPath: 'a.jpg',
  productName: 'T恤',
  priceMode: 3,
  showPrice: 25,
  priceList: tiers,
  itemStandard: '{"颜色":["红","蓝"],"尺码":["M","L"]}',
  inventoryList: [{ productStandard: '红  M', inventoryAmount: '3' }],
  ...more,
});

/**
 * The compact form with the colour first is the key of `byStandard`, so the order of the two names
 * matters.
 */
const spec = (颜色: string, 尺码: string) => JSON.stringify({ 颜色, 尺码 });

/** An item with chosen pieces, a number for each combination in the order of the grid. */
function choose(item: SpotItem, counts: number[] = [], { inCart = [] as TruckGoods[] } = {}) {
  const record = signal(prepared(item));
  const chosen = new ChosenGoods(record, signal(inCart));
  const combinations = [...chosen.byStandard().values()];
  // A 0 is set too: that combination counts as touched and stays in `rows`, but not in `ordered`.
  counts.forEach((count, index) => chosen.set(combinations[index], count));
  return { chosen, combinations, record };
}

it('counts up to the stock, and down to nothing', () => {
  const { chosen, combinations } = choose(offer());
  const [redM, redL] = combinations;
  const tap = (step: 'add' | 'reduce', times = 1) => {
    for (let tapped = 0; tapped < times; tapped++) chosen.set(redM, stepped(chosen.count(redM), step));
    return chosen.count(redM);
  };
  // The taps build on each other from left to right: reducing an empty count leaves it empty, and
  // five taps up stop at the stock of 3.
  expect([tap('reduce'), tap('add', 5), chosen.orderSumAmount()]).toEqual(['', 3, 3]);
  expect([tap('reduce', 5), tap('reduce')]).toEqual([0, 0]);

  chosen.set(redL, 400);
  chosen.set(combinations[2], 7);
  expect([chosen.pieces().get('红'), chosen.pieces().get('蓝'), chosen.orderSumAmount()]).toEqual([400, 7, 407]);
  chosen.set(redL, '');
  // 红 M is at 0 and 红 L is empty, and a value without pieces has no entry rather than a 0.
  expect(chosen.pieces().get('红')).toBeUndefined();
  expect(chosen.ordered()).toEqual([{ productStandard: spec('蓝', 'M'), goodsAmount: 7 }]);
});

// The tier goes by the sum over all combinations: 3 + 30 + 18 = 51 reaches the second one, 51 ×
// 17.35 = 884.85. In the group sale the 40 pieces already ordered lift 10 chosen ones to 50, but
// only the 10 are paid for: 173.5.
it.each<[what: string, item: Partial<SpotItem>, counts: number[], price: number, sum: number]>([
  ['a batch begins with its first tier', {}, [], 19.9, 0],
  ['less than the first tier costs what lists show', {}, [0, 4], 25, 100],
  ['all combinations count for the tier', {}, [3, 30, 18], 17.35, 884.85],
  ['what others ordered counts too', { priceMode: 2, firstPayAmount: 40 }, [1, 9], 17.35, 173.5],
  ['a group sale has a tier before anything is chosen', { priceMode: 2, firstPayAmount: 40 }, [], 19.9, 0],
  ['a flash sale has its own price', { priceMode: 7, finalPrice: 9.95, priceList: [] }, [0, 3], 9.95, 29.85],
  ['a flash sale may have tiers', { priceMode: 7, finalPrice: 9.95 }, [0, 5], 19.9, 99.5],
])('prices: %s', (_, item, counts, price, sum) => {
  const { chosen } = choose(offer(item), counts);
  expect([chosen.price(), chosen.sumPrice()]).toEqual([price, sum]);
});

it('keeps what is chosen when the item comes anew, as far as it is there, and drops it for another one', () => {
  const { chosen, record } = choose(offer(), [2, 5]);
  const priceList = [{ numberLow: 1, numberUp: 99, priceValue: 10 }];
  record.set(prepared(offer({ priceList })));
  expect([chosen.orderSumAmount(), chosen.sumPrice()]).toEqual([7, 70]);
  // The stock of 红 M is gone, and its 2 pieces with it; the 5 of 红 L remain, at 10 each.
  record.set(prepared(offer({ priceList, inventoryList: [{ productStandard: '红  M', inventoryAmount: 0 }] })));
  expect([chosen.orderSumAmount(), chosen.sumPrice()]).toEqual([5, 50]);
  record.set(prepared(offer({ itemId: 'i2' })));
  expect(chosen.orderSumAmount()).toBe(0);
});

it('begins with what lies in the cart, as far as it is in stock and still sold', () => {
  const inCart = [
    { productStandard: '{ "颜色": "红", "尺码": "M" }', goodsAmount: 8 },
    { productStandard: spec('蓝', 'L'), goodsAmount: 2 },
    { productStandard: spec('紫', 'L'), goodsAmount: 9 },
  ];
  // The 8 of 红 M shrink to the stock of 3, the 2 of 蓝 L stay, and 紫 isn't in the grid and is left
  // out. The spaces in the first row don't hinder the match.
  const { chosen } = choose(offer(), [], { inCart });
  expect(chosen.rows().map(({ goodsAmount }) => goodsAmount)).toEqual([3, 2]);
});

describe('with a price for each combination', () => {
  const leaf = (name: string, price: number, isShow = true) => ({ name, specifications: '尺码', isShow, price });
  const node = (name: string, children: object[]) => ({ name, specifications: '颜色', isShow: true, children });
  // Three combinations remain, in this order: 红 M, 红 L, 蓝 M. The hidden 红 S is skipped, and 紫 goes
  // altogether because nothing below it is shown.
  const tree = [
    node('红', [leaf('S', 9, false), leaf('M', 10.1), leaf('L', 11.2)]),
    node('蓝', [leaf('M', 12.3)]),
    node('紫', [leaf('M', 1, false)]),
  ];
  const priced = (more: Partial<SpotItem> = {}) =>
    offer({ priceMode: '8', extJson: JSON.stringify({ price: { allStandardPrice: tree } }), ...more });

  it('leads to the first combination that is offered, and on each tap to the first one below', () => {
    const { chosen } = choose(priced(), [0, 2, 4]);
    const path = new PricePath(chosen);
    const shown = () => [
      path.combination()?.productStandard,
      ...path
        .specificationPriceList()
        .map(({ specifications, list }) => [specifications, ...list.map(({ name, choicedNum }) => name + choicedNum)]),
    ];
    expect(shown()).toEqual([spec('红', 'M'), ['颜色', '红2', '蓝4'], ['尺码', 'M0', 'L2']]);
    // The arguments are the level and the position in it: here the second size, 红 L. A tap on the
    // colour level then starts again at the first size below 蓝.
    path.specificationsItemClick(1, 1);
    expect(path.combination()?.price).toBe(11.2);
    path.specificationsItemClick(0, 1);
    expect(shown()).toEqual([spec('蓝', 'M'), ['颜色', '红2', '蓝4'], ['尺码', 'M4']]);
  });

  it('adds up the combinations, those in the cart at the price that they have there', () => {
    const inCart = [{ productStandard: spec('蓝', 'M'), goodsAmount: 1, price: '12' }];
    const { chosen } = choose(priced(), [3, 1], { inCart });
    // 3 × 10.1 + 1 × 11.2 + 1 × 12 = 53.5. The last piece comes from the cart and costs 12 there,
    // not the 12.3 of the tree; setting the other two counts leaves it in place.
    expect(chosen.sumPrice()).toBe(53.5);
    expect(chosen.ordered()[0]).toEqual({ productStandard: spec('红', 'M'), goodsAmount: 3, price: 10.1 });
  });

  it('is limited by the stock only where the seller wants it', () => {
    const inventoryList = [{ productStandard: '红  M', inventoryAmount: 2 }];
    const most = (inventoryLimit: number) =>
      choose(priced({ inventoryList, inventoryLimit }), [9, 9]).chosen.orderSumAmount();
    // Only a limit of 2 caps 红 M, at 2 pieces; 红 L has no stock entry and keeps its 9, which makes
    // 11.
    expect([most(1), most(2)]).toEqual([18, 11]);
  });

  // Empty text, a JSON null, broken JSON and a price without a tree all end in an empty tree
  // instead of an exception.
  it.each(['', 'null', '{', '{"price":{}}'])('has nothing to choose with the details %j', (extJson) => {
    const { chosen } = choose(priced({ extJson }));
    expect([new PricePath(chosen).combination(), chosen.sumPrice()]).toEqual([undefined, 0]);
  });
});
