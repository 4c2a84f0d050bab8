import dayjs from 'dayjs';
import { type DateValue, formatStrDate } from '../shared/text/dates';

/** A time from its first moment to its last, as the platform takes it. */
export interface Period {
  start: string;
  end: string;
}

const FIRST_MOMENT = 'YYYY-MM-DD 00:00:00';
const LAST_MOMENT = 'YYYY-MM-DD 23:59:59';

/** A day in charts: "3/7". */
export const dayLabel = (date: DateValue): string => formatStrDate(date, 'M/D');

/** Today and the six days before it, with their labels, oldest first. */
export function lastSevenDays(now = new Date()): Period & { labels: string[] } {
  const days = [6, 5, 4, 3, 2, 1, 0].map((back) => dayjs(now).subtract(back, 'day'));
  return {
    labels: days.map((day) => day.format('M/D')),
    start: days[0].format(FIRST_MOMENT),
    end: days[6].format(LAST_MOMENT),
  };
}

/** The month in which the date lies, or one that lies some months before it. */
export function monthOf(date: Date, back = 0): Period & { firstDay: string; number: number } {
  // From the first day on: there is no 31st in every month.
  const month = dayjs(date).startOf('month').subtract(back, 'month');
  return {
    start: month.format(FIRST_MOMENT),
    end: month.endOf('month').format(LAST_MOMENT),
    firstDay: month.format('YYYY-MM-DD'),
    number: month.month() + 1,
  };
}

/** On the 10th and the 25th the platform looks at what was asked for by five o'clock: "03月25日". */
export function nextAuditDay(now = new Date()): string {
  const month = dayjs(now).startOf('month');
  const [first, second] = [10, 25].map((day) => month.date(day).hour(17));
  const next = !first.isBefore(now) ? first : second.isAfter(now) ? second : first.add(1, 'month');
  return next.format('MM月DD日');
}
