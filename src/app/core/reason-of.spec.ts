/*
 * Puts one refusal at a time through `reasonOf`, `failureOf` and `loadFailure` and compares the
 * three messages together. Two of the refusals come from a real `OnceOnly`, so its wording is
 * tested along with theirs.
 */
import { failed, type Refused } from './api-result';
import { failureOf, loadFailure, reasonOf } from './reason-of';
import { OnceOnly } from './requests/once-only';

/** What a page gets for a thing that mustn't be done twice, whose answer is lost. */
const afterLoss = async (look: () => Promise<Refused | { success: true; data: false }>) =>
  (await new OnceOnly().do<string>('pay', () => Promise.resolve(failed()), look)) as Refused;
/**
 * The look succeeds and finds nothing, so `OnceOnly` answers that it isn't done, in the very text
 * by which `isLost` knows a lost line.
 */
const notDone = afterLoss(() => Promise.resolve({ success: true, data: false }));
const unknown = afterLoss(() => Promise.resolve(failed()));

const MAYBE = '网络异常，可能已经提交成功，请稍后再试';
const LOST = '网络异常，请重新尝试';

it.each([
  [
    'in its own words',
    failed({ errorCode: 'x_busi', errorMessage: '编码已存在' }),
    '编码已存在',
    '提交失败',
    '获取信息失败',
  ],
  ['by a code alone', failed({ errorCode: 'x_busi' }), '提交失败', '提交失败', LOST],
  ['without a word', failed({ errorMessage: '' }), '提交失败', '提交失败', LOST],
  ['by no answer', failed({}, '接口出错'), LOST, '提交失败', LOST],
  ['by no answer, and has done nothing', notDone, LOST, '提交失败', LOST],
  ['by no answer, and may have done it', unknown, MAYBE, MAYBE, MAYBE],
])('tells what failed where the platform refuses %s', async (_, refusal, reason, failure, unloaded) => {
  // Some rows hold a refusal, others a promise of one; `await` takes both.
  const refused = await refusal;
  expect([reasonOf(refused, '提交失败', LOST), failureOf(refused, '提交失败'), loadFailure(refused)]).toEqual([
    reason,
    failure,
    unloaded,
  ]);
});
