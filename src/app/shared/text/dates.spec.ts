/*
 * Checks moving, comparing and cutting dates with fixed texts, so no result depends on today.
 */
import { addDate, dateDiff, getShortDate } from './dates';

it('moves a date by calendar days', () => {
  expect(addDate('2024-01-31', 1)).toBe('2024-02-01');
  // The time of day is dropped from the result, and 2024 has a February 29.
  expect(addDate('2024-02-28 23:30:00', 1)).toBe('2024-02-29');
  expect(addDate('2024-01-01', -1)).toBe('2023-12-31');
  expect(addDate('2024-03-05', -7300)).toBe('2004-03-10');
});

it.each([
  ['2024-03-05 10:00:00', '2024-03-05 09:59:58', { total: 2000, day: 0, hour: 0, minute: 0, second: 2 }],
  ['2024-03-01 00:00:00', '2024-03-03 05:06:07', { total: -191_167_000, day: 2, hour: 5, minute: 6, second: 7 }],
  ['2024-03-03 05:06:07', '2024-03-01 00:00:00', { total: 191_167_000, day: -2, hour: 5, minute: 6, second: 7 }],
  ['', '2024-03-01 00:00:00', { total: 0, day: 0, hour: 0, minute: 0, second: 0 }],
])('measures how far "%s" and "%s" lie apart', (first, second, difference) => {
  // `toEqual` tells 0 from -0, so a later first date less than a day away must give a plain 0 for
  // `day`.
  expect(dateDiff(first, second)).toEqual(difference);
});

// Without a space, or with one at the very start, nothing is left to cut out.
it('takes the date off a time', () => {
  expect([
    getShortDate('2024-03-05 09:30:00'),
    getShortDate('2024-03-05'),
    getShortDate(' 09:30'),
    getShortDate(null),
  ]).toEqual(['2024-03-05', '', '', '']);
});
