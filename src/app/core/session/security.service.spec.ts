/*
 * Runs the session code against a fake platform that records what is sent and answers by path, to
 * pin down when the app token, the login token and the read credentials are renewed, shared or
 * dropped. A test sets the ages in local storage and the tokens among the secrets, sends a request
 * or signs in, and then reads `platform.sent` and what is left of the session. Timers and the date
 * are faked, so pauses pass when a test advances them. Several tests hold an answer back, to let a
 * sign-out or another user come in between.
 */
import { TestBed } from '@angular/core/testing';
import { credentialStorage } from '../../phone/credential-storage';
import { EventBus } from '../event-bus';
import { HttpUtil } from '../http-util';
import { Identity } from '../identity';
import { FakePlatform, keepSecrets, refusal, started, success } from '../testing/fake-platform';
import { SecurityService } from './security.service';
import { SessionEnd } from './session-end';
import { SessionSecrets } from './session-secrets';

const MINUTE = 60_000;
const GOODS = 'product/spottradeditem/itemsearch';
const BY_TOKEN = 'user/login/loginbytoken';

/**
 * Text, since local storage holds nothing else. Negative minutes give a time ahead of now.
 */
const minutesAgo = (minutes: number) => String(Date.now() - minutes * MINUTE);
const readAccess = (secondsLeft: number) => JSON.stringify({ expiration: Date.now() + secondsLeft * 1000 });

/** A client that has started and is at work: everything is fresh but what the test ages. */
async function atWork({ appTokenAge = 1, tokenAge = 1, secondsLeft = 3600, token = '' } = {}) {
  // The start makes an app login of its own, so the ages and the old tokens are written after it.
  // `token` is empty by default, which makes the client a visitor's.
  await started();
  localStorage.setItem('refreshAppTokenTime', minutesAgo(appTokenAge));
  localStorage.setItem('refreshTokenTime', minutesAgo(tokenAge));
  keepSecrets({ decryptAppToken: 'old-app-token', oss_read_accessObj: readAccess(secondsLeft), token });
}

const request = () => TestBed.inject(HttpUtil).getData(GOODS, { pageNum: 1, pageSize: 10 });

// What isn't listed here stays real, so work that needs no timer goes on while the clock stands
// still.
beforeEach(() => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] }));
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

