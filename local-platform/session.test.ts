/*
 * Checks sessions, the chat and the object store from outside, over real HTTP and sockets. `Phone`
 * plays the client: it encrypts secrets with a key fetched from the platform and decrypts the
 * tokens that come back with its own. The order is `appLogin`, then `signIn`, then `renew`, each
 * storing its token for later calls. Every test starts a platform of its own, while the device's
 * key pair serves them all.
 */
import {
  createHmac,
  generateKeyPairSync,
  privateDecrypt,
  constants,
  publicEncrypt,
  createPublicKey,
} from 'node:crypto';
import { io } from 'socket.io-client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startPlatform } from './server';
import type { Platform } from './server';
import { demoPassword } from './data/users';
import { issueToken } from './session';

/**
 * Set anew before each test; `Phone` reads it at the time of each call.
 */
let platform: Platform;

// The default port takes a free one, so runs don't collide. `void` keeps the hook from returning
// the platform.
beforeEach(async () => void (platform = await startPlatform()));
afterEach(() => platform.stop());

/**
 * 1024 bits make blocks of 128 bytes, or 256 hex digits, which `decrypted` relies on.
 */
const keys = generateKeyPairSync('rsa', { modulusLength: 1024 });
/**
 * JWK writes numbers in base64url, the platform takes hex: AQAB becomes 010001.
 */
const hex = (part = '') => Buffer.from(part, 'base64url').toString('hex');
const { n, e } = keys.publicKey.export({ format: 'jwk' });
const deviceKey = { tokenModulus: hex(n), tokenExponent: hex(e) };

/** What the platform encrypted for the device. */
function decrypted(text: string) {
  // Decrypts the bare block; the padding is taken off by hand below.
  const key = { key: keys.privateKey, padding: constants.RSA_NO_PADDING };
  // A number written without its leading zeros is too short, and RSA without padding needs a full
  // block.
  const block = privateDecrypt(key, Buffer.from(text.padStart(256, '0'), 'hex'));
  // The block is 00 02, random bytes other than zero, 00, then the text. Searching from byte 2
  // skips the first zero: with the next one at 10, the text starts at 11.
  return block.subarray(block.indexOf(0, 2) + 1).toString();
}

