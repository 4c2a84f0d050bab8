import { inject, Injectable } from '@angular/core';
import { settings } from '../../../settings/settings';
import { type Api, api, type Given, type Path, type Sent } from '../../../api';
import type { ReadAccess } from '../../../api/filemanage';
import type { ServerKey } from '../../../api/session';
import type { UserAccess } from '../../../api/user';
import { type ApiResult, failed, type Refused } from '../api-result';
import { APP_VERSION, DEFAULT_JG_REG_ID, DEFAULT_TERMINAL_ID, DEFAULT_TERMINAL_TYPE } from '../constants';
import { EventBus } from '../event-bus';
import { Identity, showsSpotGoods } from '../identity';
import { within } from '../pause';
import { Remembered } from '../remembered';
import { type ApiRequest, RequestSender } from '../requests/request-sender';
import {
  type RawReply,
  readFailure,
  readReply,
  type ServerReply,
  type TransportFailure,
} from '../requests/server-reply';
import { DeviceKeyRing } from './device-key-ring';
import { decrypt, type DeviceKeys, encrypt } from './device-keys';
import { networkOr, Renewal } from './renewal';
import { SessionEnd } from './session-end';
import { SessionSecrets } from './session-secrets';
import { SignedInUser, signedInId } from './signed-in-user';

/** `ReadAccess` as the client keeps it. */
export interface OssReadAccess extends Omit<ReadAccess, 'expiration'> {
  /** By this phone's clock, in milliseconds since 1970. */
  expiration: number;
  /** The same by the store's clock. Credentials of an earlier run may lack it. */
  endsAtStore?: number;
}

type SignInPath = {
  [P in Path]: Given<P> extends UserAccess ? P : never;
}[Path];

/** What a sign-in sends, by which steps, and what happens after the reply. */
export type SignIn = {
  [P in SignInPath]: {
    path: P;
    method: 'GET' | 'POST';
    /** What the device tells of itself is added. */
    fields: Partial<Sent<P>>;
    /** The field that carries the password, encrypted with a fresh server key. */
    secret?: { field: keyof Sent<P>; text: string };
    /** The login token that is being renewed. */
    renews?: string;
    /** Has the home page loaded anew. */
    refreshesHome?: true;
  };
}[SignInPath];

const MINUTE = 60_000;
/** The app token holds thirty minutes: it is looked at from 25 on and renewed from 28 on. */
const LOOK_AFTER = 25 * MINUTE;
const APP_TOKEN_AGE = 28 * MINUTE;
const APP_TOKEN_LIFE = 30 * MINUTE;
const LOGIN_TOKEN_AGE = 25 * MINUTE;
const OSS_RESERVE = 2 * MINUTE;
const LONGEST_RETRY_WAIT = 256;
/** A sign-in waits no longer for a device id that local storage has lost. */
const LONGEST_RESTORE = 1000;
/** How long an unanswered sign-in at the start rests, when the phone doesn't tell that the network is back. */
const SIGN_IN_PAUSE = 30_000;

/**
 * The refusals of a login token that speak of the token or its user. Others, such as those of a busy server, may be
 * over the next time. The first word names the service that refused.
 */
const OF_TOKEN_OR_USER = /_(token|user|blackuser)\w*_(busi|error)$/;

/** The requests that renew the session themselves. */
const OPEN_PATHS: readonly Path[] = [
  'user/security/getrsakey',
  'user/security/applogin',
  'user/login/loginbytoken',
  'filemanage/ossfile/getreadaccess',
];

/** The client's session with the platform: the device's identity, the tokens and their renewal, and how users sign in. */
@Injectable()
export abstract class Session {
  private readonly sender = inject(RequestSender);
  private readonly secrets = inject(SessionSecrets);
  private readonly keyRing = inject(DeviceKeyRing);
  private readonly remembered = inject(Remembered);
  private readonly identity = inject(Identity);
  private readonly user = inject(SignedInUser);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly events = inject(EventBus);

  terminalId = '';
  terminalType = DEFAULT_TERMINAL_TYPE;
  versionId = '';
  jgRegId = '';

