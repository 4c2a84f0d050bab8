/*
 * Checks how amounts and counts are written, with numbers, numeric texts and missing values.
 */
import { groupedMoney, money, shortCount, soldText } from './numbers';

// 1.005 × 100 falls just below 100.5 and needs the nudge in `wholeCents` to round up. Negative
// amounts round by their size, so -12.345 gives -12.35.
it.each([
  [128, '128.00'],
  ['89.5', '89.50'],
  [1.005, '1.01'],
  [0.1 + 0.2, '0.30'],
  [0, '0.00'],
  [-0.001, '0.00'],
  [-12.345, '-12.35'],
  ['', ''],
  [null, ''],
  ['面议', ''],
])('writes the amount %j as "%s"', (value, text) => expect(money(value)).toBe(text));

// Decimals stay as they came, and no comma may follow the minus sign.
it.each([
  [0, '0'],
  ['', '0'],
  [undefined, '0'],
  [12, '12'],
  ['999.10', '999.10'],
  [1000, '1,000'],
  [1234.5, '1,234.5'],
  ['1000000.50', '1,000,000.50'],
  ['12345678901.00', '12,345,678,901.00'],
  [-123456, '-123,456'],
])('groups %j as "%s"', (value, text) => expect(groupedMoney(value)).toBe(text));

// 99960 is rounded to 100 thousands, hence "10万" without a decimal.
it.each([
  [9999, '9999'],
  ['326', '326'],
  [10000, '1万'],
  [12000, '1.2万'],
  [99960, '10万'],
  ['1234567', '123.5万'],
  [null, ''],
])('counts %j as "%s"', (value, text) => expect(shortCount(value)).toBe(text));

it('tells how much is sold only from the smallest order on', () => {
  expect([soldText(12000, 10), soldText(5, 10), soldText(10, '10'), soldText(3), soldText(0, 0)]).toEqual([
    '已售1.2万',
    '',
    '已售10',
    '已售3',
    '',
  ]);
});
