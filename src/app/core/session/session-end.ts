import { inject, Injectable } from '@angular/core';
import type { Refusal } from '../api-result';
import { EventBus } from '../event-bus';
import { within } from '../pause';
import { Remembered } from '../remembered';
import { refusalOf } from '../requests/server-reply';
import { SessionSecrets } from './session-secrets';
import { SignedInUser, signedInId } from './signed-in-user';

/** The refusals that end a session. */
type ServerErrorCode =
  | 'gateway_userlogin_multiterminal_busi'
  | 'user_tokenlogin_multiterminal_busi'
  | 'user_token_abate_busi'
  | 'user_token_notexist_busi';

/** The event that each of them raises. */
const endings: Record<ServerErrorCode, 'multi_terminal_login_hint' | 'login_bytoken_timeout'> = {
  gateway_userlogin_multiterminal_busi: 'multi_terminal_login_hint',
  user_tokenlogin_multiterminal_busi: 'multi_terminal_login_hint',
  user_token_abate_busi: 'login_bytoken_timeout',
  user_token_notexist_busi: 'login_bytoken_timeout',
};
/** A storage that hangs keeps nobody from leaving. */
const LONGEST_WRITE = 2000;

const isEnding = (code = ''): code is ServerErrorCode => Object.hasOwn(endings, code);
/** Whether the user is signed out by this refusal: what he does next would go out in nobody's name. */
export const endsSession = ({ errorCode }: Refusal): boolean => isEnding(errorCode);

@Injectable({ providedIn: 'root' })
export class SessionEnd {
  private readonly events = inject(EventBus);
  private readonly remembered = inject(Remembered);
  private readonly secrets = inject(SessionSecrets);
  private readonly user = inject(SignedInUser);

  /** Signs the user out on this device: at once, and when the promise ends for the next start too. */
  async endSession(): Promise<void> {
    const stored = [this.user.clear(), this.secrets.remove('token')];
    // The next user begins with counts and an identity of his own.
    void this.remembered.forget('MessageList');
    void this.remembered.forget('tempCompanyType');
    this.events.publish('MessageNum');
    this.events.publish('getmytruck');
    await within(LONGEST_WRITE, Promise.all(stored));
  }

  /**
   * Ends the session when a refusal says that it is over, once until the next sign-in. It says so of the login token
   * that the refused request carried: another one may have taken its place, and a visitor has none. Whoever has just
   * signed in in another tab isn't known here yet, and was not refused.
   */
  check(refusal: unknown, token: string): void {
    const { errorCode } = refusalOf(refusal);
    if (!isEnding(errorCode)) return;
    const viewer = this.user.viewer();
    const isOver = !!viewer && viewer === signedInId() && token === this.secrets.get('token');
    if (!isOver || this.remembered.recall('isLoginHint') === 'true') return;
    // Refused is that there was no token. The one that a slow storage still has to bring may hold.
    if (!token && this.secrets.reading) this.user.hide();
    else {
      this.remembered.remember('isLoginHint', 'true');
      void this.endSession();
    }
    this.events.publish(endings[errorCode]);
  }
}
