/*
 * Pins the plain functions for messages: which ones carry a time, when two count as one, and from
 * whose side an order is told. `at` builds messages of the same day that differ only in what a
 * case names.
 */
import type { ChatMessage } from '../../../api/chat';
import { isRepeat, orderOf, type Said, timeAfter, timed } from './said';

const at = (time: string, more: Partial<Said> = {}) =>
  ({ send_id: 'u1', msg_type: 1, msg: '好', creat_time: `2027-03-05 ${time}`, ...more }) as ChatMessage;

it('messages within five minutes stand under one time', () => {
  const page = ['10:00:00', '10:03:00', '10:05:00', '10:09:59', '10:10:00'].map((time) => at(time));
  // Each is measured from the last time shown, not from the message before: 10:05:00 is only two
  // minutes after 10:03:00, but exactly five after 10:00:00. 10:09:59 is a second short of five
  // after 10:05:00.
  expect(timed(page).map(({ time }) => time?.slice(11))).toEqual([
    '10:00:00',
    undefined,
    '10:05:00',
    undefined,
    '10:10:00',
  ]);

  const before = timed([at('10:00:00'), at('10:04:00')]);
  // 10:04:00 carries no time, so the search goes back to 10:00:00.
  expect(timeAfter(before, at('10:04:59'))).toBeUndefined();
  expect(timeAfter(before, at('10:05:00'))).toBe('2027-03-05 10:05:00');
  expect(timeAfter([], at('10:00:00'))).toBe('2027-03-05 10:00:00');
});

it.each([
  ['the same id', { id: '1' }, { id: '1', msg: '…' }, true],
  ['other ids in the same second', { id: '1' }, { id: '2' }, false],
  ['the same words of the same second, one without an id', { id: '1' }, {}, true],
  ['other words of the same second', {}, { msg: '的' }, false],
  ['somebody else’s same words', {}, { send_id: 'u2' }, false],
])('a repeat or not: %s', (_, one, other, isOne) => {
  expect(isRepeat(at('10:00:00', one), at('10:00:00', other))).toBe(isOne);
});

it('a buyer’s order is a sale to the seller who gets its card', () => {
  const card = { msg: '{"orderId":"1","userType":"buyer"}' };
  expect(orderOf(card, true)).toEqual({ orderId: '1', userType: 'buyer' });
  expect(orderOf(card, false)).toEqual({ orderId: '1', userType: 'seller' });
});
