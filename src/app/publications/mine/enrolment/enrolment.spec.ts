/*
 * Checks when an enrolment in an activity can be cancelled or deleted, and how its kind is found.
 */
import type { InfoEnroll } from '../../../../api/infomanage';
import { isActivityEnrolment, withdrawal } from './enrolment';

// Noon on 5 March: an activity ending that day still runs, one that ended on the 4th can be
// deleted.
it.each([
  ['2027-03-06 00:00:00', '2027-03-08 00:00:00', '取消报名'],
  ['2027-03-04 00:00:00', '2027-03-08 00:00:00', undefined],
  ['2027-03-01 00:00:00', '2027-03-05 00:00:00', undefined],
  ['2027-03-01 00:00:00', '2027-03-04 00:00:00', '删除'],
  ['', '', undefined],
  [undefined, undefined, undefined],
])('lets go of an enrolment for %s to %s: %s', (start, end, text) => {
  expect(withdrawal(start, end, new Date('2027-03-05 12:00').getTime())).toBe(text);
});

it('goes by what an enrolment is, and by the address where the platform does not say', () => {
  const answer = { infoType: 2 } as InfoEnroll;
  expect([isActivityEnrolment('1', answer), isActivityEnrolment('1', undefined)]).toEqual([false, true]);
});
