/*
 * Checks the reason for refusing an order at a fixed moment, one second before and after it, and
 * exactly on it.
 */
import { orderingRefusal } from './ordering-window';

/**
 * Months count from 0, so 2 is March.
 */
const now = new Date(2027, 2, 1, 12).getTime();
const [before, noon, after] = ['2027-03-01 11:59:59', '2027-03-01 12:00:00', '2027-03-01 12:00:01'];
const early = '还未开始下单';
const late = '下单已结束，不能购买';

// A start or end equal to `now` already refuses, and `explosionItem` lifts the dates only through
// its own `endDate`.
it.each([
  [{}, ''],
  [{ startDate: before, endDate: after }, ''],
  [{ startDate: before, endDate: null }, ''],
  [{ startDate: noon, endDate: after }, early],
  [{ startDate: before, endDate: noon }, late],
  [{ startDate: before, endDate: before, explosionItem: { endDate: before } }, ''],
  [{ startDate: before, endDate: before, explosionItem: { finalPrice: 9 } }, late],
  [{ startDate: before, endDate: after, itemState: '7' }, '商品已下架'],
])('an offer with %j is refused at noon with "%s"', (offer, refusal) =>
  expect(orderingRefusal(offer, now)).toBe(refusal),
);
