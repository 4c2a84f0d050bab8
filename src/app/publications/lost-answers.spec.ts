/*
 * Checks that isGone() tells a deletion from an answer that proves nothing, which shows here as
 * undefined.
 */
import { failed, succeeded } from '../core/api-result';
import { isGone } from './lost-answers';

it.each([
  ['the platform does not know it', failed({ errorCode: 'info_notexist_busi' }), true],
  ['it is there', succeeded({ state: 1 }), false],
  ['it says so itself', succeeded({ state: 0 }), true],
  ['nobody answers', failed(), undefined],
  ['the session is over', failed({ errorCode: 'user_token_abate_busi' }), undefined],
])('counts something as deleted where %s: %o', async (_, reply, isDeleted) => {
  // The predicate judges successful replies only. Failed ones are sorted by their error code.
  const found = await isGone(Promise.resolve(reply), ({ state }) => state === 0);
  expect(found.success ? found.data : undefined).toBe(isDeleted);
});