/** Flags and data come as JSON text at times. */
const read = (value: unknown) =>
  typeof value === 'string' && /^([[{]|true|false)/.test(value) ? JSON.parse(value) : value;

/** A phone with the client on it: it holds an app token, and a login token once somebody has signed in. */
class Phone {
  /**
   * Empty until `appLogin` succeeds; goes along as a header.
   */
  appToken = '';
  /**
   * Empty until `signIn` succeeds; goes along inside the data.
   */
  token = '';

  constructor(readonly terminalId: string) {}

  async call(path: string, params: object = {}) {
    // The phone's token comes before the parameters, so a test can replace it with another.
    const response = await fetch(`${platform.url}/api/${path}`, {
      method: 'POST',
      headers: { appToken: this.appToken },
      body: new URLSearchParams({ data: JSON.stringify({ token: this.token, ...params }) }),
    });
    const { flag, data } = await response.json();
    // Tokens in hex stay text, since hex can't begin with a bracket, "true" or "false".
    return { flag: read(flag), data: read(data) };
  }

  /**
   * Fetches a key each time; its `keyRSACode` has to go back with the cipher, so both are
   * returned.
   */
  async encrypted(text: string) {
    const { publicModulus, publicExponent, keyRSACode } = (await this.call('user/security/getrsakey')).data;
    // Drops a leading zero byte, which JWK numbers don't have: 00c1… becomes c1…, while 010001
    // stays whole.
    const part = (value: string) => Buffer.from(value.replace(/^00/, ''), 'hex').toString('base64url');
    const jwk = { kty: 'RSA', n: part(publicModulus), e: part(publicExponent) };
    const key = { key: createPublicKey({ key: jwk, format: 'jwk' }), padding: constants.RSA_PKCS1_PADDING };
    return { cipher: publicEncrypt(key, Buffer.from(text)).toString('hex'), keyRSACode };
  }

  /**
   * The proof can be replaced to try a wrong identity.
   */
  async appLogin(proof = `tamsora&3.1.5&${this.terminalId}&1`) {
    const { cipher: securityContent, keyRSACode } = await this.encrypted(proof);
    const reply = await this.call('user/security/applogin', { securityContent, keyRSACode, ...deviceKey });
    // Here the data is the encrypted token itself. A refused login leaves the former token in
    // place.
    if (reply.flag) this.appToken = decrypted(reply.data);
    return reply;
  }

  async signIn(phone: string, password = demoPassword) {
    const { cipher: passwd, keyRSACode } = await this.encrypted(password);
    const device = { ...deviceKey, keyRSACode, terminalId: this.terminalId };
    const reply = await this.call('user/login/loginbypasswd', { phone, passwd, ...device });
    // Unlike in `appLogin`, the token is one field among others.
    if (reply.flag) this.token = decrypted(reply.data.token);
    return reply;
  }

  /**
   * Another terminal id lets a test present this phone's token as if from a different device.
   */
  async renew(terminalId = this.terminalId) {
    const { cipher: encryptedToken, keyRSACode } = await this.encrypted(this.token);
    const device = { ...deviceKey, keyRSACode, terminalId };
    const reply = await this.call('user/login/loginbytoken', { encryptedToken, ...device });
    if (reply.flag) this.token = decrypted(reply.data.token);
    return reply;
  }
}

const myRecord = 'user/userinfo/getmyuserinfo';

test('a session takes the app identity, the password and both tokens', async () => {
  const phone = new Phone('one');
  // The key can be fetched without an app token, so it is the sign-in itself that gets refused.
  expect((await phone.signIn('13800000001')).data.errorCode).toBe('gateway_apptoken_invalid_busi');
  expect((await phone.appLogin('another&3.1.5&one&1')).flag).toBe(false);
  await phone.appLogin();
  expect((await phone.signIn('13800000001', 'wrong')).data.errorCode).toBe('user_user_verify_busi');
  // The wrong password left the login token empty; the app token alone doesn't open a record.
  expect((await phone.call(myRecord)).data.errorCode).toBe('user_token_notexist_busi');

  await phone.signIn('13800000001');
  expect((await phone.call(myRecord)).data).toMatchObject({ phone: '13800000001', companyType: 8 });
  // Searches the whole reply, so the password may not turn up in any field.
  expect(JSON.stringify(await phone.call(myRecord))).not.toContain(demoPassword);
});

test('requests made before a renewal stay valid; a sign-in on another device ends the session', async () => {
  const [first, second] = [new Phone('one'), new Phone('two')];
  await first.appLogin();
  await first.signIn('13800000003');
  // Kept aside, because `renew` overwrites the phone's token.
  const earlier = first.token;
  // Refused, so the phone still holds its token and the next renewal can succeed.
  expect((await first.renew('another device')).data.errorCode).toBe('user_tokenlogin_multiterminal_busi');
  expect((await first.renew()).flag).toBe(true);
  expect((await first.call(myRecord, { token: earlier })).flag).toBe(true);

  await second.appLogin();
  await second.signIn('13800000003');
  // The same ended session has two error codes: one from the gateway for ordinary calls, one for
  // renewals.
  expect((await first.call(myRecord)).data.errorCode).toBe('gateway_userlogin_multiterminal_busi');
  expect((await first.renew()).data.errorCode).toBe('user_tokenlogin_multiterminal_busi');
  expect((await second.call(myRecord)).flag).toBe(true);
});

test('the chat is for whoever proves who he is', async () => {
  const [{ userId }, other] = platform.data.users;
  const connect = (auth: object) =>
    new Promise((tell) => {
      // No reconnection, so that a refusal is final and leaves no socket trying again.
      const options = { path: '/wxsocket/socket.io', transports: ['websocket'], reconnection: false, auth };
      // Each attempt claims the first user in its address; only the token differs.
      const socket = io(`${platform.url}?userId=${userId}`, options);
      const end = (answer: string) => (socket.close(), tell(answer));
      socket.on('connect', () => end('connected'));
      socket.on('connect_error', ({ message }) => end(message));
    });
  // No token, somebody else's and the user's own. `Promise.all` keeps this order, whichever
  // answers first.
  const answers = [{}, { token: issueToken(other.userId) }, { token: issueToken(userId) }].map(connect);
  expect(await Promise.all(answers)).toEqual(['请先登录', '请先登录', 'connected']);
});

test('the object store opens signed addresses only, and only for what was signed', async () => {
  const phone = new Phone('one');
  expect((await phone.call('filemanage/ossfile/getreadaccess')).flag).toBe(false);
  await phone.appLogin();
  const { data: access } = await phone.call('filemanage/ossfile/getreadaccess');
  // `signedProcess` goes into the signature and `process` into the address; by default they are
  // the same.
  const address = (key: string, expires: number, process: string, signedProcess = process) => {
    const rules = `security-token=${access.securityToken}&x-oss-process=${signedProcess}`;
    // Has to match the text the platform signs to the byte, including the empty lines for the
    // headers left out.
    const text = `GET\n\n\n${expires}\n/${access.bucketName}/${key}?${rules}`;
    const query = {
      OSSAccessKeyId: access.accessKeyId,
      Expires: String(expires),
      Signature: createHmac('sha1', access.accessKeySecret).update(text).digest('base64'),
      'security-token': access.securityToken,
      'x-oss-process': process,
    };
    return `${access.endPoint}/${key}?${new URLSearchParams(query)}`;
  };
  // In seconds, a minute ahead.
  const soon = Math.floor(Date.now() / 1000) + 60;
  // In turn: as signed, a larger picture than signed, another key put in after signing, and
  // expired a minute ago.
  const statuses = await Promise.all(
    [
      address('goods/1-0.jpg', soon, 'image/resize,w_90'),
      address('goods/1-0.jpg', soon, 'image/resize,w_900', 'image/resize,w_90'),
      address('goods/1-0.jpg', soon, 'image/resize,w_90').replace('1-0', '2-0'),
      address('goods/1-0.jpg', soon - 120, 'image/resize,w_90'),
    ].map(async (url) => (await fetch(url)).status),
  );
  expect(statuses).toEqual([200, 403, 403, 403]);
  // The platform runs in this process, so its clock moves on too, by an hour and a millisecond.
  // The next address expires an hour later still, so its refusal has to come from the age of the
  // access.
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 3_600_001);
  expect((await fetch(address('goods/1-0.jpg', soon + 7200, 'image/resize,w_90'))).status).toBe(403);
  vi.restoreAllMocks();
  // One for each refused address: three above and one after the clock moved. The refused call for
  // access adds none.
  expect(platform.problems).toHaveLength(4);
});
