import dayjs from 'dayjs';

/** A date as the server writes it ("2024-03-05 09:30:00", the phone's own time), or one that was parsed before. */
export type DateValue = string | number | Date | null | undefined;

/** The only place that parses dates of the server. Gives null for a missing or unreadable one. */
export function parseDate(value: DateValue): Date | null {
  if (value === null || value === undefined || value === '') return null;
  const parsed = dayjs(typeof value === 'string' ? value.trim().replaceAll('/', '-') : value);
  return parsed.isValid() ? parsed.toDate() : null;
}

/** The date by the tokens of dayjs, such as "YYYY.MM.DD"; empty when there is none. */
export function formatStrDate(value: DateValue, pattern: string): string {
  const date = parseDate(value);
  return date ? dayjs(date).format(pattern) : '';
}

/** Today without a text; other dates as "YYYY-MM-DD", which those with a "-" count as already. */
export const getDate = (text = ''): string =>
  text.includes('-') ? text : formatStrDate(text || new Date(), 'YYYY-MM-DD');

export const formatDatetime = (date: Date): string => formatStrDate(date, 'YYYY-MM-DD');
export const SegetCurrentDatetime = (): string => formatStrDate(new Date(), 'YYYY-MM-DD HH:mm:ss');

/** The date moved by calendar days, back for a negative number, as "YYYY-MM-DD". */
export function addDate(value: DateValue, days: number): string {
  const date = parseDate(value);
  return date ? dayjs(date).add(days, 'day').format('YYYY-MM-DD') : '';
}

export interface DateDifference {
  /** In milliseconds, positive when the first date is later. */
  total: number;
  /** Whole days apart, negative when the first date is later. */
  day: number;
  /** What is left beyond the days. Never negative, like the next two. */
  hour: number;
  minute: number;
  second: number;
}

/** How far two dates lie apart. A missing date counts as no distance. */
export function dateDiff(first: DateValue, second: DateValue): DateDifference {
  const [from, to] = [parseDate(first), parseDate(second)];
  const total = from && to ? from.getTime() - to.getTime() : 0;
  const seconds = Math.floor(Math.abs(total) / 1000);
  const day = Math.floor(seconds / 86_400);
  return {
    total,
    day: total > 0 && day ? -day : day,
    hour: Math.floor(seconds / 3600) % 24,
    minute: Math.floor(seconds / 60) % 60,
    second: seconds % 60,
  };
}

/** The date in front of a time: "2024-03-05" of "2024-03-05 09:30:00". Empty where no time follows. */
export const getShortDate = (text: string | null | undefined): string =>
  text?.slice(0, Math.max(0, text.indexOf(' '))) ?? '';
