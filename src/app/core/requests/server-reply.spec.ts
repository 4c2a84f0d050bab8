/*
 * Feeds raw replies and transport failures to the readers and checks the results that screens get.
 * The table of answers crosses each kind of data with four kinds of call; a pair that is missing
 * from a row has to come out as the failure for no answer. The last two tables follow the text of
 * a refusal, by way of `readReply` and of `readFailure`.
 */
import type { Kind } from '../../../api/call';
import { isDone, readFailure, readReply } from './server-reply';

/**
 * The status isn't zero, so `readFailure` takes this for an answer that makes no sense, unless the
 * body is a record with `data`.
 */
const failure = { status: 500, statusText: '', url: '' };
const noAnswer = { success: false, data: {}, error: '接口出错' };

it('reads a reply with its row count, also where flag and data are JSON text', () => {
  const rows = { success: true, data: [{ a: 1 }], error: 'ok', total: 7 };
  expect(readReply({ flag: true, data: [{ a: 1 }], message: 'ok', total: 7 }, 'list')).toEqual(rows);
  expect(readReply({ flag: 'true', data: '[{"a":1}]', message: 'ok', total: 7 }, 'list')).toEqual(rows);
  expect([isDone({ flag: 'false' }), isDone({ data: [] })]).toEqual([false, false]);
});

const record = { a: 1 };
/** What a call of each kind makes of an answer; undefined where that counts as none. */
const answers: [name: string, data: unknown, result: Partial<Record<Kind, unknown>>][] = [
  ['a list', [record], { list: [record] }],
  ['an empty list', [], { list: [], maybe: {} }],
  ['null', null, { list: [], maybe: {} }],
  ['the empty text', '', { list: [], maybe: {}, value: '' }],
  ['a record', record, { record, maybe: record }],
  ['an empty record', {}, { maybe: {} }],
  // Encrypted for this device, it happens to be all digits.
  ['a text that looks like a number', '1234567890123456789', { value: '1234567890123456789' }],
  ['a text that is no JSON', '客服系统下线成功', { value: '客服系统下线成功' }],
  ['a number', 3, { value: 3 }],
];

// A kind is looked up by its presence in the row, not by its value: the empty text is a good
// answer to a `value` call although it is falsy.
it.each(answers)('takes %s where it belongs, and for no answer elsewhere', (_, data, result) => {
  for (const kind of ['list', 'record', 'maybe', 'value'] as const) {
    const read = readReply({ flag: true, data }, kind);
    expect([kind, read]).toMatchObject([kind, kind in result ? { success: true, data: result[kind] } : noAnswer]);
  }
  // A `nothing` call succeeds with whatever data comes; null stays null and isn't taken for a
  // missing answer.
  expect(readReply({ flag: true, data }, 'nothing').success).toBe(true);
});

// Whatever isn't flagged true is read as a refusal. Its text is the `errorMessage` in the data,
// else the `message`, else empty.
it.each([
  ['a refusal', { flag: false, data: { errorCode: 'x_busi', errorMessage: 'x' }, message: 'no' }, 'x'],
  ['a refusal as text', { flag: 'false', data: '{"errorMessage":"x"}', message: 'no' }, 'x'],
  ['a refusal without a text', { flag: false, message: 'no' }, 'no'],
  ['no flag', { data: { a: 1 }, message: 'no' }, 'no'],
  ['a refusal with nothing to read', { flag: false, data: null }, ''],
])('reads %s', (_, reply, errorMessage) => {
  expect(readReply(reply, 'list')).toMatchObject({ success: false, data: { errorMessage }, error: errorMessage });
});

it.each([
  ['an envelope in it', { flag: false, data: '{"errorMessage":"x"}' }, 'x'],
  ['some other page', '<html>', '接口出错'],
  ['nothing', undefined, '接口出错'],
])('an error status with %s becomes a failed result', (_, error, message) => {
  expect(readFailure({ ...failure, error })).toMatchObject({ success: false, error: message });
});
