import { type DateDifference, type DateValue, formatStrDate, parseDate } from './dates';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const YEAR = 365.2425 * DAY;

/** Units from small to large, each with the number from which the next one takes over. */
const UNITS: [word: string, seconds: number, upTo: number][] = [
  ['分钟', MINUTE, 45],
  ['小时', HOUR, 22],
  ['天', DAY, 26],
  ['个月', YEAR / 12, 11],
  ['年', YEAR, Infinity],
];

/** "刚刚", "3分钟前", "2个月前" … Empty without a date. A time ahead of the phone's clock counts as now. */
export function relativeTime(value: DateValue, { now = new Date(), justNow = '刚刚' } = {}): string {
  const date = parseDate(value);
  if (!date) return '';
  const seconds = (now.getTime() - date.getTime()) / 1000;
  if (Math.round(seconds) < 45) return justNow;
  const [word, unit] = UNITS.find(([, unit, upTo]) => Math.round(seconds / unit) < upTo)!;
  return `${Math.max(1, Math.round(seconds / unit))}${word}前`;
}

/** The time of a list row or a chat line: as short as it can be read today. */
export function simpleTime(value: DateValue, now = new Date(), older = 'YYYY-MM-DD'): string {
  const day = formatStrDate(value, 'YYYY-MM-DD');
  if (!day) return '';
  if (day === formatStrDate(now, 'YYYY-MM-DD')) return formatStrDate(value, 'HH:mm');
  const yesterday = new Date(now.getFullYear(), now.getMonth(), now.getDate() - 1);
  if (day === formatStrDate(yesterday, 'YYYY-MM-DD')) return formatStrDate(value, '昨天 HH:mm');
  return formatStrDate(value, day.startsWith(`${now.getFullYear()}-`) ? 'MM-DD HH:mm' : older);
}

export const twoDigits = (part: number): string => String(part).padStart(2, '0');

/** What is left of a wait, "3天4小时5分钟". Seconds are told in the last minute alone. */
export function lengthText({ day, hour, minute, second }: Omit<DateDifference, 'total'>): string {
  const parts = { 天: day, 小时: hour, 分钟: minute };
  const told = Object.entries(parts).map(([unit, count]) => (count > 0 ? count + unit : ''));
  return told.join('') || `${second}秒`;
}

/** The time label of players, "01:05". Hours are left out; empty for a missing or negative length. */
export function toTime(seconds: number | null | undefined): string {
  if (seconds === null || seconds === undefined || !(seconds >= 0)) return '';
  const whole = Math.round(seconds);
  return `${twoDigits(Math.floor(whole / 60) % 60)}:${twoDigits(whole % 60)}`;
}
