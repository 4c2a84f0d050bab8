/*
 * Pins down how a string of codes is read, changed and named, with a shorter code standing for the
 * longer ones beneath it.
 */
import { holds, rightNames, switchRight } from './rights';

it('gives and takes a right without touching others', () => {
  expect(switchRight('1006,1009', '1007')).toBe('1006,1009,1007');
  // 101201 begins with 1012, so it goes too.
  expect(switchRight('1006,1009,1012,101201', '1012')).toBe('1006,1009');
  // A single one may come as a number.
  expect([switchRight(1007, '1007'), switchRight(null, '2002')]).toEqual(['', '2002']);
  expect([holds('101201', '1012'), holds('1012', '101201')]).toEqual([true, false]);
  expect(rightNames('1009,1007,2002')).toBe('商品管理、在线客服');
});
