/*
 * Checks which numbers wheelsFor puts on the year, month and day wheels, near the limits and in
 * February.
 */
import { wheelsFor } from './date-field';

it.each<[string, Parameters<typeof wheelsFor>[0], number[][]]>([
  ['the end of a year', [2026, 12, 25], [[2026, 2027], [12], [20, 31]]],
  ['the beginning of the next', [2027, 1, 1], [[2026, 2027], [1], [1, 9]]],
])('the wheels hold no date out of reach at %s', (_, chosen, ends) => {
  const wheels = wheelsFor(chosen, [2026, 12, 20], [2027, 1, 9]);
  // The Set folds the two ends of a wheel with one number into one: [12], not [12, 12].
  expect(wheels.map((wheel) => [...new Set([wheel[0], wheel.at(-1)])])).toEqual(ends);
});

it('a month is as long as it is', () => {
  const lengthOf = (year: number) => wheelsFor([year, 2, 1], [1900, 1, 1], [2099, 12, 31])[2].length;
  expect([lengthOf(2024), lengthOf(2025)]).toEqual([29, 28]);
});
