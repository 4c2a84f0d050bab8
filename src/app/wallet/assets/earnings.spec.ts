/*
 * Checks that earnings are summed by month, by today and by day, with amounts rounded to cents.
 */
import type { LedgerRecord } from '../../../api/pay';
import { earnedByDay, earnedInMonth } from './earnings';

it('adds up a month, and what belongs to today', () => {
  const rows = [
    ['2024-05-10 08:00:00', 0.1],
    ['2024-05-10 23:00:00', 0.2],
    ['2024-05-01 08:00:00', 5],
  ].map(([createDate, changeAmount]) => ({ createDate, changeAmount }) as LedgerRecord);
  // 0.1 + 0.2 isn't exactly 0.3 in floating point, so '0.30' also proves the rounding. `now` is
  // passed in to keep the test independent of the clock.
  expect(earnedInMonth(rows, new Date(2024, 4, 10, 12))).toEqual({ month: '5.30', day: '0.30' });
});

it('adds all own earnings of a day to those of the community', () => {
  const labels = ['5/9', '5/10'];
  const day = (createDate: string, cashAmount: number) => ({ createDate, cashAmount });
  const communityOrderList = [day('2024-05-10 00:00:00', 1.1), day('2024-04-10 00:00:00', 50)];
  const selfOrderList = [day('2024-05-10 08:00:00', 2.2), day('2024-05-10 09:00:00', 3)];
  // 1.1 + 2.2 + 3 makes 6.3; the row of 4/10 has no label and is dropped.
  expect(earnedByDay(labels, { communityOrderList, selfOrderList })).toEqual([0, 6.3]);
  expect(earnedByDay(labels, { communityOrderList: null })).toEqual([0, 0]);
});
