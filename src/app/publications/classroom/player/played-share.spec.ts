/*
 * Runs both functions over one table; 23.6 of 24.3 gives 100, since both round to 24 before the
 * division.
 */
import { isOver, playedShare } from './played-share';

it.each([
  ['the end by whole seconds', 23.6, 24.3, 100],
  ['more than an hour', 61, 3661, 1.67],
  ['a length that was told too short', 30, 24, 100],
  ['an unknown length', 12, undefined, 0],
])('tells how much was played: %s', (_, position, length, percent) => {
  expect(playedShare(position, length)).toBeCloseTo(percent, 2);
  expect(isOver(position, length)).toBe(percent === 100);
});
