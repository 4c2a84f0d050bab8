import { inject, Injectable } from '@angular/core';
import { EventBus } from '../event-bus';
import { Remembered } from '../remembered';
import { SessionSecrets } from './session-secrets';
import { SignedInUser } from './signed-in-user';

/** The refusals that end a session, and the event that each of them raises. */
const ENDING_CODES: Record<string, string> = {
  gateway_userlogin_multiterminal_busi: 'multi_terminal_login_hint',
  user_tokenlogin_multiterminal_busi: 'multi_terminal_login_hint',
  user_token_abate_busi: 'login_bytoken_timeout',
  user_token_notexist_busi: 'login_bytoken_timeout',
};

@Injectable({ providedIn: 'root' })
export class SessionEnd {
  private readonly events = inject(EventBus);
  private readonly remembered = inject(Remembered);
  private readonly secrets = inject(SessionSecrets);
  private readonly user = inject(SignedInUser);

  /** Signs the user out on this device; the home tab then loads what a visitor sees, and the tab bar counts nothing. */
  endSession(): void {
    this.user.clear();
    this.secrets.remove('token');
    localStorage.removeItem('showRebate');
    sessionStorage.removeItem('isRefreshHomePage');
    this.events.publish('MessageNum');
    this.events.publish('getmytruck');
  }

  /** Ends the session once when a refusal says that it is over; the next sign-in makes it possible again. */
  check(refusal: unknown): void {
    const event = ENDING_CODES[errorCode(refusal)];
    if (!event || this.remembered.recall('isLoginHint') === 'true') return;
    this.remembered.remember('isLoginHint', 'true');
    this.endSession();
    this.events.publish(event);
  }
}

const errorCode = (refusal: unknown): string =>
  (refusal as { data?: { errorCode?: string } } | undefined)?.data?.errorCode ?? '';
