import type { DayEarning, LedgerRecord } from '../../../api/pay';
import { formatStrDate } from '../../shared/text/dates';
import { money } from '../../shared/text/numbers';
import { dayLabel } from '../calendar';
import { byDay } from '../charts/seven-days';

/** What a month's earnings come to, and those of today. */
export function earnedInMonth(rows: LedgerRecord[], now = new Date()): { month: string; day: string } {
  const sum = (rows: LedgerRecord[]) => money(rows.reduce((sum, { changeAmount }) => sum + Number(changeAmount), 0));
  const today = formatStrDate(now, 'D');
  return { month: sum(rows), day: sum(rows.filter(({ createDate }) => formatStrDate(createDate, 'D') === today)) };
}

/** The community's earnings of each day, with all that the user has earned by his own orders. */
export function earnedByDay(
  labels: string[],
  {
    communityOrderList,
    selfOrderList,
  }: { communityOrderList?: DayEarning[] | null; selfOrderList?: DayEarning[] | null },
): number[] {
  const values = byDay(labels, communityOrderList ?? [], ({ cashAmount }) => cashAmount);
  for (const { createDate, cashAmount } of selfOrderList ?? []) {
    const day = labels.indexOf(dayLabel(createDate));
    if (day >= 0) values[day] += Number(cashAmount);
  }
  return values.map((value) => Number(money(value)));
}
