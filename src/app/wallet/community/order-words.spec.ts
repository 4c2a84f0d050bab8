/*
 * Checks that the coupon is taken off in whole cents, and that a coupon of 0 or none leaves the
 * sum alone.
 */
import type { CommunityOrder } from '../../../api/community';
import { paidAmount } from './order-words';

// `toBe` allows no tolerance: unrounded, 0.3 - 0.1 gives 0.19999999999999998 and the second row
// would fail.
it.each([
  [128.5, 20, 108.5],
  [0.3, 0.1, 0.2],
  [128.5, 0, 128.5],
  [128.5, undefined, 128.5],
])('of %f with a coupon of %s, %f were paid', (sumPrice, couponAmount, paid) =>
  expect(paidAmount({ sumPrice, couponAmount } as CommunityOrder)).toBe(paid),
);
