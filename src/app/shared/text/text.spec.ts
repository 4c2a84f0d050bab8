/*
 * Checks labels, amounts, counts and times together. The time helpers get a fixed `now`, so the
 * results don't move with the clock. Tables like these also stand in the specs for numbers, times
 * and labels, so a changed rule has to be followed there too.
 */
import { infoKindLabel } from './labels';
import { groupedMoney, money, shortCount, soldText } from './numbers';
import { lengthText, relativeTime, simpleTime, toTime } from './times';

/**
 * Months count from 0, so this is noon on May 10, 2024, in local time.
 */
const now = new Date(2024, 4, 10, 12, 0, 0);

// -0.001 must lose its minus sign when it rounds to nothing.
it.each([
  [128, '128.00'],
  ['89.5', '89.50'],
  [1.005, '1.01'],
  [0.1 + 0.2, '0.30'],
  [0, '0.00'],
  [-0.001, '0.00'],
  [-12.345, '-12.35'],
  ['', ''],
  [null, ''],
  ['面议', ''],
])('writes the amount %j as "%s"', (value, text) => expect(money(value)).toBe(text));

it.each([
  [0, '0'],
  ['', '0'],
  [undefined, '0'],
  [12, '12'],
  ['999.10', '999.10'],
  [1000, '1,000'],
  [1234.5, '1,234.5'],
  ['1000000.50', '1,000,000.50'],
  ['12345678901.00', '12,345,678,901.00'],
  [-123456, '-123,456'],
])('groups %j as "%s"', (value, text) => expect(groupedMoney(value)).toBe(text));

// Below 10000 the value is passed on as text; from there on it is rounded to tenths of 万: 1234567
// gives 1235 thousands, "123.5万".
it.each([
  [9999, '9999'],
  ['326', '326'],
  [10000, '1万'],
  [12000, '1.2万'],
  [99960, '10万'],
  ['1234567', '123.5万'],
  [null, ''],
])('counts %j as "%s"', (value, text) => expect(shortCount(value)).toBe(text));

// Without a smallest order any positive count shows, and "10" as text is compared as a number.
it('tells how much is sold only from the smallest order on', () => {
  expect([soldText(12000, 10), soldText(5, 10), soldText(10, '10'), soldText(3), soldText(0, 0)]).toEqual([
    '已售1.2万',
    '',
    '已售10',
    '已售3',
    '',
  ]);
});

// The pairs sit on both sides of each switch: 44 minutes stay minutes, 46 become an hour; 25 days
// stay days, 26 become a month.
it.each([
  ['2024-05-10 11:59:20', '刚刚'],
  ['2024-05-10 12:03:00', '刚刚'],
  ['2024-05-10 11:59:10', '1分钟前'],
  ['2024-05-10 11:16:00', '44分钟前'],
  ['2024-05-10 11:14:00', '1小时前'],
  ['2024-05-09 15:00:00', '21小时前'],
  ['2024-05-09 13:00:00', '1天前'],
  ['2024-04-15 12:00:00', '25天前'],
  ['2024-04-14 12:00:00', '1个月前'],
  ['2023-07-10 12:00:00', '10个月前'],
  ['2023-06-01 12:00:00', '1年前'],
  ['2021-05-10 12:00:00', '3年前'],
  ['', ''],
])('puts %s at "%s"', (date, text) => expect(relativeTime(date, { now })).toBe(text));

it.each([
  ['2024-05-10 09:05:00', '09:05'],
  ['2024/05/09 23:59:59', '昨天 23:59'],
  ['2024-01-02 08:00:00', '01-02 08:00'],
  ['2023-12-31 08:00:00', '2023-12-31'],
  [null, ''],
])('shortens %s to "%s"', (date, text) => expect(simpleTime(date, now)).toBe(text));

it.each([
  [0, '00:00'],
  [9.4, '00:09'],
  [59.7, '01:00'],
  [65.4, '01:05'],
  [3725, '02:05'],
  [-1, ''],
  [NaN, ''],
  [undefined, ''],
])('labels %s seconds as "%s"', (seconds, text) => expect(toTime(seconds)).toBe(text));

// Units at zero are skipped, and the 20 seconds are dropped because larger units are told.
it.each([
  [{ day: 1, hour: 0, minute: 3, second: 20 }, '1天3分钟'],
  [{ day: 0, hour: 0, minute: 0, second: 5 }, '5秒'],
])('tells %j as "%s"', (length, text) => expect(lengthText(length)).toBe(text));

it('names the kinds of publications by number or text, and no others', () => {
  expect([infoKindLabel('12'), infoKindLabel(33), infoKindLabel(0), infoKindLabel(null)]).toEqual([
    '找原创设计',
    '销售技巧',
    '',
    '',
  ]);
});
