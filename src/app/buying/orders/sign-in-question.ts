import { effect, inject, Injectable, untracked } from '@angular/core';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { noteLoading } from '../../shared/ordering/loading-notes';

/** Tells visitors that orders belong to somebody: they sign in or go back. */
@Injectable({ providedIn: 'root' })
export class SignInQuestion {
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly http = inject(HttpUtil);

  async ask(): Promise<void> {
    noteLoading({ isNeedReloadData: 'Y' });
    // Whose session has just ended is told so, and needs no second question.
    if (this.http.signInPrompt.busy()) return;
    await this.dialogs.alert({
      message: '你还没有登录，请先登录！',
      short: true,
      backdropDismiss: false,
      buttons: [
        { text: '取消', handler: () => void this.pages.back() },
        { text: '去登录', handler: () => this.signIn() },
      ],
    });
  }

  private signIn(): void {
    noteLoading({ isFirstLoad: 'N' });
    void this.pages.open('/security/login');
  }
}

/** Asks whoever is a visitor, or becomes one, on this page, unless it `isEmpty` anyway. For constructors. */
export function askVisitors(isEmpty = () => false): void {
  const { viewer } = inject(HttpUtil);
  const question = inject(SignInQuestion);
  noteLoading({ isFirstLoad: 'Y' });
  effect(() => {
    if (!viewer() && !isEmpty()) untracked(() => void question.ask());
  });
}