describe('the app login', () => {
  it('proves to the platform that this is its own client, and marks every later request', async () => {
    const platform = new FakePlatform();
    // Set before the start, because the start makes the login whose proof has this id as its third
    // part.
    localStorage.setItem('terminalId', 'phone-1');
    await started();
    expect(await platform.secret('user/security/applogin', 'securityContent')).toBe('tamsora&3.1.5&phone-1&1');

    await request();
    expect(platform.sent.at(-1)).toMatchObject({ path: GOODS, appToken: 'new-app-token' });
  });

  // The columns are the token's age and the logins that a request then causes. A token falls due
  // somewhere between 26 and 29 minutes. One dated ten hours ahead has to count as due too: by its
  // age alone it would look new until the clock had caught up.
  it.each([
    [10, 0],
    [26, 0],
    [29, 1],
    // The clock was ahead.
    [-600, 1],
  ])('a token of %i minutes leads to %i logins', async (appTokenAge, logins) => {
    const platform = new FakePlatform();
    await atWork({ appTokenAge });
    await request();
    // One login belongs to the start, so a token of 29 minutes makes two in all.
    expect(platform.count('user/security/applogin')).toBe(1 + logins);
    expect(platform.sent.at(-1)!.appToken).toBe(logins ? 'new-app-token' : 'old-app-token');
  });

  // At 29 minutes the token is due but still accepted, so four of five requests needn't wait for
  // the first. At 31 minutes it has run out, and all five go out with the new one.
  it.each([
    ['go on with the old token', 29, Array(4).fill('old-app-token')],
    ['wait where that has run out', 31, Array(4).fill('new-app-token')],
  ])('is made by the first of several requests; the others %s', async (_, appTokenAge, others) => {
    const platform = new FakePlatform();
    await atWork({ appTokenAge });
    await Promise.all(Array.from({ length: 5 }, request));
    expect(platform.count('user/security/applogin')).toBe(2);
    const tokens = platform.sent.filter(({ path }) => path === GOODS).map(({ appToken }) => appToken);
    // The requests may arrive in any order. Sorting puts the new tokens before the old ones, which
    // makes the lists comparable.
    expect(tokens.sort()).toEqual(['new-app-token', ...others]);
  });

  // The advances add up, so the counts are taken after 1, 3 and 7 seconds, with one, two and three
  // tries. An hour more brings the number to nine, the first try and eight repeats, and there it
  // stops.
  it('is tried eight times more, each time after twice the pause, while the server has no key', async () => {
    const platform = new FakePlatform({ 'user/security/getrsakey': refusal('no_key_busi') });
    TestBed.inject(SecurityService);
    const tries = async (seconds: number) => {
      await vi.advanceTimersByTimeAsync(seconds * 1000);
      return platform.count('user/security/getrsakey');
    };
    expect(await tries(1)).toBe(1);
    expect(await tries(2)).toBe(2);
    expect(await tries(4)).toBe(3);
    expect(await tries(3600)).toBe(9);
  });

  it.each([
    ['user/login/loginbypasswd', () => TestBed.inject(SecurityService).loginByPasswd('13800000001', '123456', 1)],
    [GOODS, request],
  ])('is made at once for whoever asks for %s during such a pause', async (path, ask) => {
    const answers: Record<string, object> = { 'user/security/getrsakey': refusal('no_key_busi') };
    const platform = new FakePlatform(answers);
    TestBed.inject(SecurityService);
    await vi.advanceTimersByTimeAsync(60_000);
    // The platform was given this very object, so from here on the key is to be had again, while
    // the client still sits in its pause.
    delete answers['user/security/getrsakey'];
    // The clock isn't advanced any more: a call that waited for the end of the pause would never
    // return.
    await ask();
    expect(platform.sent.at(-1)).toMatchObject({ path, appToken: 'new-app-token' });
  });
});

describe('read credentials', () => {
  // The columns are the seconds left and the fetches expected. At 100 seconds the credentials are
  // due, and two requests share one fetch; at 200 they are not.
  it.each([
    [100, 1],
    [200, 0],
  ])('with %i seconds left are fetched %i times for two requests at once', async (secondsLeft, fetches) => {
    const platform = new FakePlatform();
    await atWork({ secondsLeft });
    // Forgets what the start has sent, so the count covers the two requests alone.
    platform.sent.length = 0;
    await Promise.all([request(), request()]);
    expect(platform.count('filemanage/ossfile/getreadaccess')).toBe(fetches);
  });

  it('are asked for once the platform knows its own client', async () => {
    const platform = new FakePlatform();
    // Both the app token and the credentials have run out. If the credentials were asked for
    // first, that request would still carry the old app token.
    await atWork({ appTokenAge: 31, secondsLeft: 0 });
    await TestBed.inject(SecurityService).getOSSReadAccessSignatureTimer();
    expect(platform.sent.at(-1)).toMatchObject({
      path: 'filemanage/ossfile/getreadaccess',
      appToken: 'new-app-token',
    });
  });

  it('that are refused hold no request back', async () => {
    const platform = new FakePlatform({ 'filemanage/ossfile/getreadaccess': refusal('oss_busi') });
    await atWork({ secondsLeft: 0 });
    // `RequestSender.send` waits for its gate the first time but goes on whatever the gate tells,
    // so a refusal delays a request and doesn't stop it.
    await Promise.all([request(), request()]);
    expect(platform.count(GOODS)).toBe(2);
  });
});

