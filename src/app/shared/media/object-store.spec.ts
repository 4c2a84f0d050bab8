/*
 * Checks when the store asks for a new leave and what a refused one does to the session. The first
 * test swaps fetch and the session services for stubs and counts requests; the second runs the
 * real HttpUtil against a faked platform.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BelongType } from '../../core/constants';
import { HttpUtil } from '../../core/http-util';
import { SecurityService } from '../../core/session/security.service';
import { SignedInUser } from '../../core/session/signed-in-user';
import { FakePlatform, keepSecrets, refusal, started } from '../../core/testing/fake-platform';
import { ObjectStore } from './object-store';

afterEach(() => vi.unstubAllGlobals());

it('keeps the leave to send files for the one who got it', async () => {
  const viewer = signal('');
  // An hour ahead is well beyond the five minutes the store demands, so a second request can only
  // come from a change of user.
  const fetch = vi.fn(async () => Response.json({ flag: true, data: { expire: Date.now() / 1000 + 3600 } }));
  vi.stubGlobal('fetch', fetch);
  TestBed.configureTestingModule({
    providers: [
      { provide: SecurityService, useValue: { checkAppTokenAndTokenNeedRefresh: async () => undefined } },
      { provide: SignedInUser, useValue: { viewer } },
    ],
  });
  const store = TestBed.inject(ObjectStore);
  const askedBy: string[] = [];
  for (const user of ['shop', 'shop', 'brand']) {
    viewer.set(user);
    // Cleared each round, so that the count below speaks for this user alone.
    fetch.mockClear();
    expect(await store.getOSSUploadAccessSignature({ belongType: BelongType.Product })).toBe(true);
    if (fetch.mock.calls.length) askedBy.push(user);
  }
  expect(askedBy).toEqual(['shop', 'brand']);
});

it.each([
  ['that is up to date ends the session', 1, false],
  ['that is still to be renewed says nothing of it', 30 * 60, true],
])('a refusal of a token %s', async (_, tokenAge, isIn) => {
  // Fails as fetch does without a network, so the login that would renew the token can't succeed.
  const lost = () => {
    throw new TypeError('Failed to fetch');
  };
  new FakePlatform({
    'filemanage/ossfile/getuploadaccess': refusal('user_token_abate_busi'),
    'user/login/loginbytoken': lost,
  });
  await started();
  // Kept in ms: an age of 30 puts it 1,800,000 ms back.
  localStorage.setItem('refreshTokenTime', String(Date.now() - tokenAge * 60_000));
  keepSecrets({ token: 'token' });
  const http = TestBed.inject(HttpUtil);
  http.setUserAccess({ userId: 'u1' });
  expect(await TestBed.inject(ObjectStore).getOSSUploadAccessSignature({ belongType: BelongType.Product })).toBe(false);
  expect(http.isLogin()).toBe(isIn);
});
