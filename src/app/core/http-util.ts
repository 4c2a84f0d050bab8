import { effect, inject, Injectable, Injector } from '@angular/core';
import { settings } from '../../settings/settings';
import { files } from '../phone/files';
import type { Given, OncePath, Path, Sent } from '../../api';
import type { UserAccess } from '../../api/user';
import { type ApiResult, failed } from './api-result';
import { Dialogs } from './dialogs';
import type { MessageCounters } from './messages/message-counters';
import { OneAtATime } from './one-at-a-time';
import { Pages } from './pages';
import { Remembered } from './remembered';
import { type Comparison, type Look, nameOf, OnceOnly } from './requests/once-only';
import { type RawReply, readReply } from './requests/server-reply';
import { SecurityService } from './session/security.service';
import { raw } from './session/session';
import { SessionEnd } from './session/session-end';
import { SessionSecrets } from './session/session-secrets';
import { SignedInUser } from './session/signed-in-user';

/** What a call takes: nothing where it sends nothing, and where it goes when that isn't the platform itself. */
type Arguments<P extends Path> = P extends `${'chat' | 'unit'}/${string}`
  ? [params: Sent<P>, target: 'chat']
  : Record<never, never> extends Sent<P>
    ? [params?: Sent<P>, target?: 'other']
    : [params: Sent<P>, target?: 'other'];

/** After so many ms a picture that isn't through counts as lost. */
const LONGEST_UPLOAD = 120_000;

/** The client's one way to the platform's API, and to what it knows of the signed-in user. */
@Injectable({ providedIn: 'root' })
export class HttpUtil {
  private readonly security = inject(SecurityService);
  private readonly secrets = inject(SessionSecrets);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly user = inject(SignedInUser);
  private readonly remembered = inject(Remembered);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly injector = inject(Injector);

  readonly baseUrl = settings.baseUrl;
  readonly imgBaseUrl = settings.imgBaseUrl;
  readonly socketUrl = settings.socketUrl;

  /** The signed-in user's id, empty for a visitor: what depends on who is looking follows it. */
  readonly viewer = this.user.viewer;
  /** What `getUserAccess` gives, for screens that follow it. */
  readonly userAccess = this.user.record;
  /** Under way while the user reads that his session is over, and is led to the sign-in. */
  readonly signInPrompt = new OneAtATime();

  private readonly once = new OnceOnly();
  private loading?: Promise<() => void>;

  /** Posts to the platform, or to its chat server, and unpacks the reply. Never rejects. */
  getData<P extends Exclude<Path, OncePath>>(
    path: P,
    ...[params = {}, target]: Arguments<P>
  ): Promise<ApiResult<Given<P>>> {
    return this.security.ask({ path, params: params as Sent<P>, method: 'POST', target });
  }

  /**
   * Makes a call that must not be made twice for one thing. When its answer is lost, `look` tells whether it is done, now
   * and before the next try: what is found counts as done. Where nobody can tell, the result says that it may be. For what
   * the user has written, and may correct meanwhile, a comparison takes the place of the look.
   */
  doOnce<P extends OncePath, Seen extends object, Made extends Given<P>>(
    path: P,
    params: Sent<P>,
    look: Look<Given<P>> | Comparison<Sent<P>, Seen, Made>,
  ): Promise<ApiResult<Given<P>>> {
    const send = (): Promise<ApiResult<Given<P>>> => this.security.ask({ path, params, method: 'POST' });
    return typeof look === 'function'
      ? this.once.do(nameOf(path, params), send, look)
      : this.once.write(params, send, look);
  }

  /** The same by GET, for the calls that the platform serves that way. */
  read<P extends Path>(path: P, params: Sent<P>): Promise<ApiResult<Given<P>>> {
    return this.security.ask({ path, params, method: 'GET' });
  }

  post(
    path: Path,
    params: object = {},
    type: 'form' | 'json' = 'form',
    target: 'other' | 'chat' = 'other',
  ): Promise<RawReply> {
    return raw(this.security.send({ path, params, method: 'POST', type, target }));
  }

  get(path: Path, params: object): Promise<RawReply> {
    return raw(this.security.send({ path, params, method: 'GET' }));
  }

  isLogin(): boolean {
    return this.user.isKnown;
  }