describe('the login token', () => {
  const user = { userId: 'u1', companyType: 3 };

  it('is renewed once for two requests, which carry the one that they were made with', async () => {
    const platform = new FakePlatform({
      // The answer is a function because the token is sealed with what this very request has
      // brought along.
      [BY_TOKEN]: async (params: Record<string, string>) =>
        success({ ...user, token: platform.seal('new-token', params) }),
    });
    await atWork({ token: 'old-token', tokenAge: 26 });
    await Promise.all([request(), request()]);
    expect(platform.count(BY_TOKEN)).toBe(1);
    expect(await platform.secret(BY_TOKEN, 'encryptedToken')).toBe('old-token');
    const tokens = platform.sent.filter(({ path }) => path === GOODS).map(({ params }) => params['token']);
    // `send` reads the token before it waits for the gate. The renewal is over by the time the
    // requests go out, and yet both carry the old token.
    expect(tokens).toEqual(['old-token', 'old-token']);
    expect(TestBed.inject(HttpUtil).getUserAccess()).toEqual({ ...user, token: 'new-token' });
    // The new token is at hand through `getUserAccess`, but its plain text may stand neither in
    // local storage nor in the stored user record.
    expect([localStorage, platform.store.get('userAccess')].map((one) => JSON.stringify(one)).join()).not.toContain(
      'new-token',
    );
  });

  // The second column tells whether the code ends the session. How a code begins doesn't decide
  // it: `user_token_query_sys` leaves the user signed in, with the old token in place, while
  // `gateway_userlogin_nouser_busi` signs him out.
  it.each([
    ['user_tokenlogin_busi', true],
    ['gateway_userlogin_nouser_busi', true],
    ['user_user_frozen_error', true],
    ['gateway_system_error_busi', false],
    ['gateway_apptoken_invalid_busi', false],
    ['user_param_empty_busi', false],
    ['user_token_query_sys', false],
  ])('that is refused by %s signs the user out for good: %s', async (code, isOut) => {
    const platform = new FakePlatform({ [BY_TOKEN]: refusal(code) });
    await atWork({ token: 'old-token', tokenAge: 26 });
    TestBed.inject(HttpUtil).setUserAccess(user);
    await request();
    expect(TestBed.inject(HttpUtil).isLogin()).toBe(!isOut);
    expect(TestBed.inject(SessionSecrets).get('token')).toBe(isOut ? '' : 'old-token');
    expect(platform.store.has('userAccess')).toBe(!isOut);
  });

  // The second column tells, by the number of the try, whether a renewal gets no reply. With
  // `tries < 2` the first is lost: the request goes out with the old token, is refused, passes the
  // gate once more and is repeated with the new token. Where every renewal is lost, the refusal is
  // handed to the caller but the session stays, since an old token proves nothing. Only a renewal
  // that is itself refused ends the session.
  it.each<[string, (tries: number) => boolean, object]>([
    ['is answered', () => false, { tokens: ['old-token', 'new-token'], isDone: true, token: 'new-token', isIn: true }],
    [
      'is lost once',
      (tries) => tries < 2,
      { tokens: ['old-token', 'new-token'], isDone: true, token: 'new-token', isIn: true },
    ],
    ['is lost for good', () => true, { tokens: ['old-token'], isDone: false, token: 'old-token', isIn: true }],
    ['is refused', () => false, { tokens: ['old-token'], isDone: false, token: '', isIn: false }],
  ])('that is refused for its age says nothing of the session: its renewal %s', async (renewal, isLost, outcome) => {
    let tries = 0;
    const platform = new FakePlatform({
      // The platform takes the new token alone, so a success shows that the request was sent a
      // second time.
      [GOODS]: ({ token }: Record<string, string>) =>
        token === 'new-token' ? success([]) : refusal('user_token_abate_busi'),
      [BY_TOKEN]: (params: Record<string, string>) => {
        // An error of the kind that `fetch` throws when the network fails, as opposed to a
        // refusal, which is an answer.
        if (isLost(++tries)) throw new TypeError('Failed to fetch');
        if (renewal === 'is refused') return refusal('user_tokenlogin_busi');
        return success({ ...user, token: platform.seal('new-token', params) });
      },
    });
    // The token is 1800 minutes old, so the first request already finds it due.
    await atWork({ token: 'old-token', tokenAge: 30 * 60 });
    TestBed.inject(HttpUtil).setUserAccess(user);
    const { success: isDone } = await request();
    const tokens = platform.sent.filter(({ path }) => path === GOODS).map(({ params }) => params['token']);
    const token = TestBed.inject(SessionSecrets).get('token');
    expect({ tokens, isDone, token, isIn: TestBed.inject(HttpUtil).isLogin() }).toEqual(outcome);
  });

  it('is renewed once the platform knows its own client, also for the chat after a long sleep', async () => {
    const platform = new FakePlatform();
    await atWork({ appTokenAge: 31, tokenAge: 31, token: 'old' });
    // Called directly, without a request around it. The last thing sent must be the token renewal
    // with the new app token, which shows that the app login came first.
    await TestBed.inject(SecurityService).checkTokenRefreshTimer();
    expect(platform.sent.at(-1)).toMatchObject({ path: BY_TOKEN, appToken: 'new-app-token' });
  });

  // The session ends at one of two moments: while the platform makes its answer, or after the new
  // token has been handed to the secrets. In both the sign-in has to report failure and leave no
  // token behind.
  it.each(['before it arrives', 'while it is stored'])('of a session that ends %s brings nobody back', async (when) => {
    const end = () => void TestBed.inject(SessionEnd).endSession();
    const platform = new FakePlatform({
      [BY_TOKEN]: async (params: Record<string, string>) => {
        if (when === 'before it arrives') end();
        return success({ ...user, token: platform.seal('new-token', params) });
      },
    });
    await atWork({ token: 'old-token' });
    TestBed.inject(HttpUtil).setUserAccess(user);
    const secrets = TestBed.inject(SessionSecrets);
    // The original is bound before the spy takes its place; the mock would otherwise call itself.
    const set = secrets.set.bind(secrets);
    vi.spyOn(secrets, 'set').mockImplementation((name, value) => {
      const stored = set(name, value);
      // Ends the session before the caller can go on from its write, so what follows the write has
      // to look at the session again.
      if (name === 'token') end();
      return stored;
    });
    const { success: isSignedIn } = await TestBed.inject(SecurityService).loginByToken('old-token');
    expect([isSignedIn, TestBed.inject(HttpUtil).isLogin(), secrets.get('token')]).toEqual([false, false, '']);
  });

  it('holds on one device: its id outlives the loss of local storage', async () => {
    const platform = new FakePlatform({
      [BY_TOKEN]: async (params: Record<string, string>) =>
        success({ ...user, token: platform.seal('new-token', params) }),
    });
    localStorage.setItem('terminalId', 'phone-1');
    keepSecrets({ token: 'old-token' });
    await started();
    // As the next run finds it.
    localStorage.clear();
    // The id is gone from memory as well as from local storage, so it has to come from somewhere
    // that outlasts both.
    TestBed.inject(SecurityService).terminalId = '';
    await TestBed.inject(SecurityService).loginByToken('new-token');
    expect(platform.sent.findLast(({ path }) => path === BY_TOKEN)!.params['terminalId']).toBe('phone-1');
  });
});

