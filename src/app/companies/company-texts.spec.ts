/*
 * Pins down how registered company data is worded: codes become names, lists become lines, and
 * what is missing or "-" comes out empty.
 */
import {
  addressLine,
  businessTypeLine,
  channelTypes,
  classLine,
  cooperationModes,
  partnersWanted,
  spaced,
} from './company-texts';

it.each([
  ['18-35岁,35-50岁', '18-35岁 , 35-50岁'],
  ['500-1000,1000-99999', '500-1000 , 1000+'],
  ['-', ''],
  [null, ''],
])('sets the names in %j apart as "%s"', (names, text) => expect(spaced(names, ' , ')).toBe(text));

it('puts goods classes into one line, those below a class behind it', () => {
  const classes = { 女装: ['连衣裙', '半身裙'], 童装: [], 男装: null };
  expect(classLine(classes, '、')).toBe('女装、连衣裙、半身裙、童装、男装');
  expect(classLine(undefined, '、')).toBe('');
});

it('leaves out what an address lacks', () => {
  const place = { province: '浙江省', city: '', region: undefined, address: '九环路31号' };
  expect(addressLine(place)).toBe('浙江省九环路31号');
});

it('names codes as a whole, and by their own table', () => {
  expect([businessTypeLine('1,3,10'), businessTypeLine('10'), businessTypeLine(null)]).toEqual([
    '咨询,IP打造,其它',
    '其它',
    '',
  ]);
  // Each table has its own name for 5. The unknown 6 stays as it is among cooperation modes but is
  // dropped from channel types.
  expect(cooperationModes('1,5,6,联营')).toEqual(['代理', '自主经营', '6', '联营']);
  expect(channelTypes('1,5,6')).toEqual(['代理', '组货']);
  // A single code may be a number; it is made text before it is split.
  expect([cooperationModes(2), businessTypeLine(3)]).toEqual([['联营'], 'IP打造']);
});

// Brands are looked at first, so the first case counts as theirs despite its studio price. An
// intentionBrand alone decides nothing.
it.each([
  [{ brandGoodsClass: { 女装: [] }, studioHotPrice: '100-200' }, '找品牌商'],
  [{ brandGoodsClass: {}, cooperationMode: '代理' }, '找品牌商'],
  [{ brandGoodsClass: {}, studioColdPrice: '100-200' }, '找原创设计'],
  [{ intentionStyle: '复古' }, '找原创设计'],
  [{ intentionBrand: '锦衣坊' }, ''],
  [undefined, ''],
])('tells from %j that a retailer looks for "%s"', (intention, wanted) =>
  expect(partnersWanted(intention)).toBe(wanted),
);
