/*
 * Pins down what a goods card says on the different pages: price, count, stamp and name. Tables of
 * cases each change a few fields of one common row and name the page, since the same row reads
 * differently from page to page. The last group checks how a reply is reduced to such a row.
 */
import type { ListedItem } from '../../../api/product';
import { type GoodsCardPlace, goodsCardText } from './goods-card-text';
import { type ListingRow, toListingRow } from './listing-row';

/**
 * `more` is spread last, so a case can replace a default or take it away with undefined.
 */
const row = (more: Partial<ListingRow>): ListingRow => ({
  itemId: 'i1',
  productId: 'p1',
  briefPath: 'coat.jpg',
  productName: '双面呢短外套',
  priceMode: 3,
  showPrice: 1234.5,
  minAmount: 10,
  ...more,
});

describe('the price', () => {
  // The mode comes as 7 and as '7', and both have to count as a flash sale. A final price of 89 in
  // mode 3 isn't shown, yet it keeps `priceHidden` false, unlike a row without one.
  it.each<[what: string, place: GoodsCardPlace, row: Partial<ListingRow>, price: string, hidden: boolean]>([
    ['of a flash sale is its final one', 'listing', { priceMode: '7', finalPrice: 89 }, '89.00', false],
    ['of another sale never is', 'search', { showPrice: null, finalPrice: 89 }, '', false],
    ['is hidden for visitors', 'search', { showPrice: null }, '', true],
    [
      'of a flash sale stands beside the hint',
      'subject',
      { priceMode: 7, showPrice: null, finalPrice: 89 },
      '89.00',
      true,
    ],
    [
      'of a flash sale stands alone elsewhere',
      'scan',
      { priceMode: 7, showPrice: null, finalPrice: 89 },
      '89.00',
      false,
    ],
    ['of a flash sale may be missing', 'storefront', { priceMode: 7 }, '', false],
    ['is grouped by thousands', 'subject', {}, '1,234.50', false],
  ])('%s (%s)', (_, place, more, price, priceHidden) =>
    expect(goodsCardText(row(more), place)).toMatchObject({ price, priceHidden }),
  );
});

// 12000 is shortened to 1.2万 on "listing" but written out on "search", and 0 gives no text. On
// "scan" the `scanNum` of 50 is passed over: mode 6 counts `firstPayAmount`, mode 3 shows nothing.
it.each<[place: GoodsCardPlace, row: Partial<ListingRow>, count: string]>([
  ['subject', { scanNum: 5 }, ''],
  ['listing', { scanNum: 12000 }, '已售1.2万'],
  ['search', { scanNum: 12000 }, '已售12000'],
  ['search', { scanNum: 0 }, ''],
  ['scan', { scanNum: 50, priceMode: '6', firstPayAmount: 3 }, '已团3件'],
  ['scan', { scanNum: 50, priceMode: 3, firstPayAmount: 3 }, ''],
  ['picker', { priceMode: 3, firstPayAmount: 3 }, '已售3'],
])('counts on the page "%s" for %j: "%s"', (place, more, count) =>
  expect(goodsCardText(row(more), place).count).toBe(count),
);

/**
 * Ended, with a minimum of 60 below the aim of 100. The minimum decides: 59 reads 已结束, 60 reads
 * 已抢光. Without it, 60 reads 已结束 again.
 */
const team = { priceMode: 6, isEnd: true, aimedNumber: 100, minAimedNumber: 60 };
// Being sold out gives a stamp with an `inventoryLimit` of 2 but not of 1, and the text 'false'
// doesn't count as ended.
it.each<[place: GoodsCardPlace, row: Partial<ListingRow>, stamp: string]>([
  ['listing', { isSaleOut: true, inventoryLimit: 2 }, '已抢光'],
  ['listing', { isSaleOut: true, inventoryLimit: 1 }, ''],
  ['listing', { isEnd: true }, '已抢光'],
  ['listing', { isEnd: 'false' }, ''],
  ['listing', { ...team, firstPayAmount: 59 }, '已结束'],
  ['listing', { ...team, firstPayAmount: 60 }, '已抢光'],
  ['listing', { ...team, minAimedNumber: undefined, firstPayAmount: 60 }, '已结束'],
  ['storefront', { isSaleOut: true, inventoryLimit: 2 }, '已抢光'],
  ['search', { isEnd: true }, ''],
  ['subject', { isSaleOut: true, inventoryLimit: 2 }, ''],
])('stamps on the page "%s" for %j: "%s"', (place, more, stamp) =>
  expect(goodsCardText(row(more), place).stamp).toBe(stamp),
);

// The name has 24 characters, so two are cut off; one of exactly 22 stays whole, without the
// ellipsis.
it('marks where a name was cut off', () => {
  const name = '春夏新款'.repeat(6);
  expect(goodsCardText(row({ productName: name }), 'listing').name).toBe(`${name.slice(0, 22)}…`);
  expect(goodsCardText(row({ productName: name.slice(0, 22) }), 'listing').name).toBe(name.slice(0, 22));
});

describe('what stays of an item', () => {
  const reply = (more: Partial<ListedItem>): ListedItem => ({ ...row({}), ...more });

  // A missing or empty list counts as sold out, but not as spot goods. Amounts may be texts, so
  // '0' is nothing left, and a single entry of 3 is enough to be in stock.
  it.each([
    [undefined, true, false],
    [[], true, false],
    [[{ inventoryAmount: 0 }, { inventoryAmount: '0' }], true, true],
    [[{ inventoryAmount: 0 }, { inventoryAmount: 3 }], false, true],
  ])('tells from the stock %j whether anything is left', (inventoryList, isSaleOut, isSpotGoods) =>
    expect(toListingRow(reply({ inventoryList }))).toMatchObject({ isSaleOut, isSpotGoods }),
  );

  // `b.MOV` is a video as well, so the replacement has to be the first picture, not simply the
  // first path.
  it('shows a picture in place of a video, and drops what no list uses', () => {
    const kept = toListingRow(reply({ briefPath: 'a.MOV', finePaths: 'b.MOV,c.jpg', inventoryList: [] }));
    expect(kept.briefPath).toBe('c.jpg');
    expect(kept).not.toHaveProperty('finePaths');
    expect(kept).not.toHaveProperty('inventoryList');
  });
});
