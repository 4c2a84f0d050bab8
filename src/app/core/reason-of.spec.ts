import { failed } from './api-result';
import { reasonOf } from './reason-of';

it.each([
  ['in its own words', failed({ errorCode: 'x_busi', errorMessage: '编码已存在' }), '编码已存在'],
  ['by a code alone', failed({ errorCode: 'x_busi' }), '提交失败'],
  ['without a word', failed({ errorMessage: '' }), '提交失败'],
  ['by no answer', failed({}, '接口出错'), '网络异常，请重新尝试'],
])('tells why the platform refuses %s', (_, refused, reason) => {
  expect(reasonOf(refused, '提交失败')).toBe(reason);
});
