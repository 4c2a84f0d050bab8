/*
 * Checks that the stored record, the login token and what SignedInUser shows stay in step when
 * another tab, a refused request or a slow storage interferes. Another tab is played by changing
 * localStorage and then sending the storage event by hand. SignedInUser compares sessionStorage
 * with localStorage in its constructor, so a test about a reopened tab fills both before the first
 * inject.
 */
import { TestBed } from '@angular/core/testing';
import { HttpUtil } from '../http-util';
import { atHand } from '../own-storage';
import { FakePlatform, keepSecrets, success } from '../testing/fake-platform';
import { SessionEnd } from './session-end';
import { SessionSecrets } from './session-secrets';
import { SignedInUser } from './signed-in-user';

afterEach(() => vi.unstubAllGlobals());

/** What the browser tells the other tabs. */
function changeElsewhere(record: string | null): void {
  // Stored before the event goes out, because the listener looks only at the key and then reads
  // localStorage itself.
  if (record) localStorage.setItem('userAccess', record);
  else localStorage.removeItem('userAccess');
  tell(record);
}

/**
 * A browser sends this event only to the other documents, never to the one that wrote.
 */
const tell = (newValue: string | null) => dispatchEvent(new StorageEvent('storage', { key: 'userAccess', newValue }));

it('follows the other tabs of the browser, and shows nobody before his token is here', async () => {
  new FakePlatform();
  const user = TestBed.inject(SignedInUser);
  const secrets = TestBed.inject(SessionSecrets);
  const load = vi.spyOn(secrets, 'load').mockImplementation(async () => {
    await Promise.resolve();
    keepSecrets({ token: 'new-token' });
  });
  changeElsewhere('{"userId":"u1"}');
  // The load has begun within the event, but the id is set only after it has finished.
  expect([user.viewer(), load.mock.calls.length]).toEqual(['', 1]);
  // What a visitor is refused in the meantime doesn't sign the new user out.
  TestBed.inject(SessionEnd).check({ data: { errorCode: 'user_token_notexist_busi' } }, '');
  await expect.poll(() => [user.viewer(), secrets.get('token')]).toEqual(['u1', 'new-token']);
  changeElsewhere(null);
  // Without a record nothing is awaited, so the sign-out shows at once and needs no polling.
  expect([user.viewer(), secrets.get('token')]).toEqual(['', '']);

  // A tab that slept hears of a sign-out when the next user is there already.
  changeElsewhere('{"userId":"u2"}');
  // Only the event says null. The record of u2 is still stored, so the token is loaded again
  // instead of forgotten.
  tell(null);
  await expect.poll(() => [user.viewer(), secrets.get('token')]).toEqual(['u2', 'new-token']);
});

it('stays signed in elsewhere when this tab is refused because its storage is slow', () => {
  new FakePlatform();
  localStorage.setItem('userAccess', '{"userId":"u1"}');
  const user = TestBed.inject(SignedInUser);
  // A promise that never settles keeps the storage in the state of still being read.
  TestBed.inject(SessionSecrets).reading = new Promise(() => undefined);
  TestBed.inject(SessionEnd).check({ data: { errorCode: 'user_token_notexist_busi' } }, '');
  expect([user.viewer(), user.isKnown, localStorage.getItem('userAccess')]).toEqual(['', false, '{"userId":"u1"}']);
  // Setting even the same record ends the hiding.
  user.set({ userId: 'u1' });
  expect(user.viewer()).toBe('u1');
});

it('takes over neither the record nor the token of the last user, which a storage that hung has kept', async () => {
  new FakePlatform({ 'user/userinfo/getmyuserinfo': success({ userId: 'u1', userName: '王芳' }) });
  const http = TestBed.inject(HttpUtil);
  http.setUserAccess({ userId: 'u2' });
  keepSecrets({ token: 'token of u1' });
  // The platform answers with u1 while the record names u2, so the answer is refused.
  expect(await http.refreshUserAccess()).toMatchObject({ success: false });
  expect(http.getUserAccess()).toMatchObject({ userId: 'u2' });
  keepSecrets({ tokenOwner: 'u1' });
  await TestBed.inject(SessionSecrets).load();
  expect(http.getUserAccess()).toMatchObject({ userId: 'u2', token: '' });
});

it('leaves the token to whoever has signed in while this tab was closed', async () => {
  new FakePlatform();
  // The tab's own copy is read before the shared one, so u1 would win if the constructor didn't
  // drop a copy whose id differs.
  sessionStorage.setItem('userAccess', '{"userId":"u1"}');
  localStorage.setItem('userAccess', '{"userId":"u2"}');
  keepSecrets({ token: 'token of u2', tokenOwner: 'u2' });
  await TestBed.inject(SessionSecrets).load();
  expect(TestBed.inject(SignedInUser).get()).toMatchObject({ userId: 'u2', token: 'token of u2' });
});

it('does not bring back a user who left while this tab was closed', () => {
  new FakePlatform();
  sessionStorage.setItem('userAccess', '{"userId":"u1"}');
  expect(TestBed.inject(SignedInUser).viewer()).toBe('');
  expect(TestBed.inject(SignedInUser).isKnown).toBe(false);
});

it('leaves nothing of a user under names that know of no owner, whatever way he goes', () => {
  new FakePlatform();
  const user = TestBed.inject(SignedInUser);
  const left = () => atHand.read('homeItem');
  atHand.write('homeItem', '[]');
  user.set({ userId: 'u1' });
  // As a visitor he was on his way already.
  expect([left(), sessionStorage.getItem('homeItem')]).toEqual(['[]', '[]']);
  // Names are dropped when a known id changes: from u1 to u2 here, from u2 to nobody below, but
  // not from nobody to u1.
  user.set({ userId: 'u2' });
  expect(left()).toBeNull();
  atHand.write('homeItem', '[]');
  changeElsewhere(null);
  expect(left()).toBeNull();
});
