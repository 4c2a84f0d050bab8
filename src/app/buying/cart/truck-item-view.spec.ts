import type { TruckItem } from '../../../api/order';
import { isEnough, toTruckItemView } from './truck-item-view';

const row = (colour: string, goodsAmount: number, price?: number | string) => ({
  productStandard: JSON.stringify({ 颜色: colour, 尺码: 'M' }),
  goodsAmount,
  price,
});
const view = (item: Partial<TruckItem>) => toTruckItemView({ truckGoodsList: [row('红', 3)], ...item } as TruckItem);

const tier = (numberLow: number, numberUp: number, priceValue: number) => ({ numberLow, numberUp, priceValue });
const tiers = [tier(5, 49, 30), tier(50, 99, 28)];

it.each<[what: string, item: Partial<TruckItem>, listPrice: number, subtotal: number]>([
  ['nothing below the first tier', { priceList: tiers }, 0, 0],
  ['by what others have ordered too', { priceList: tiers, priceMode: 2, firstPayAmount: 60 }, 28, 84],
  ['by the last tier above all', { priceList: tiers, priceMode: 2, firstPayAmount: 900 }, 28, 84],
  ['in whole cents', { priceList: [tier(1, 9, 19.9)] }, 19.9, 59.7],
  ['nothing without tiers', { priceList: null }, 0, 0],
  [
    'by the prices of its rows where each spec has its own',
    {
      priceMode: '8',
      truckGoodsList: [row('红', 2, '19.9'), row('蓝', 1, 5)],
      inventoryList: [{ productStandard: '红  M', inventoryAmount: 9, price: 99 }],
    },
    0,
    44.8,
  ],
  ['nothing once it is off sale', { priceList: [tier(1, 9, 20)], offShelves: 'true' }, 0, 0],
])('counts %s', (_, item, listPrice, subtotal) => {
  const shown = view(item);
  expect([shown.listPrice, shown.subtotal]).toEqual([listPrice, subtotal]);
});

it.each<[item: Partial<TruckItem>, numberLow: number, enough: boolean]>([
  [{ minAmount: 3, priceList: tiers }, 3, true],
  [{ minAmount: 0, priceList: tiers }, 5, false],
  [{ priceList: [] }, 1, true],
])('needs by %j at least %i pieces', (item, numberLow, enough) => {
  const shown = view(item);
  expect([shown.numberLow, isEnough(shown)]).toEqual([numberLow, enough]);
});

it('compares its rows with the stock', () => {
  const inventoryList = [
    { productStandard: '红  M', inventoryId: 'old', inventoryAmount: 9, price: '' },
    { productStandard: '红  M', inventoryId: 's1', inventoryAmount: '2', price: '' },
    { productStandard: '蓝  M', inventoryId: 's2', inventoryAmount: '3', price: 25 },
  ];
  const { truckGoodsList } = view({
    truckGoodsList: [row('红', 3, 20), row('蓝', 3, 20), row('绿', 3)],
    inventoryList,
  });
  expect(truckGoodsList).toMatchObject([
    { inventoryId: 's1', price: 20, outOfStock: true },
    { inventoryId: 's2', price: 25, outOfStock: false },
    row('绿', 3),
  ]);
});
