/*
 * Checks the flags that `shownOrder` derives, the deadlines and countdowns, and the reading of
 * cancel reasons. Small builders make orders with harmless defaults, and each case overrides only
 * what it is about. A fixed `now` is handed to the functions that compare with the present, so
 * results don't depend on the day of the run. Many cases are run for both detail and list, because
 * the two get their payments under different names.
 */
import type { PayRecord, SentOrder } from '../../../api/order';
import { formatStrDate } from '../../shared/text/dates';
import { getReason } from './order-codes';
import { closingTime, countDownText, deadlineOf, receiptTime } from './order-deadlines';
import { type OrderFlags, type OrderView, shownOrder } from './shown-order';

/**
 * Months count from 0, so this is noon on 10 March 2024, local time.
 */
const now = new Date(2024, 2, 10, 12).getTime();
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
/**
 * A negative span lies ahead: `ago(-HOUR)` is 2024-03-10 13:00:00.
 */
const ago = (ms: number) => formatStrDate(now - ms, 'YYYY-MM-DD HH:mm:ss');

/**
 * Not late by default, with an hour left. The id comes from the sum, so two parts of 500 share the
 * id p500.
 */
const part = (payState: number, payAbleAmount = 100, more: Partial<PayRecord> = {}): PayRecord => ({
  payId: `p${payAbleAmount}`,
  payState,
  payAbleAmount,
  timeLimit: ago(-HOUR),
  ...more,
});
/**
 * The sale ends a day after `now` unless a case says otherwise.
 */
const row = (priceMode: number, more: object = {}) => ({
  priceMode,
  endDate: ago(-24 * HOUR),
  afterSaleState: 0,
  ...more,
});
const order = (fields: object) => ({ orderId: 'o1', orderRowList: [], ...fields }) as unknown as SentOrder;

const detail: OrderView = { side: 'buyer', place: 'detail' };
const list: OrderView = { side: 'buyer', place: 'list' };

// The columns are the name, the fields, the flags expected in the detail, and those that differ in
// the list. A payment exactly 60 s late isn't timed out yet, one 61 s late is.
it.each<[string, object, Partial<OrderFlags>, Partial<OrderFlags>]>([
  ['unpaid', { payRecord: [part(1)] }, { timeoutPayment: false, isShowPayment: true, isShowCancel: true }, {}],
  ['60 s late', { payRecord: [part(1, 1, { timeLimit: ago(MINUTE) })] }, { timeoutPayment: false }, {}],
  [
    '61 s late, with the time in ms',
    { payRecord: [part(1, 1, { timeLimit: now - MINUTE - 1000 })] },
    { timeoutPayment: true, isShowCancel: false },
    {},
  ],
  [
    'with a paid deposit and a reported transfer',
    { buyDate: ago(2 * MINUTE), payRecord: [part(4), part(2, 900)] },
    { timeoutPayment: false, feedback: true, payFrontMoney: true, payOffline: 900, isShowPayment: false },
    { timeoutPayment: true },
  ],
  [
    'with a transfer to follow, its payments as text',
    { payRecord: JSON.stringify([part(4, 100, { payWay: 2 }), part(1, 900, { payWay: 4 })]) },
    { isShowFeedback: true, isShowPayment: false, isShowCancel: false, payFrontMoney: true },
    {},
  ],
  [
    'with the transfer as its first part',
    { payRecord: [part(1, 900, { payWay: 4 }), part(4)] },
    { isShowFeedback: true, isShowPayment: false, payFrontMoney: true, payOffline: 900 },
    {},
  ],
  [
    'with a transfer that the buyer has only looked at, its sums as texts',
    { payRecord: JSON.stringify([part(1, 100), part(1, 900)]).replaceAll(/(100|900)(?=,)/g, '"$1"') },
    { isShowCancel: true, payOffline: 900, payFrontMoney: false },
    {},
  ],
  ['with equal parts', { payRecord: [part(4, 500), part(1, 500)] }, { payFrontMoney: false, isShowFeedback: true }, {}],
])('an order to be paid, %s', (_, fields, inDetail, differently) => {
  // `fields` comes last, so a case can replace the purchase date, which is `now` by default.
  const unpaid = order({ orderState: '1', buyDate: ago(0), ...fields });
  expect(shownOrder(unpaid, detail, now)).toMatchObject(inDetail);
  // The list gets the same payments as `payList`, without any `payRecord`.
  const { payRecord, ...rest } = unpaid;
  const inList = shownOrder({ ...rest, payList: payRecord }, list, now);
  expect(inList).toMatchObject({ ...inDetail, ...differently });
  // `toMatchObject` looks only at the flags named, so the number of payments is compared
  // separately.
  expect(inList.payRecord).toHaveLength(shownOrder(unpaid, detail, now).payRecord.length);
});

