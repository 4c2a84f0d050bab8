/*
 * Pins down the calendar at its edges: turns of month and year, leap years and the hour of the
 * audit.
 */
import { lastSevenDays, monthOf, nextAuditDay } from './calendar';

// Both cases cross a month or a year, and the period covers whole days whatever the hour of `now`.
it.each([
  ['2024-05-01 09:00', '4/25 4/26 4/27 4/28 4/29 4/30 5/1', '2024-04-25 00:00:00', '2024-05-01 23:59:59'],
  ['2025-01-03 00:00', '12/28 12/29 12/30 12/31 1/1 1/2 1/3', '2024-12-28 00:00:00', '2025-01-03 23:59:59'],
])('on %s the last seven days are %s', (now, labels, start, end) =>
  expect(lastSevenDays(new Date(now))).toEqual({ labels: labels.split(' '), start, end }),
);

// Going back from the 31st must not skip February, and two months before January lie in the old
// year. Months count from 1.
it.each([
  ['2024-03-31', 1, '2024-02-01 00:00:00', '2024-02-29 23:59:59', 2],
  ['2023-03-31', 1, '2023-02-01 00:00:00', '2023-02-28 23:59:59', 2],
  ['2024-01-15', 2, '2023-11-01 00:00:00', '2023-11-30 23:59:59', 11],
  ['2024-12-31', 0, '2024-12-01 00:00:00', '2024-12-31 23:59:59', 12],
])('from %s the month %i before runs from %s to %s', (date, back, start, end, number) =>
  expect(monthOf(new Date(`${date} 12:00`), back)).toEqual({ start, end, number, firstDay: start.slice(0, 10) }),
);

// At exactly 17:00:00 the 10th still counts, while the 25th has passed; after that comes the 10th
// of the next month, also across the year.
it.each([
  ['2024-03-10 16:59:00', '03月10日'],
  ['2024-03-10 17:00:00', '03月10日'],
  ['2024-03-10 17:00:01', '03月25日'],
  ['2024-03-25 16:59:59', '03月25日'],
  ['2024-03-25 17:00:00', '04月10日'],
  ['2024-12-26 09:00:00', '01月10日'],
])('what is asked for at %s is looked at on %s', (now, day) => expect(nextAuditDay(new Date(now))).toBe(day));
