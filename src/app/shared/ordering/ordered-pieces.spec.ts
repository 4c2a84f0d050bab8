/*
 * Checks what rows of an order cost, how they compare with the stock, and the fewest pieces that
 * can be ordered. Each price case lays its own fields over one shared offer, so it names only what
 * differs from a plain price of 32.
 */
import type { SpotItem } from '../../../api/product';
import { orderedPieces, smallestOrder } from './ordered-pieces';

const tier = (numberLow: number, numberUp: number, priceValue: number) => ({ numberLow, numberUp, priceValue });
const tiers = [tier(5, 49, 30), tier(50, 99, 28)];
/**
 * Amounts and prices may come as text, as some cases have them; the cast lets that past the
 * declared type.
 */
const row = (colour: string, goodsAmount: number | string, price?: number | string) => ({
  productStandard: JSON.stringify({ 颜色: colour, 尺码: 'M' }),
  goodsAmount: goodsAmount as number,
  price,
});
const offer = { priceMode: 3, showPrice: 32 };

// With 60 pieces in `firstPayAmount`, 3 more reach the tier from 50: 3 × 28 = 84. In floating
// point 3 × 19.9 falls just short of 59.7, so the sum must come out rounded. With prices by spec,
// the stock's 40 beats the row's 35, and the row without stock keeps 45.5: 40 + 3 × 45.5 = 176.5,
// while `price` stays 32.
it.each<[what: string, item: Partial<SpotItem>, rows: ReturnType<typeof row>[], price: number, sum: number]>([
  ['the listed price without tiers', {}, [row('红', 3)], 32, 96],
  ['… and below the first', { priceList: tiers }, [row('红', 4)], 32, 128],
  ['its own price in a flash sale', { priceMode: '7', finalPrice: 9.95 }, [row('红', 3)], 9.95, 29.85],
  ['the price of the tier that all rows reach', { priceList: tiers }, [row('红', '3'), row('蓝', '2')], 30, 150],
  ['… with what others have ordered', { priceMode: 2, priceList: tiers, firstPayAmount: 60 }, [row('红', 3)], 28, 84],
  ['no crumbs of a cent', { showPrice: 19.9 }, [row('红', 3)], 19.9, 59.7],
  [
    'the prices of the specs: that of the stock, else that of the row',
    { priceMode: 8, inventoryList: [{ productStandard: '红  M', inventoryAmount: 9, price: '40' }] },
    [row('红', 1, 35), row('蓝', 3, '45.5')],
    32,
    176.5,
  ],
])('costs %s', (_, item, rows, price, sumPrice) =>
  expect(orderedPieces({ ...offer, ...item }, rows)).toMatchObject({ price, sumPrice }),
);

it('compares the rows with the stock, of which the last one that matches holds', () => {
  const inventoryList = [
    { productStandard: '红  M', inventoryId: 'old', inventoryAmount: 9 },
    { productStandard: '红  M', inventoryId: 's1', inventoryAmount: '2' },
  ];
  const { truckGoodsList } = orderedPieces({ ...offer, inventoryList }, [row('红', '3'), row('绿', 3)]);
  // 3 ordered against the text '2' is out of stock; a row that matches nothing gets no stock
  // fields.
  expect(truckGoodsList).toEqual([
    { ...row('红', 3, 32), inventoryId: 's1', inventoryAmount: '2', outOfStock: true },
    row('绿', 3, 32),
  ]);
});

// A `minAmount` of 0 counts as none, so the first tier's lower bound decides.
it.each<[item: Partial<SpotItem>, least: number]>([
  [{ minAmount: 3, priceList: tiers }, 3],
  [{ minAmount: 0, priceList: tiers }, 5],
  [{ priceList: [] }, 1],
])('sells by %j no fewer than %i pieces', (item, least) => expect(smallestOrder(item)).toBe(least));
