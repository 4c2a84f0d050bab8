import type { CommunityOrder } from '../../../api/order';
import { paidAmount, standardOf } from './order-words';

it.each([
  ['{"颜色":"红","尺码":"M"}', '红 M '],
  ['{"尺码":"均码"}', '均码 '],
  ['{"b":"x","2":"second","1":"first"}', 'first second x '],
  [null, ''],
  ['null', ''],
  ['红色', ''],
])('reads the specs %s as "%s"', (json, text) => expect(standardOf(json)).toBe(text));

it.each([
  [128.5, 20, 108.5],
  [0.3, 0.1, 0.2],
  [128.5, 0, 128.5],
  [128.5, undefined, 128.5],
])('of %f with a coupon of %s, %f were paid', (sumPrice, couponAmount, paid) =>
  expect(paidAmount({ sumPrice, couponAmount } as CommunityOrder)).toBe(paid),
);