const DAY = 24 * HOUR;
// The two booleans are `canRefund` and `isShowCancel`. Exactly 24 hours after creation both still
// hold, a minute later neither does. Once a part has left, a refund can remain possible while
// cancelling the whole is not.
it.each<[string, object, boolean, boolean]>([
  ['a team sale of the last 24 hours', { createDate: ago(DAY), orderRowList: [row(6)] }, true, true],
  ['a team sale of yesterday', { createDate: ago(DAY + MINUTE), orderRowList: [row(6)] }, false, false],
  ['a team sale that has ended', { orderRowList: [row(6, { endDate: ago(1000) })] }, false, false],
  ['a team sale given back already', { orderRowList: [row(6, { afterSaleState: '1' })] }, false, false],
  ['other goods', { orderRowList: [row(3)] }, false, false],
  [
    'other goods beside a team sale that has ended',
    { orderRowList: [row(3), row(6, { endDate: null })] },
    false,
    false,
  ],
  ['a team sale that has left', { orderRowList: [row(6, { sentAmount: '1' })] }, true, false],
  ['a team sale that has left as a whole', { orderState: 3, orderRowList: [row(6)] }, true, false],
  ['a team sale that has arrived', { orderState: 4, orderRowList: [row(6)] }, false, false],
  ['a team sale beside one that has left', { orderRowList: [row(6), row(6, { sentAmount: 1 })] }, true, false],
])('gives back %s, and lets all of it be cancelled', (_, fields, refund, cancel) => {
  const paid = order({ orderState: 2, priceMode: 6, createDate: ago(HOUR), ...fields });
  const flags = [detail, list].map((view) => shownOrder(paid, view, now));
  expect(flags.map(({ canRefund }) => canRefund)).toEqual([refund, refund]);
  expect(flags.map(({ isShowCancel }) => isShowCancel)).toEqual([cancel, cancel]);
  // Sellers aren't offered to cancel in any of these cases, even where the buyer is.
  expect(shownOrder(paid, { ...detail, side: 'seller' }, now).isShowCancel).toBe(false);
});

// The limit lies between 29 and 31 days. The flag may come as the text 'true', and state 3 is
// refused even with a finish date.
it.each([
  [29, false, 4, true],
  [31, false, 4, false],
  [1, 'true', 4, false],
  [1, false, 3, false],
])('an order finished %d days ago, evaluated: %s, in state %d', (days, evaluationFlag, orderState, can) => {
  const finished = order({ orderState, evaluationFlag, finishDate: ago(days * DAY) });
  expect(shownOrder(finished, detail, now).canEvaluation).toBe(can);
});

it('counts down to what the platform does by itself', () => {
  const at = (time: string) => new Date(`2024-03-10 ${time}`).getTime();
  const limited = (timeLimit: string) => ({ payRecord: [part(1, 1, { timeLimit: `2024-03-10 ${timeLimit}` })] });
  // The seconds of the limit make no difference here: 12:00:25 and 12:00:00 both close at
  // 12:01:10.
  expect([closingTime(limited('12:00:25')), closingTime(limited('12:00:00'))]).toEqual([
    at('12:01:10'),
    at('12:01:10'),
  ]);

  const until = at('12:01:10');
  const text = (before: number) => countDownText({ until, what: '自动关闭' }, until - before);
  // 26 hours and 3 minutes split into 1 day, 2 hours and 3 minutes. Past the end the count stays
  // at 0 instead of going negative.
  expect([text(26 * HOUR + 3 * MINUTE), text(45_000), text(0), text(-9000)]).toEqual([
    '剩余1天2小时3分钟自动关闭',
    '剩余45秒自动关闭',
    '剩余0秒自动关闭',
    '剩余0秒自动关闭',
  ]);

  const midnight = (day: number) => new Date(2024, 2, day).getTime();
  // Whole days count from midnight of the day of sending: 1 March at 18:30 plus 15 days is the
  // start of 16 March.
  expect(receiptTime({ sendDate: '2024-03-01 18:30:00' })).toBe(midnight(16));
  // Without a `sendDate` the `deliveryTime` counts, with 10 days: from 1 March to 11 March.
  expect(receiptTime({ sendDate: null, deliveryTime: '2024-03-01 09:00:00' })).toBe(midnight(11));
  expect(receiptTime({})).toBeUndefined();

  const unpaid = shownOrder(order({ orderState: 1, payRecord: [part(1)] }), detail, now);
  expect([deadlineOf(unpaid, 'buyer', now)?.what, deadlineOf(unpaid, 'seller', now)]).toEqual(['自动关闭', undefined]);
  const sent = shownOrder(order({ orderState: 3, sendDate: '2024-02-01 09:00:00' }), detail, now);
  // Sent on 1 February, its time ran out in the middle of that month, and a deadline that has
  // passed isn't given.
  expect(deadlineOf(sent, 'buyer', now)).toBeUndefined();
});

it('reads why an order was cancelled', () => {
  // Codes are read as number or text, and a reason already in words stays as it is. 15, 99 and
  // null give an empty text.
  expect([1, '11', '超期未付款', 15, 99, null].map(getReason)).toEqual([
    '买错了/不想要了',
    '其他原因',
    '超期未付款',
    '',
    '',
    '',
  ]);
});