  private readonly appToken = new Renewal(
    () => this.isOlder('decryptAppToken', 'refreshAppTokenTime', APP_TOKEN_AGE),
    () => this.appLogin(1),
    () => !this.isOlder('decryptAppToken', 'refreshAppTokenTime', APP_TOKEN_LIFE),
  );
  private readonly readAccess = new Renewal(
    () => (this.getCacheOSSReadAccess()?.expiration ?? 0) < Date.now() + OSS_RESERVE,
    () => this.askReadAccess(),
  );
  private readonly loginToken = new Renewal(
    () =>
      !!this.secrets.get('token') &&
      !!this.remembered.recall('refreshTokenTime') &&
      this.isOlder('token', 'refreshTokenTime', LOGIN_TOKEN_AGE),
    () => this.renewLogin(),
  );
  private hasSignedIn = false;
  /** Whose token is at hand already, while it is being stored and his record isn't there yet. */
  private comer = '';

  constructor() {
    this.initDeviceInfo();
    // Pictures wait for them: they're on their way while the first screen is built.
    void this.getOSSReadAccessSignatureTimer();
    void this.initService();
  }

  /** A stored login token is tried at every start, whatever its age. The client acts for a visitor until it holds. */
  async initService(): Promise<void> {
    const late = this.secrets.reading;
    await this.tryStoredToken();
    // By that token, or by a user who was quicker.
    if (!this.hasSignedIn) this.actFor('');
    await late;
    if (late && this.isUnanswered) await this.tryStoredToken();
    while (this.isUnanswered) {
      await networkOr(SIGN_IN_PAUSE);
      if (this.isUnanswered) await this.tryStoredToken();
    }
  }

  private async tryStoredToken(): Promise<void> {
    const proof = this.loginAppTimer();
    // Where there is none, the storage may be getting that of whoever signs in next, in another tab.
    if (this.user.isGone && this.secrets.get('token')) void this.secrets.remove('token');
    if (this.secrets.get('token')) await this.loginToken.runNow();
    await proof;
  }

  /** There is a login token of an earlier run, and the platform hasn't said yet whether it holds. */
  private get isUnanswered(): boolean {
    return !!this.secrets.get('token') && !this.hasSignedIn;
  }

  initDeviceInfo(): void {
    this.terminalId = this.remembered.recall('terminalId') || this.terminalId || DEFAULT_TERMINAL_ID;
    this.versionId = this.remembered.recall('versionId') || this.versionId || APP_VERSION;
    this.jgRegId = this.remembered.recall('jgRegId') || this.jgRegId || DEFAULT_JG_REG_ID;
  }

  init_rsa(): Promise<DeviceKeys> {
    return this.keyRing.get();
  }

  async rsa_encrypt(text: string, key: ServerKey): Promise<string> {
    return encrypt(text, { modulus: key.publicModulus, exponent: key.publicExponent });
  }

  async rsa_decrypt(hex: string): Promise<string> {
    return decrypt(hex, await this.init_rsa());
  }

  async getRSAKey(): Promise<ApiResult<ServerKey>> {
    const result = await this.ask({ path: 'user/security/getrsakey', method: 'GET', params: {} });
    return result.success ? result : failed(result.data, result.error || '获取公钥失败');
  }

  /** Brings the app token up to date; tells whether it is fresh. */
  loginAppTimer(): Promise<boolean> {
    return this.appToken.run();
  }

  /** Tries the app login again after twice the last wait, in seconds, as long as the server has no key to give. */
  createObservable(lastWait: number): void {
    const wait = lastWait * 2;
    if (wait <= LONGEST_RETRY_WAIT) this.appToken.runAfter(wait * 1000, () => this.appLogin(wait));
  }

  async getOSSReadAccessSignatureTimer(): Promise<boolean> {
    if (this.readAccess.isDue()) await this.loginAppTimer();
    return this.readAccess.run();
  }

  checkTokenRefreshTimer(): Promise<boolean> {
    return this.loginToken.run();
  }

  getCacheOSSReadAccess(): OssReadAccess | undefined {
    const text = this.secrets.get('oss_read_accessObj');
    return text ? JSON.parse(text) : undefined;
  }

  /** The app token, for the few requests that a service sends by itself. */
  toDecryptToken(): string {
    return this.secrets.get('decryptAppToken');
  }

  /**
   * The session gate: renews what is due before a request goes out. It never fails and never stops the request. False
   * where the login token is still due.
   */
  async checkAppTokenAndTokenNeedRefresh(path: string): Promise<boolean> {
    if (!path || OPEN_PATHS.some((open) => path.includes(open))) return true;
    // For pictures, which wait for it themselves.
    void this.getOSSReadAccessSignatureTimer();
    if (this.isOlder('decryptAppToken', 'refreshAppTokenTime', LOOK_AFTER)) await this.loginAppTimer();
    return this.checkTokenRefreshTimer();
  }

