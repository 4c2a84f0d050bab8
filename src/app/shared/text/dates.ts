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
export function formatDate(value: DateValue, pattern: string): string {
  const date = parseDate(value);
  return date ? dayjs(date).format(pattern) : '';
}
