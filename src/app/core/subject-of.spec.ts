/*
 * Compares the subjects of two queries, each passed through the same hand-over that a navigation
 * uses. Only names on the subject's list count, so spliceIndex and data change nothing, while
 * rowId and isCopy do.
 */
import { addressed } from './handed-over';
import { subjectOf } from './subject-of';

// Order 7 with and without orderState gives the same subject, since a handed-over record shrinks
// to its orderId. With a callback the whole query counts, so another title is enough to differ.
it.each<[same: boolean, what: string, one: object, other: object]>([
  [true, 'an order, from its list and from its page', { orderId: '7', spliceIndex: '2' }, { orderId: '7' }],
  [false, 'another order', { orderId: '7' }, { orderId: '8' }],
  [false, 'a row of it', { orderId: '7' }, { orderId: '7', rowId: '1' }],
  [true, 'an order that has changed', { orderData: { orderId: '7', orderState: 1 } }, { orderData: { orderId: '7' } }],
  [false, 'another order that was handed over', { orderData: { orderId: '7' } }, { orderData: { orderId: '8' } }],
  [false, 'a copy of an offer', { itemId: '7' }, { itemId: '7', isCopy: true }],
  [false, 'a new activity', { myActivity: '7' }, {}],
  [true, 'another order at the checkout, which keeps what was written for each', { data: { name: 'a' } }, {}],
  [false, 'the question of another form', { callback: 'fill', title: '备注' }, { callback: 'fill', title: '原因' }],
])('same: %s for %s', (isSame, _, one, other) =>
  expect(subjectOf(addressed(one)) === subjectOf(addressed(other))).toBe(isSame),
);
