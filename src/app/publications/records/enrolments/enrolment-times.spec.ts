/*
 * Checks the words and day counts for activities and sales against one fixed moment, with dates
 * given in days from it. A sale is over at the exact time of its end, an activity only when that
 * day has passed.
 */
import { formatStrDate } from '../../../shared/text/dates';
import { activityProgress, goodsTimes, platformProgress, progressText } from './enrolment-times';

const now = new Date(2027, 2, 10, 12).getTime();
const inDays = (days: number) => formatStrDate(now + days * 86_400_000, 'YYYY-MM-DD HH:mm:ss');

// From 3.2 days, activities round up to 4 and the platform's round down to 3. Half a day before
// noon is still today, so that end keeps running.
it.each([
  [3.2, 5, 4, 3],
  [10 / 24, 5, 1, 0],
  [-1, 2, '进行中', '进行中'],
  [-3, -0.5, '进行中', '进行中'],
  [-3, -1, '已结束', '已结束'],
])('an activity from day %s to %s stands at %s, one of the platform at %s', (start, end, activity, platforms) => {
  const times = { infoStartDate: inDays(start), infoEndDate: inDays(end) };
  expect([activityProgress(times, now), platformProgress(times, now)]).toEqual([activity, platforms]);
});

it('says nothing without a start', () => {
  expect([activityProgress({}, now), platformProgress({ infoStartDate: '' }, now)]).toEqual([undefined, undefined]);
  expect([progressText(undefined), progressText(0)]).toEqual(['', '倒计时: 1天']);
});

// A start 1.5 days off is floored to 1, and the text adds one: 2天.
it.each([
  ['begins in a day and a half', 1.5, 4, '倒计时: 2天', true, false],
  ['begins within a day', 0.5, 4, '', true, false],
  ['is running', -1, 2.5, '进行中', true, false],
  ['ends within a day', -1, 0.5, '', true, false],
  ['is over', -4, -0.5, '已结束', false, true],
])('a sale that %s', (_, start, end, text, isPayable, isOver) => {
  const enrolment = { enrollId: 'e', startDate: inDays(start), endDate: inDays(end), state: 1, payState: '1' };
  expect(goodsTimes(enrolment, now)).toEqual({ text, isPayable, isOver });
  // State "6" stops payment even while the sale runs.
  expect(goodsTimes({ ...enrolment, state: '6' }, now).isPayable).toBe(false);
});
