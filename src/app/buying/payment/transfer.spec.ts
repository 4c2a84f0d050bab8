/*
 * Checks the arithmetic of deposit and transfer, and the choice of the payment that a transfer
 * report is for.
 */
import { proportionOf, transferAmount, transferIdOf } from './transfer';

// In the last row plain subtraction gives slightly less than 180.3, so `toBe` holds only because
// the result is rounded to cents.
it.each([
  [1000, 9000, true, true, 9000],
  [1000, 9000, false, true, 10000],
  [1000, 10000, false, false, 10000],
  [1000, 10000, true, false, 9000],
  [619.7, 800, true, false, 180.3],
])('with a deposit of %d and %d to transfer', (payOnline, payOffline, counts, didCount, amount) => {
  expect(transferAmount(payOnline, payOffline, counts, didCount)).toBe(amount);
});

// 1 of 200 is 0.5 percent and rounds up to 1; two zeros give 50 instead of a division by zero.
it.each([
  [1000, 9000, 10],
  [1000, 10000, 9],
  [1, 199, 1],
  [0, 0, 50],
])('a deposit of %d beside %d', (payOnline, payOffline, percent) => {
  expect(proportionOf(payOnline, payOffline)).toBe(percent);
});

it.each([
  [[4, 1], 'b'],
  [[1, 4], 'a'],
  [['4', '1'], 'b'],
  [[1], 'a'],
  [[], ''],
])('reports the transfer among payments in the states %j', (states, payId) => {
  // The first payment is called "a" and the second "b".
  const parts = states.map((payState, index) => ({ payId: 'ab'[index], payState, payAbleAmount: 1 }));
  expect(transferIdOf(parts)).toBe(payId);
});
