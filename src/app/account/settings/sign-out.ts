import { inject, Injectable } from '@angular/core';
import { HttpUtil } from '../../core/http-util';
import { Identity } from '../../core/identity';
import { dropOthersAtHand } from '../../core/own-storage';
import { Pages } from '../../core/pages';
import { SessionEnd } from '../../core/session/session-end';
import { SignedInUser } from '../../core/session/signed-in-user';
import { UnsavedInput } from '../../core/unsaved-input';

/** Leaves nothing of the user on the phone, and begins anew as a visitor. */
@Injectable({ providedIn: 'root' })
export class SignOut {
  private readonly http = inject(HttpUtil);
  private readonly identity = inject(Identity);
  private readonly pages = inject(Pages);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly user = inject(SignedInUser);
  private readonly unsaved = inject(UnsavedInput);

  async logout(): Promise<void> {
    const userId = this.http.viewer();
    const ended = this.sessionEnd.endSession();
    localStorage.removeItem('showRebate');
    this.identity.set('', true);
    // Customers of a member of the service staff go to somebody else.
    void this.http.getData('chat/offLine', { userId, type: 2 }, 'chat');
    // Whoever closes the client now must not find himself signed in again.
    await ended;
    this.user.leave();
    dropOthersAtHand();
    this.unsaved.drop();
    await this.pages.beginWith('/tabs/index');
  }
}
