type NumberValue = number | string | null | undefined;

function toNumber(value: NumberValue): number {
  return value === null || value === undefined || value === '' ? NaN : Number(value);
}

/** A record of which some services send these numbers as texts, with numbers. What is missing stays so. */
export function withNumbers<Record extends object>(record: Record, ...fields: (keyof Record)[]): Record {
  const known = fields.filter((field) => !Number.isNaN(toNumber(record[field] as NumberValue)));
  return { ...record, ...Object.fromEntries(known.map((field) => [field, Number(record[field])])) };
}

/** An amount with two decimals, without "￥"; empty when there is none. */
export function money(value: NumberValue): string {
  const amount = toNumber(value);
  return Number.isFinite(amount) ? wholeCents(amount).toFixed(2) : '';
}

/** An amount that was computed, without the traces of that: 19.9 × 3 gives 59.699999999999996. */
export const wholeCents = (amount: number): number =>
  // Sums such as 1.005 lie a hair below what they stand for.
  (Math.sign(amount) * Math.round(Math.abs(amount) * 100 * (1 + Number.EPSILON))) / 100;

/** A sum that can be compared with a limit: the same without crumbs of a cent. */
export const sumOf = <Row>(rows: readonly Row[], value: (row: Row) => number): number =>
  wholeCents(rows.reduce((sum, row) => sum + value(row), 0));

/** An amount as it stands, its whole part in groups of three: "1,234,567.50". Nothing counts as 0. */
export function groupedMoney(value: NumberValue): string {
  if (!value) return '0';
  const [whole, ...fraction] = String(value).split('.');
  return [whole.replace(/\B(?=(\d{3})+$)/g, ','), ...fraction].join('.');
}

/** An amount of a record with two decimals: "--" while the record isn't here, 0 where it names none. */
export const amountOf = <Record>(record: Record | undefined, field: keyof Record): string =>
  record ? groupedMoney(money(record[field] as NumberValue)) : '--';

/** A count for lists: from 10000 up in 万 with one decimal, "1.2万". */
export function shortCount(value: NumberValue): string {
  const count = toNumber(value);
  if (!(count >= 10000)) return String(value ?? '');
  return `${Math.round(count / 1000) / 10}万`;
}

/** "已售1.2万"; empty while nothing is sold or less than `atLeast`, the smallest amount of an order. */
export function soldText(value: NumberValue, atLeast?: NumberValue): string {
  const count = toNumber(value);
  return count > 0 && !(count < toNumber(atLeast)) ? `已售${shortCount(value)}` : '';
}

/** A sum as shops write it: "1,234.50", and "0.00" for nothing. */
export const fullMoney = (amount: NumberValue): string => groupedMoney(money(amount || 0));
