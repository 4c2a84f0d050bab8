/*
 * Pins where `playCount` starts to shorten, and its single decimal.
 */
import { playCount } from './album-row';

it('counts plays in tens of thousands', () =>
  expect([9999, 10_000, '12000', 150_000].map(playCount)).toEqual(['9999', '1W', '1.2W', '15W']));
