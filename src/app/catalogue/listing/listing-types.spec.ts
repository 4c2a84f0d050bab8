import { ListingFilter } from './listing-filter';
import { listingQuery, type SortKey, type Sorting, typeSelete } from './listing-query';
import { listingRequest, listingType } from './listing-types';

/** The order after these taps on the sort bar. */
const tapped = (...keys: SortKey[]) => keys.reduce<Sorting | undefined>(typeSelete, undefined);

const theme = 'product/itemtheme/queryitmelist';
const search = 'product/spottradeditem/itemsearch';

it.each<[type: string, taps: SortKey[], path: string, sent: Record<string, unknown>]>([
  ['women', ['price'], search, { bigGoodsClass: 110000, priceOrder: 'DECREASE', scanNumOrder: undefined }],
  ['women', ['price', 'price'], search, { priceOrder: 'INCREASE' }],
  ['women', ['price', 'price', 'price', 'sales'], search, { scanNumOrder: 'DECREASE', priceOrder: '', salesOrder: '' }],
  ['hotSale', [], search, { scanNumOrder: 'DECREASE' }],
  ['spotGoods', [], search, { inventoryLimit: 2, priceMode: 7 }],
  ['budaobao', [], search, { realSalesOrder: 'DECREASE', displayStartDateOrder: '', itemModifyDateOrder: '' }],
  ['budaobao', ['time'], search, { realSalesOrder: '', displayStartDateOrder: 'DECREASE', itemModifyDateOrder: '' }],
  ['daySale', [], theme, { themeId: 't1', orderParam: undefined }],
  ['daySale', ['sales', 'sales'], theme, { orderParam: 'scan_num asc', itemModifyDateOrder: '', priceOrder: '' }],
  ['tradeFair', ['time'], theme, { themeId: 't1', itemModifyDateOrder: 'DECREASE', orderParam: undefined }],
  ['tradeFair', ['sales'], theme, { itemModifyDateOrder: '', priceOrder: '', scanNumOrder: undefined }],
  ['toString', [], search, { bigGoodsClass: undefined, scanNumOrder: undefined }],
])('lists "%s" after the taps %j by %s with %j', (type, taps, path, sent) => {
  const request = listingRequest(type, 't1', listingQuery(new ListingFilter(), tapped(...taps)));
  expect(request.path).toBe(path);
  expect(request.params).toMatchObject(
    Object.fromEntries(Object.entries(sent).filter(([, value]) => value !== undefined)),
  );
  for (const [name, value] of Object.entries(sent))
    if (value === undefined) expect(request.params).not.toHaveProperty(name);
});

it('sends the buyer’s choice under the names that each call knows', () => {
  const filter = new ListingFilter();
  filter.setClass('110100');
  filter.priceDown = '';
  filter.priceUp = '70';
  const query = listingQuery(filter, undefined, '');
  expect(listingRequest('women', '', query).params).toMatchObject({
    goodsClass: '110100',
    priceLow: null,
    priceUp: '70',
    searchTerm: '',
  });
  expect(listingRequest('daySale', 't1', { ...query, priceDown: 20 }).params).toMatchObject({
    priceLow: 20,
    priceDown: 20,
    productName: '',
  });
});

it('titles unknown types "每日上新"', () =>
  expect([listingType('dayNew').title, listingType('').title, listingType('constructor').title]).toEqual([
    '今日新款',
    '每日上新',
    '每日上新',
  ]));
