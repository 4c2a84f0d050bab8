/*
 * Checks the pure functions behind sharing: addresses, titles, texts, the query for goods and the
 * placing of thumbnails. They are called directly with small users and addresses, so no component
 * or service has to be set up. Cases that differ only in their data are tables for `it.each`.
 */
import { goodsQuery } from './goods-query';
import {
  queryValue,
  sharerOf,
  timelineTitle,
  titleOf,
  wechatAddress,
  withoutSharer,
  withSharer,
  withUserCode,
} from './share-address';
import { readInvitation, readProduct } from './share-texts';
import { placeIn } from './thumbnails';

const company = {
  userId: '1',
  isAppHomeCompany: true,
  companyId: '7',
  companyAbbreviation: '锦衣坊',
  companyLogo: 'a.jpg',
};
/**
 * The name contains "&" and a space on purpose: unescaped, the "&" would end the parameter in a
 * shared address.
 */
const distributor = { userId: '1', userGrade: 2, userName: 'A&B 店', userPhoto: 'b.jpg' };

// The third row shows that an ordinary user's name "C" doesn't go out; a fixed label takes its
// place.
it.each([
  ['a company of the home page', company, '&shareUserCompanyId=7&shareUserName=锦衣坊&shareUserPhoto=a.jpg'],
  ['a distributor', distributor, '&shareUserName=A%26B%20店&shareUserPhoto=b.jpg'],
  ['anybody else', { userId: '1', userGrade: 1, userName: 'C' }, '&shareUserName=regularUserLabel'],
])('names %s in what is shared', (_, user, suffix) => {
  expect(withSharer('http://x/p?itemId=1', sharerOf(user))).toBe(`http://x/p?itemId=1${suffix}`);
  // The mini program's start page has no query of its own.
  expect(withSharer('pages/index/index', sharerOf(user))).toBe(`pages/index/index?${suffix.slice(1)}`);
});

// Adding a code and a sharer and then removing them has to give back the same address. In the
// second case the only parameter goes, and the question mark with it.
it('drops whoever has shared the page before', () => {
  const passedOn = withSharer(withUserCode('/p?itemId=1', 'U1'), sharerOf(company));
  expect(withoutSharer(passedOn)).toBe('/p?itemId=1');
  expect(withUserCode(withoutSharer('/p?userCode=U1'), undefined)).toBe('/p');
});

it('leads WeChat to the whole address', () => {
  const url = withSharer(withUserCode('http://x/p?name=王芳&a=1', 'U1'), undefined);
  // `searchParams.get` decodes once. The result equals the whole address only if that was encoded
  // as one value; otherwise its own "&a=1" would have been cut off.
  expect(new URL(wechatAddress(url)).searchParams.get('redirect_uri')).toBe(url);
  expect([
    queryValue(url, 'USERCODE'),
    queryValue(url, 'name'),
    queryValue(url, 'b'),
    queryValue('http://x', 'a'),
  ]).toEqual(['U1', '王芳', null, null]);
});

it('words titles by who shares and where to', () => {
  const sharer = sharerOf(company);
  // A company's name goes before a product's title but not before that of an "info" page. A
  // distributor's name isn't added to the start page either.
  expect(titleOf('连衣裙', 'product', 'http://x/p', sharer)).toBe('锦衣坊：连衣裙');
  expect(titleOf('订货会', 'info', 'http://x/p', sharer)).toBe('订货会');
  expect(titleOf('来拿货', '', 'http://x/tabs/index', sharerOf(distributor))).toBe('来拿货');
  expect(timelineTitle('订货会', '杭州', 'info', 'http://x/p')).toBe('订货会(杭州)');
  expect(timelineTitle('连衣裙', '现货', 'product', 'http://x/p')).toBe('连衣裙');
  expect(timelineTitle('来拿货', '一件起批', '', 'http://x/new-user-registration?a')).toBe('来拿货');
});

// Only the first "| " parts price and name, so the name keeps its own "| 长款". A title without a
// price and a price of 0 both give 0.
it.each([
  ['仅59.9元 | 连衣裙 | 长款', '原创设计：现货', { price: 59.9, name: '连衣裙 | 长款', saleMode: '现货' }],
  ['连衣裙', '团杀', { price: 0, name: '连衣裙', saleMode: '团杀' }],
  ['仅0元 | 连衣裙', '', { price: 0, name: '连衣裙', saleMode: '' }],
])('reads a product from "%s" and "%s"', (title, digest, product) => {
  expect(readProduct(title, digest)).toEqual(product);
});

it('reads the voucher of an invitation', () => {
  expect(readInvitation('30|一件起批')).toEqual({ amount: '30', description: '一件起批' });
  expect(readInvitation('一件起批')).toEqual({ amount: '', description: '一件起批' });
});

it.each([
  ['theme', '?themeId=5', 'product/itemtheme/queryitmelist', { themeId: '5' }],
  ['theme', '?styleType=1', undefined, undefined],
  ['secondPage', '?type=daySale&themeId=5', 'product/itemtheme/queryitmelist', { themeId: '5' }],
  ['secondPage', '?secondPageType=spotGoods', 'product/spottradeditem/itemsearch', { inventoryLimit: 2, priceMode: 7 }],
  ['supplier', '?type=supplier&supplierCode=9_studio', 'product/spottradeditem/itemsearch', { companyId: '9' }],
  ['supplier', '?type=studio&studioId=9', undefined, undefined],
  ['info', '?infoId=1', undefined, undefined],
] as const)('the goods of a "%s" under %s', (kind, query, path, params) => {
  const asked = goodsQuery(kind, `http://x/p${query}`);
  expect(asked?.path).toBe(path);
  // `toMatchObject` lets the query have further parameters. Rows without `params` check only that
  // no goods are asked for.
  if (params) expect(asked?.params).toMatchObject({ pageNum: 1, pageSize: 8, ...params });
});

it('fits pictures into their thumbnails', () => {
  const [link, mini] = [
    { width: 200, height: 200 },
    { width: 375, height: 300 },
  ];
  // The scale is min(200/1000, 200/500) = 0.2, which gives 200 × 100 and leaves 50 above and
  // below.
  expect(placeIn(link, { width: 1000, height: 500 })).toEqual({ x: 0, y: 50, width: 200, height: 100 });
  // The scale is min(0.375, 0.3) = 0.3, which gives 300 × 300. The margin (375 − 300) / 2 = 37.5
  // is rounded to 38.
  expect(placeIn(mini, { width: 1000, height: 1000 })).toEqual({ x: 38, y: 0, width: 300, height: 300 });
});
