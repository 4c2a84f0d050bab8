/*
 * Pins the order of the combinations and what one list or none gives.
 */
import { doExchange } from './words';

it('combines the values of specs, the first slowest', () => {
  expect(doExchange([['红', '蓝'], ['S', 'M'], ['长']])).toEqual(['红  S  长', '红  M  长', '蓝  S  长', '蓝  M  长']);
  expect([doExchange([['红', '蓝']]), doExchange([])]).toEqual([['红', '蓝'], []]);
});