  httpPost(path: Path, params: object = {}, type: 'form' | 'json' = 'form'): Promise<RawReply> {
    return raw(this.send({ path, params, method: 'POST', type }));
  }

  httpGet(path: Path, params: object): Promise<RawReply> {
    return raw(this.send({ path, params, method: 'GET' }));
  }

  /** Signs in with the token of an earlier sign-in. */
  loginByToken(token: string): Promise<ApiResult<UserAccess>> {
    return this.signIn({
      path: 'user/login/loginbytoken',
      method: 'POST',
      fields: { terminalType: this.terminalType },
      secret: { field: 'encryptedToken', text: token },
      renews: token,
    });
  }

  /** Stores the record and the login token of a sign-in reply; false when the session has ended meanwhile. */
  async updateUserAccess(record: UserAccess): Promise<boolean> {
    if (record.token) {
      const token = await this.rsa_decrypt(record.token);
      if (token) {
        // Other tabs of the browser look for it as soon as they see the record.
        this.comer = record.userId;
        void this.secrets.set('tokenOwner', String(record.userId));
        await this.secrets.set('token', (record.token = token));
        this.comer = '';
        // They may have renewed it too: only without one the session is over.
        if (!this.secrets.get('token')) return false;
      }
      this.remembered.remember('refreshTokenTime', String(Date.now()));
      // The token holds on this device alone: the id must be there when local storage is lost.
      this.remembered.remember('terminalId', this.terminalId);
    }
    this.user.set(record);
    return true;
  }

  private async renewLogin(): Promise<boolean> {
    const token = this.secrets.get('token');
    if (!token) return false;
    const { success } = await this.loginByToken(token);
    // At a start another tab of the browser may have been quicker: then its token is the one to try.
    const isReplaced = !this.hasSignedIn && token !== this.secrets.get('token');
    return success || (isReplaced && this.renewLogin());
  }

  protected async signIn(signIn: SignIn): Promise<ApiResult<UserAccess>> {
    try {
      const params = await this.signInParams(signIn);
      if (isRefused(params)) return params;
      // On a slow line an earlier attempt may have been answered by now, or the user has signed out.
      if (signIn.renews && signIn.renews !== this.secrets.get('token')) return failed();
      const reply = await this.ask({ path: signIn.path, method: signIn.method, params: params as Sent<SignInPath> });
      // Without an answer nothing has changed.
      if (reply.success || reply.data.errorCode) this.recountSoon();
      return await this.takeSignIn(signIn, reply);
    } catch (error) {
      console.warn('The sign-in could not be sent', error);
      return failed();
    }
  }

  private async signInParams({ fields, secret }: SignIn): Promise<object | Refused> {
    const asked = secret && this.getRSAKey();
    await within(LONGEST_RESTORE, this.remembered.restore('terminalId'));
    this.initDeviceInfo();
    const keys = await this.init_rsa();
    // The platform lets its own clients sign in only. After a start or a long sleep the proof is still to be given.
    await this.loginAppTimer();
    const params = {
      ...fields,
      tokenModulus: keys.modulus,
      tokenExponent: keys.exponent,
      terminalId: this.terminalId,
      regId: this.jgRegId,
    };
    const key = await asked;
    if (!secret || !key) return params;
    if (!key.success) return key;
    const encrypted = await this.rsa_encrypt(secret.text, key.data);
    return { ...params, [secret.field]: encrypted, keyRSACode: key.data.keyRSACode };
  }

  private async takeSignIn(
    { renews, refreshesHome }: SignIn,
    reply: ApiResult<UserAccess>,
  ): Promise<ApiResult<UserAccess>> {
    const token = this.secrets.get('token');
    if (!reply.success) {
      if (renews && renews === token && OF_TOKEN_OR_USER.test(reply.data.errorCode ?? ''))
        void this.sessionEnd.endSession();
      return reply;
    }
    const { userId, companyType } = reply.data;
    const holder = this.comer || signedInId();
    if (renews && renews === token && userId && holder && holder !== userId) {
      await this.leaveToken(token);
      return failed();
    }
    // An unanswered renewal is sent again, and the last token that comes holds. By then the user may have signed out.
    const isWanted = !renews || renews === token || (!!token && userId === holder);
    if (!userId || !isWanted || !(await this.updateUserAccess(reply.data))) return failed();
    this.remembered.remember('isLoginHint', 'false');
    if (refreshesHome) sessionStorage.removeItem('isRefreshHomePage');
    if (renews && !this.hasSignedIn) this.actFor(String(companyType ?? ''));
    this.hasSignedIn = true;
    return reply;
  }

