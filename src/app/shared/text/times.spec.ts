/*
 * Checks the wordings for past times, waits and player positions against a fixed `now`.
 */
import { lengthText, relativeTime, simpleTime, toTime } from './times';

const now = new Date(2024, 4, 10, 12, 0, 0);

// 23 hours reach the limit of 22 for hours and round to one day. A time three minutes ahead counts
// as now.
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

// The rows go from today over yesterday and this year to an earlier year; slashes are read like
// dashes.
it.each([
  ['2024-05-10 09:05:00', '09:05'],
  ['2024/05/09 23:59:59', '昨天 23:59'],
  ['2024-01-02 08:00:00', '01-02 08:00'],
  ['2023-12-31 08:00:00', '2023-12-31'],
  [null, ''],
])('shortens %s to "%s"', (date, text) => expect(simpleTime(date, now)).toBe(text));

// Rounding comes before the split, so 59.7 gives "01:00" and not "00:60". 3725 seconds are 62
// minutes, of which the full hour is left out.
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

it.each([
  [{ day: 1, hour: 0, minute: 3, second: 20 }, '1天3分钟'],
  [{ day: 0, hour: 0, minute: 0, second: 5 }, '5秒'],
])('tells %j as "%s"', (length, text) => expect(lengthText(length)).toBe(text));
