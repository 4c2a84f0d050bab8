/*
 * Checks the texts made from an item: delivery, price tiers, parameters, sharing and sale terms.
 * The cases spread their differences over one common item. Sharing is tested as a round trip, so
 * its texts and `readProduct` have to change together.
 */
import { prepared } from '../../shared/goods/prepared-item';
import { readProduct } from '../../shared/sharing/share-texts';
import { deliveryText } from '../../shared/goods/delivery-text';
import { parameters, sharing, tierText } from './item-texts';
import { saleTerms } from './sale-terms';

/**
 * In raw form, with specs as JSON text and paths joined by commas; `prepared` takes them apart.
 * The film stands first to prove that videos are left out of the shared pictures.
 */
const item = {
  itemId: 'i1',
  productId: 'p1',
  productName: '裙',
  briefPath: 'a.jpg',
  priceMode: 5,
  itemStandard: '{"颜色":["红","蓝"],"尺码":["M","L"]}',
  finePaths: 'film.mp4,a.jpg,b.jpg',
  introducePath: 'c.jpg',
  minAmount: 3,
  productUnit: '件',
};

// In mode 6 a small number means days after the group is complete, while 20270507 is read as a
// date. Without a value the text is empty.
it.each([
  [5, 3, '3天发货'],
  [5, '100', '100天发货'],
  [6, 7, '成团后7天发货'],
  [6, 20270507, '05月07日发货'],
  [5, null, ''],
])('in sale mode %i, a delivery of %j reads "%s"', (priceMode, sendCycle, text) =>
  expect(deliveryText({ priceMode, sendCycle: sendCycle! })).toBe(text),
);

// The first tier begins at 1, yet the text says 3: it comes from the item's `minAmount`.
it('tells for how many pieces each price holds', () => {
  const tier = (numberLow: number, numberUp: number) => ({ numberLow, numberUp, priceValue: 9 });
  const tiers = [tier(1, 49), tier(50, 99), tier(100, 999999999)];
  expect(tiers.map((one, index) => tierText(item, one, index))).toEqual(['3件起批', '50-99件', '100件以上']);
});

// Model 9 yields no label and so no row, and fields left undefined are missing too.
it('lists what is known of the goods, and nothing else', () => {
  const known = { ...item, sendCycle: 3, season: '2', model: 9, goodsClass: { 女装: { 裙装: ['连衣裙'] } } };
  expect(parameters(prepared(known))).toEqual([
    ['货期：', '3天发货'],
    ['节季', '夏季'],
    ['品类', '女装,裙装,连衣裙'],
  ]);
});

it.each([
  ['a flash sale at its own price', { priceMode: 7, showPrice: 118, finalPrice: 88 }, { price: 88, saleMode: '秒杀' }],
  ['spot goods', { showPrice: 118 }, { price: 118, saleMode: '现货' }],
  ['goods without a price', { priceMode: 3 }, { price: 0, saleMode: '' }],
])('shares %s so that posters can read it', (_, offer, product) => {
  // Without a price the round trip gives 0, while the message keeps a bare "￥".
  const { title, digest, pictures, detailMsg } = sharing(prepared({ ...item, ...offer }));
  expect(readProduct(title, digest!)).toEqual({ name: '裙', ...product });
  expect(pictures).toEqual(['a.jpg', 'b.jpg']);
  expect(detailMsg).toBe(`￥${product.price || ''}\t裙\t\t颜色：红,蓝\t\t尺码：M,L`);
});

it('names a single piece among the terms where one can be bought, and always explains it for flash sales', () => {
  // Gives two answers, whether the term is named and whether it is explained, or undefined where a
  // mode has no terms, as with mode 5.
  const named = (priceMode: number, minAmount: number) => {
    const sale = saleTerms({ priceMode, minAmount });
    return sale && [sale.named.includes('一件起批'), sale.explained.some(([heading]) => heading === '一件起批')];
  };
  expect([named(2, 1), named(2, 3), named(7, 3), named(5, 1)]).toEqual([
    [true, true],
    [false, false],
    [false, true],
    undefined,
  ]);
});