describe('a start with the login token of an earlier run', () => {
  // Both entries are null until the client has settled for whom it acts. In these tests a visitor
  // gives an empty type and `Y`, and a user of type 2 gives `2` and `N`.
  const identity = () => [localStorage.getItem('tempCompanyType'), localStorage.getItem('isSpotGoods')];
  /** The app token is fresh, the login token a day old. */
  const start = () => {
    localStorage.setItem('refreshAppTokenTime', minutesAgo(1));
    localStorage.setItem('refreshTokenTime', minutesAgo(24 * 60));
    keepSecrets({ decryptAppToken: 'app-token', token: 'old-token', oss_read_accessObj: readAccess(3600) });
    TestBed.inject(HttpUtil).setUserAccess({ userId: 'u1' });
  };
  // Never settles: to the client this is a reply that doesn't come, not an error.
  const lost = new Promise<never>(() => undefined);

  it('holds requests back for two seconds when one reply to the sign-in is lost', async () => {
    let tries = 0;
    // `tries++` yields 0 for the first call, which is lost, and 1 for the second, which is
    // answered.
    const platform = new FakePlatform({ [BY_TOKEN]: () => (tries++ ? success({ userId: 'u1' }) : lost) });
    start();
    void request();
    await expect.poll(() => tries).toBe(1);
    // After 900 ms the sign-in is still unanswered and the request held back. The next 1200 ms
    // bring the clock to 2100, past the two seconds after which the sign-in is sent again.
    await vi.advanceTimersByTimeAsync(900);
    expect([tries, platform.count(GOODS)]).toEqual([1, 0]);
    await vi.advanceTimersByTimeAsync(1200);
    await expect.poll(() => platform.count(GOODS)).toBe(1);
  });

  it('signs in once the network is back', async () => {
    const platform = new FakePlatform({ [BY_TOKEN]: success({ userId: 'u1', companyType: '2' }) });
    platform.isOffline = true;
    start();
    await expect.poll(() => identity()).toEqual(['', 'Y']);
    platform.isOffline = false;
    // The client learns of the network by this event. The clock stands still, so no pause can run
    // out in its place.
    dispatchEvent(new Event('online'));
    await expect.poll(() => identity()).toEqual(['2', 'N']);
  });

  // The other tab's token arrives either before this tab has sent its own or right after this tab
  // has stored the renewed one. Either way the user's identity has to be taken up, not a
  // visitor's.
  it.each(['before it is sent', 'while the new one is stored'])(
    'goes by the one of another tab that has renewed it %s',
    async (when) => {
      const platform = new FakePlatform({
        [BY_TOKEN]: (params: Record<string, string>) =>
          success({ userId: 'u1', companyType: '2', token: platform.seal('new-token', params) }),
      });
      const secrets = TestBed.inject(SessionSecrets);
      const set = secrets.set.bind(secrets);
      start();
      if (when === 'before it is sent') keepSecrets({ token: 'other-token' });
      else {
        // Lets this tab's token be stored first and then puts the other one over it, so the
        // sign-in finds a token that it didn't write.
        vi.spyOn(secrets, 'set').mockImplementation(async (name, value) => {
          await set(name, value);
          if (name === 'token') await set(name, 'other-token');
        });
      }
      // Waits by the second entry, since an empty first one is a proper result and couldn't be
      // told from none.
      await expect.poll(() => identity()[1]).toBeTruthy();
      expect(identity()).toEqual(['2', 'N']);
    },
  );

  it('acts for a visitor once, however long the platform does not settle it', async () => {
    const platform = new FakePlatform({ [BY_TOKEN]: refusal('gateway_system_error_busi') });
    start();
    await expect.poll(() => identity()).toEqual(['', 'Y']);
    // Stands for a choice made after the client has begun to act for a visitor. The second
    // refusal, within the next 31 seconds, must not set it back to empty.
    localStorage.setItem('tempCompanyType', '2');
    await vi.advanceTimersByTimeAsync(31_000);
    await expect.poll(() => platform.count(BY_TOKEN)).toBe(2);
    // Gives the second refusal time to take effect, as the check is that nothing changes.
    await vi.advanceTimersByTimeAsync(1000);
    expect(identity()).toEqual(['2', 'Y']);
  });

  it('leaves the identity that the user has chosen before the answer', async () => {
    let answer = (_: object) => {};
    const platform = new FakePlatform({ [BY_TOKEN]: () => new Promise((resolve) => (answer = resolve)) });
    start();
    // `answer` does nothing until the request has reached the platform and put its own `resolve`
    // there, so the test has to wait for that first.
    await expect.poll(() => platform.count(BY_TOKEN)).toBe(1);
    // Chosen while the answer is outstanding. The empty company type in that answer must not
    // replace it.
    TestBed.inject(Identity).choose(3);
    answer(success({ userId: 'u1', companyType: '' }));
    await expect.poll(() => localStorage.getItem('isLoginHint')).toBe('false');
    expect(identity()).toEqual(['3', 'Y']);
  });

  it('changes nothing for another user who has signed in before the answer', async () => {
    let answer = (_: object) => {};
    const platform = new FakePlatform({
      [BY_TOKEN]: () => new Promise((resolve) => (answer = resolve)),
      'user/login/loginbypasswd': success({ userId: 'u2' }),
    });
    start();
    await expect.poll(() => platform.count(BY_TOKEN)).toBe(1);
    // The first user's sign-in by token is still open when he leaves and the next user signs in by
    // password.
    void TestBed.inject(SessionEnd).endSession();
    await TestBed.inject(SecurityService).loginByPasswd('13800000004', '123456', 1);
    localStorage.setItem('tempCompanyType', '2');
    // This code signs a user out when it concerns him. Here it answers the first user's sign-in,
    // so `u2` has to stay.
    answer(refusal('user_tokenlogin_busi'));
    await vi.advanceTimersByTimeAsync(60_000);
    // The last entry is still null: the late answer hasn't settled an identity for the new user
    // either.
    expect([TestBed.inject(HttpUtil).viewer(), ...identity()]).toEqual(['u2', '2', null]);
  });

  it('leaves the token of another user alone who is signing in when the answer comes', async () => {
    let answer = (_: object) => {};
    const sealed = (userId: string) => (params: Record<string, string>) =>
      success({ userId, token: platform.seal(`token of ${userId}`, params) });
    const platform: FakePlatform = new FakePlatform({
      [BY_TOKEN]: async (params: Record<string, string>) => {
        await new Promise((resolve) => (answer = resolve));
        return sealed('u1')(params);
      },
      'user/login/loginbypasswd': sealed('u2'),
    });
    const secrets = TestBed.inject(SessionSecrets);
    const set = secrets.set.bind(secrets);
    start();
    localStorage.setItem('refreshTokenTime', minutesAgo(1));
    await expect.poll(() => platform.count(BY_TOKEN)).toBe(1);
    // Replaces just the next write, that of the second user's token. The first user's answer is
    // let go once that token is stored but before the sign-in by password goes on, when the user
    // record doesn't name `u2` yet.
    vi.spyOn(secrets, 'set').mockImplementationOnce(async (name, value) => {
      await set(name, value);
      answer({});
      await vi.advanceTimersByTimeAsync(100);
    });
    await TestBed.inject(SecurityService).loginByPasswd('13800000004', '123456', 1);
    expect(TestBed.inject(HttpUtil).getUserAccess()).toEqual({ userId: 'u2', token: 'token of u2' });
  });

  // The number is how often the sign-in by token is tried. After a recorded sign-out the token
  // isn't sent at all. Where the stored user is `u2`, it is sent once, and the answer names `u1`,
  // somebody else. Both cases end with nobody signed in and the token removed.
  it.each([
    ['whose user has signed out', 0, () => localStorage.setItem('lastSignOut', '1')],
    ['of somebody before the last user', 1, () => TestBed.inject(HttpUtil).setUserAccess({ userId: 'u2' })],
  ])('signs nobody in by one %s: the storage hung then', async (_, tries, leave) => {
    const platform = new FakePlatform({ [BY_TOKEN]: success({ userId: 'u1' }) });
    keepSecrets({ token: 'old-token' });
    leave();
    await started();
    expect(platform.count(BY_TOKEN)).toBe(tries);
    expect([TestBed.inject(HttpUtil).isLogin(), TestBed.inject(SessionSecrets).get('token')]).toEqual([false, '']);
  });
});

