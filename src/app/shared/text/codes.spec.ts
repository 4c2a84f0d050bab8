/*
 * Pins down the helpers for dates, codes and texts by fixed inputs and results. Dates are read in
 * the phone's own time, and the code tables are tried with known and unknown entries, since each
 * answers an unknown one in its own way.
 */
import {
  changeCompanyNumType,
  changeActivityStateToStr,
  changetimeIntervalNumType,
  changetimeIntervalStrType,
  changeStrToItemType,
  changeCompanyStrType,
} from './codes';
import { addDate, dateDiff, getShortDate, compareDate } from './dates';
import { doExchange, changeGoodsClass, utf16toEntities } from './words';

it('moves a date by calendar days', () => {
  expect(addDate('2024-01-31', 1)).toBe('2024-02-01');
  expect(addDate('2024-02-28 23:30:00', 1)).toBe('2024-02-29');
  expect(addDate('2024-01-01', -1)).toBe('2023-12-31');
  // 7300 days are 20 years of 365 days. Five leap days lie in between, so the result is March 10
  // and not March 5.
  expect(addDate('2024-03-05', -7300)).toBe('2004-03-10');
});

// `total` is first minus second, while `day` has the opposite sign: 191,167 seconds are 2 days, 5
// hours, 6 minutes and 7 seconds.
it.each([
  ['2024-03-05 10:00:00', '2024-03-05 09:59:58', { total: 2000, day: 0, hour: 0, minute: 0, second: 2 }],
  ['2024-03-01 00:00:00', '2024-03-03 05:06:07', { total: -191_167_000, day: 2, hour: 5, minute: 6, second: 7 }],
  ['2024-03-03 05:06:07', '2024-03-01 00:00:00', { total: 191_167_000, day: -2, hour: 5, minute: 6, second: 7 }],
  ['', '2024-03-01 00:00:00', { total: 0, day: 0, hour: 0, minute: 0, second: 0 }],
])('measures how far "%s" and "%s" lie apart', (first, second, difference) => {
  expect(dateDiff(first, second)).toEqual(difference);
  expect(compareDate(first, second)).toBe(difference.total > 0);
});

it('takes the date off a time', () => {
  expect([
    getShortDate('2024-03-05 09:30:00'),
    getShortDate('2024-03-05'),
    getShortDate(' 09:30'),
    getShortDate(null),
  ]).toEqual(['2024-03-05', '', '', '']);
});

// "constructor" must not find what plain objects inherit. Unknown entries give an empty text, 0,
// null or, for the activity state, the code itself.
it('reads codes both ways and leaves unknown ones as each list needs them', () => {
  expect([
    changeCompanyStrType(2),
    changeCompanyStrType('9'),
    changeCompanyNumType('百货'),
    changeCompanyNumType('constructor'),
  ]).toEqual(['原创设计', '', '4', '']);
  expect([
    changetimeIntervalStrType(181),
    changetimeIntervalStrType(8),
    changetimeIntervalNumType('两周'),
    changetimeIntervalNumType(''),
  ]).toEqual(['六个月以上', '', 14, 0]);
  expect([
    changeStrToItemType('服装现货'),
    changeStrToItemType('鞋'),
    changeActivityStateToStr('5'),
    changeActivityStateToStr(7),
  ]).toEqual([2, null, '报名成功', 7]);
});

it('combines the values of specs, the first slowest', () => {
  // Two colours, two sizes and one length make 2 × 2 × 1 = 4 texts, joined by two spaces.
  expect(doExchange([['红', '蓝'], ['S', 'M'], ['长']])).toEqual(['红  S  长', '红  M  长', '蓝  S  长', '蓝  M  长']);
  expect([doExchange([['红', '蓝']]), doExchange([])]).toEqual([['红', '蓝'], []]);
});

it('writes texts for services that take plain characters only', () => {
  // The emoji takes two UTF-16 units but becomes one entity, with its code point in decimal.
  expect(utf16toEntities('好看😀')).toBe('好看&#128512;');
  expect([changeGoodsClass({ 女装: ['裙装'] }), changeGoodsClass(undefined)]).toEqual(['女装裙装', '']);
});