  /**
   * The token isn't that of whoever has signed in last. His own is in the storage if that was another tab's doing; where
   * it hung then, it has kept this one, and he has to sign in again.
   */
  private async leaveToken(token: string): Promise<void> {
    await this.secrets.load();
    if (this.secrets.get('token') === token) await this.sessionEnd.endSession();
  }

  private actFor(companyType: string): void {
    if (!this.identity.isChosen) this.identity.set(companyType, showsSpotGoods(companyType));
  }

  /** Whoever is signed in now has a cart and messages of his own. */
  private recountSoon(): void {
    setTimeout(() => {
      this.events.publish('MessageNum');
      this.events.publish('getmytruck');
    }, 1000);
  }

  private async appLogin(lastWait: number): Promise<boolean> {
    this.initDeviceInfo();
    const key = await this.getRSAKey();
    if (!key.success) {
      // Once this attempt has ended, so that the next can take its place.
      setTimeout(() => this.createObservable(lastWait));
      return false;
    }
    const keys = await this.init_rsa();
    const proof = [settings.securityId, this.versionId, this.terminalId, this.terminalType].join('&');
    const params = {
      securityContent: await this.rsa_encrypt(proof, key.data),
      tokenModulus: keys.modulus,
      tokenExponent: keys.exponent,
      keyRSACode: key.data.keyRSACode,
    };
    const reply = await this.ask({ path: 'user/security/applogin', method: 'POST', params });
    if (!reply.success) return false;
    const token = await this.rsa_decrypt(reply.data);
    if (token) {
      // Other tabs of the browser look for it as soon as they see its time.
      await this.secrets.set('decryptAppToken', token);
      this.remembered.remember('refreshAppTokenTime', String(Date.now()));
    }
    return true;
  }

  /** Takes new credentials for the object store, however fresh the present ones are. */
  async fetchReadAccess(): Promise<boolean> {
    await this.loginAppTimer();
    return this.askReadAccess();
  }

  /** The platform may hand them to its own clients alone: the app login comes first. */
  private async askReadAccess(): Promise<boolean> {
    const { success, data } = await this.ask({
      path: 'filemanage/ossfile/getreadaccess',
      method: 'POST',
      params: {},
    });
    if (!success) return false;
    // Safari takes no blank between date and time.
    const endsAtStore = new Date(data.expiration.replace(/^(\S{10}) /, '$1T')).getTime();
    const access: OssReadAccess = { ...data, expiration: endHere(endsAtStore), endsAtStore };
    void this.secrets.set('oss_read_accessObj', JSON.stringify(access));
    return true;
  }

  /** Also where its time lies ahead: the phone's clock was wrong then. */
  private isOlder(secret: 'token' | 'decryptAppToken', timeKey: string, limit: number): boolean {
    const age = Date.now() - Number(this.remembered.recall(timeKey));
    return !this.secrets.get(secret) || !(age >= 0 && age <= limit);
  }

  /** Sends a request and unpacks its reply. Never rejects. */
  async ask<P extends Path>(request: ApiRequest<P> & { params: Sent<P> }): Promise<ApiResult<Given<P>>> {
    try {
      return readReply(await this.send(request), kindOf(request.path)) as ApiResult<Given<P>>;
    } catch (failure) {
      return readFailure(failure as TransportFailure);
    }
  }

  send(request: ApiRequest): Promise<ServerReply> {
    return this.sender.send(request, (path) => this.checkAppTokenAndTokenNeedRefresh(path));
  }
}

/**
 * When something ends by this phone's clock that the platform has just given, both in ms since 1970. It gives such things
 * for an hour: where the clock is behind, the platform's time would come too late.
 */
export const endHere = (ends: number): number => Math.min(ends, Date.now() + 60 * MINUTE);

const isRefused = (params: object | Refused): params is Refused => 'success' in params;

/** Replies and failures as JSON text. */
export async function raw(sent: Promise<ServerReply>): Promise<RawReply> {
  try {
    return { _body: JSON.stringify(await sent) };
  } catch (failure) {
    throw { _body: JSON.stringify(failure) } satisfies RawReply;
  }
}

/** Nobody reads what calls outside the table answer. */
const kindOf = (path: Path) => (api as Partial<Api>)[path]?.kind ?? 'raw';