  getUserAccess(): UserAccess | null {
    return this.user.get();
  }

  setUserAccess(record: UserAccess): void {
    if (record?.userId) this.user.set(record);
  }

  /** Changes some of a user's record, as it is stored by now. Nothing happens once he isn't the signed-in one. */
  patchUserAccess(userId: string, change: Partial<UserAccess>): void {
    const record = this.getUserAccess();
    if (record?.userId === userId) this.setUserAccess({ ...record, ...change });
  }

  /** Asks the platform for the user's record, which every screen reads from then on. */
  async refreshUserAccess(): Promise<ApiResult<UserAccess>> {
    const userId = this.viewer();
    const reply = await this.getData('user/userinfo/getmyuserinfo', { terminalType: 1 });
    const now = this.getUserAccess();
    // Signed out meanwhile, or somebody else has signed in.
    if (!reply.success || now?.userId !== userId) return reply;
    // A storage that hung has kept the token of whoever was here before.
    if (reply.data.userId && String(reply.data.userId) !== String(userId)) return failed();
    const { token, isAppHomeCompany, isNewCFlag, userCode, userGrade } = now;
    this.setUserAccess({ ...reply.data, token, isAppHomeCompany, isNewCFlag, userCode, userGrade });
    return reply;
  }

  /**
   * Notes a phone number that signed in on this device; `mark` marks one that was noted before. For others than this
   * client's own pages.
   */
  setRecommendAccess(phone: string, mark = false): void {
    if (!phone) return;
    const known: { phone: string; Comdo: boolean }[] = JSON.parse(this.remembered.recall('recommendAccess') || '[]');
    const entry = known.find((one) => one.phone === phone);
    if (!entry) known.push({ phone, Comdo: false });
    else if (mark) entry.Comdo = true;
    this.remembered.remember('recommendAccess', JSON.stringify(known));
  }

  setMessage(counters: MessageCounters): void {
    if (counters && typeof counters === 'object') this.remembered.remember('MessageList', JSON.stringify(counters));
  }

  getMessage(): MessageCounters | null {
    return this.isLogin() ? JSON.parse(this.remembered.recall('MessageList') || 'null') : null;
  }

  /** For actions that need a user: true when one is signed in, else the sign-in page opens. */
  loginAlert(): boolean {
    if (this.isLogin()) return true;
    void this.pages.open('/security/login');
    return false;
  }

  loginAlertMessage(message: string): void {
    const buttons = [{ text: '去登录', handler: () => void this.pages.open('/security/login') }];
    void this.signInPrompt.run(async () => {
      const alert = await this.dialogs.alert({ header: '提示', message, short: true, lasting: true, buttons });
      // A slow storage may have signed him in by now, and so may another tab.
      const following = effect(() => this.viewer() && void alert.dismiss(), { injector: this.injector });
      await alert.onDidDismiss();
      following.destroy();
    });
  }

  /** Ends the session when the refusal says so. */
  loginAlertCheck(refusal?: unknown): void {
    this.sessionEnd.check(refusal, this.secrets.get('token'));
  }

  /** Uploads one picture of this phone; resolves with its stored path, rejects when that fails. */
  async uploadFile(companyId: string, companyType: number | string, belongType: number, path: string): Promise<string> {
    const file = await files.open(path);
    const extension = /\.\w+$/.exec(file.name)?.[0] ?? `.${file.type.split('/')[1] ?? 'jpg'}`;
    const form = new FormData();
    form.append('files', file, `name${extension}`);
    const token = this.secrets.get('token');
    form.append('data', JSON.stringify({ companyId: companyId ?? '', companyType, belongType, token }));
    const signal = AbortSignal.timeout(LONGEST_UPLOAD);
    const address = `${this.imgBaseUrl}filemanage/upload/uploadpicture`;
    const response = await fetch(address, { method: 'POST', body: form, signal });
    const { success, data } = readReply(await response.json(), 'record') as ApiResult<{ picturePath?: string }>;
    if (!success || !data.picturePath) throw new Error('The upload gave no picture path');
    return data.picturePath;
  }

  showLoading(message?: string): void {
    this.loading = this.dialogs.loading(60_000, message);
  }

  /** Also closes an overlay that is only on its way. */
  hideLoading(): void {
    void this.loading?.then((close) => close());
  }
}
