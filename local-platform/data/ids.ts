/** A 24-digit id as the platform gives them; `kind` keeps users, companies and so on apart. */
export const idOf = (kind: number, number: number) => String(kind).padEnd(20, '0') + String(number).padStart(4, '0');

/** What stands for the company of people who belong to none. */
export const NO_COMPANY = '0'.repeat(24);

let given = 500;
/** The id of something that comes into being while the platform runs. */
export const newId = (kind: number) => idOf(kind, ++given);

const two = (part: number) => String(part).padStart(2, '0');

/** In milliseconds. */
export const DAY = 86_400_000;

/** A date and time as the platform writes them, such as "2027-03-01 09:30:00", some days before now (or after). */
export function daysAgo(days: number, now = new Date()) {
  const date = new Date(now.getTime() - days * DAY);
  const day = [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())].join('-');
  return `${day} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(two).join(':')}`;
}