it('a tab that begins anew after a sign-out leaves the token alone that the next user has just got in another', async () => {
  new FakePlatform();
  localStorage.setItem('lastSignOut', '1');
  // Written straight to the credential storage, past this tab's own secrets, as a sign-in in
  // another tab would do. The check reads it back from there for the same reason.
  await credentialStorage.write({ key: 'token', value: 'token of u2' });
  await started();
  expect((await credentialStorage.read()).values).toMatchObject({ token: 'token of u2' });
});

describe('a sign-in by password', () => {
  const signIn = () => TestBed.inject(SecurityService).loginByPasswd('13800000001', '密码 123', 1);

  it('sends the password encrypted only, and has the counters counted again a second later', async () => {
    const platform = new FakePlatform();
    await atWork();
    const counted = vi.fn();
    TestBed.inject(EventBus).subscribe('getmytruck', counted);
    await signIn();
    const { params } = platform.sent.findLast(({ path }) => path === 'user/login/loginbypasswd')!;
    expect(params).toMatchObject({ phone: '13800000001', keyRSACode: 'key-1', terminalType: 1 });
    // Looks for the password in all that was sent, under whatever name. The next check shows that
    // the platform can still recover it whole, with its Chinese characters and the space.
    expect(JSON.stringify(params)).not.toContain('密码');
    expect(await platform.secret('user/login/loginbypasswd', 'passwd')).toBe('密码 123');
    // The event must not come with the sign-in itself; it is due when the clock has moved on by a
    // second.
    expect(counted).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1000);
    expect(counted).toHaveBeenCalledOnce();
  });

  it('tells a refusal by its code and leaves the earlier session as it was', async () => {
    new FakePlatform({ 'user/login/loginbypasswd': refusal('user_logintimes_over_busi', '次数过多') });
    await atWork({ token: 'old-token' });
    const result = await signIn();
    expect(result).toMatchObject({
      success: false,
      data: { errorCode: 'user_logintimes_over_busi' },
      error: '次数过多',
    });
    // A refused password replaces nothing: the token from before the attempt is still in use.
    expect(TestBed.inject(SessionSecrets).get('token')).toBe('old-token');
  });
});

