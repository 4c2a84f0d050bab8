import { failed, succeeded } from '../core/api-result';
import { isGone, Newcomers } from './lost-answers';

it.each([
  ['the platform does not know it', failed({ errorCode: 'info_notexist_busi' }), true],
  ['it is there', succeeded({ state: 1 }), false],
  ['it says so itself', succeeded({ state: 0 }), true],
  ['nobody answers', failed(), undefined],
  ['the session is over', failed({ errorCode: 'user_token_abate_busi' }), undefined],
])('counts something as deleted where %s: %o', async (_, reply, isDeleted) => {
  const found = await isGone(Promise.resolve(reply), ({ state }) => state === 0);
  expect(found.success ? found.data : undefined).toBe(isDeleted);
});

it('finds what is new, and nothing older of the same name', async () => {
  const rows = [{ id: 'old', name: '订货会' }];
  const own = new Newcomers(
    async () => succeeded([...rows]),
    ({ id }) => id,
  );
  const isIt = ({ name }: { name: string }) => name === '订货会';
  expect(await own.look()).toBeUndefined();
  expect(await own.find(isIt)).toMatchObject({ data: false });
  rows.push({ id: 'new', name: '订货会' });
  // Looked for once more before the next try, it is no older one by that.
  await own.look();
  expect(await own.find(isIt)).toMatchObject({ data: { id: 'new' } });
});

it('sends nothing that could not be looked for later', async () => {
  const own = new Newcomers<never>(async () => failed(), String);
  expect(await own.look()).toMatchObject({ success: false });
});
