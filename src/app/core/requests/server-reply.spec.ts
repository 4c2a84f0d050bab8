import { readFailure, readReply } from './server-reply';

const failure = { status: 500, statusText: '', url: '' };

it.each([
  ['a success', { flag: true, data: [1], message: 'ok', total: 7 }, true, [1], 'ok'],
  ['flag and data as JSON text', { flag: 'true', data: '[{"a":1}]' }, true, [{ a: 1 }], undefined],
  ['a success without data', { flag: true }, true, [], undefined],
  ['the one text that is no JSON', { flag: true, data: '客服系统下线成功' }, true, '客服系统下线成功', undefined],
  ['other text that is no JSON', { flag: true, data: 'done' }, false, '', ''],
  ['no flag', { data: { a: 1 }, message: 'no' }, false, { a: 1, errorMessage: 'no' }, 'no'],
  ['a refusal without data', { flag: false, message: 'no' }, false, { errorMessage: 'no' }, 'no'],
  [
    'a refusal as text',
    { flag: 'false', data: '{"errorMessage":"x"}', message: 'no' },
    false,
    { errorMessage: 'x' },
    'x',
  ],
  ['a refusal with nothing to read', { flag: false, data: null }, false, '', ''],
])('reads %s', (_, reply, success, data, error) => {
  expect(readReply(reply)).toMatchObject({ success, data, error });
});

it.each([
  ['an envelope in it', { flag: false, data: '{"errorMessage":"x"}' }, { errorMessage: 'x' }, 'x'],
  ['some other page', '<html>', '', '接口出错'],
  ['nothing', undefined, '', '接口出错'],
])('an error status with %s becomes a failed result', (_, error, data, message) => {
  expect(readFailure({ ...failure, error })).toMatchObject({ success: false, data, error: message });
});