// The second column says what differs from the plain case; where it is empty, the refusal concerns
// the present user and has to end his session once. A visitor has no session to end, and the next
// user must not lose his to a reply that was meant for the one before.
it.each<[string, string, object]>([
  ['of the present user', '', refusal('user_token_abate_busi')],
  ['as JSON text', '', { flag: 'false', data: '{"errorCode":"user_token_abate_busi"}' }],
  ['of a visitor', 'visitor', refusal('user_token_notexist_busi')],
  ['of the user before', 'next user', refusal('user_token_abate_busi')],
])('a refused token %s ends the session of nobody else', async (_, meanwhile, refused) => {
  const http = () => TestBed.inject(HttpUtil);
  new FakePlatform({
    [GOODS]: () => {
      // The user changes while the request is under way, so the refusal belongs to a token that is
      // no longer the current one. `RequestSender` hands `SessionEnd.check` the token that the
      // request was made with, which lets the two be told apart.
      if (meanwhile === 'next user') {
        keepSecrets({ token: 'new-token' });
        http().setUserAccess({ userId: 'u2' });
      }
      return refused;
    },
  });
  await atWork({ token: meanwhile === 'visitor' ? '' : 'old-token' });
  if (meanwhile !== 'visitor') http().setUserAccess({ userId: 'u1' });
  const ended = vi.fn();
  TestBed.inject(EventBus).subscribe('login_bytoken_timeout', ended);
  await request();
  expect(ended).toHaveBeenCalledTimes(meanwhile ? 0 : 1);
  // Nobody is signed in after the session has ended, nor in the visitor's case; the next user
  // stays.
  expect(http().viewer()).toBe(meanwhile === 'next user' ? 'u2' : '');
});

// The path is one of those that `RequestSender` sends by GET with an empty token. A refusal of
// that empty token says nothing of the user's own, so he stays signed in.
it('what everybody gets by GET is asked for as visitors do, and a refusal of it ends no session', async () => {
  const path = 'commons/staticdata/querystaticdatabytype';
  const platform = new FakePlatform({ [path]: refusal('user_token_notexist_busi') });
  await atWork({ token: 'old-token' });
  TestBed.inject(HttpUtil).setUserAccess({ userId: 'u1' });
  await TestBed.inject(SecurityService).queryCompanyType('company_type');
  expect(platform.sent.at(-1)).toMatchObject({ path, method: 'GET', params: { token: '' } });
  expect(TestBed.inject(HttpUtil).isLogin()).toBe(true);
});

it('a reply that ends the session does so once, until the next sign-in', async () => {
  new FakePlatform({ [GOODS]: refusal('user_token_abate_busi') });
  await atWork({ token: 'old-token' });
  const http = TestBed.inject(HttpUtil);
  http.setUserAccess({ userId: 'u1' });
  const ended = vi.fn();
  TestBed.inject(EventBus).subscribe('login_bytoken_timeout', ended);
  await request();
  // The first refusal has signed the user out, so this request is a visitor's, and the same
  // refusal raises no second event.
  await request();
  expect(ended).toHaveBeenCalledOnce();
  expect(http.isLogin()).toBe(false);

  await TestBed.inject(SecurityService).loginByPasswd('13800000001', '123456', 1);
  await request();
  // The new sign-in has begun another session, which the same refusal ends in its turn: one event
  // for each session, two in all.
  expect(ended).toHaveBeenCalledTimes(2);
});
