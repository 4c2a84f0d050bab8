import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { appShell } from '../phone/app-shell';
import { BackButtons } from '../core/back-buttons';
import { Pages } from '../core/pages';
import { Dialogs, overlays } from '../core/dialogs';

const SECOND_PRESS_WITHIN = 2000;
/** Above the toolkit's own handlers, which would go back a second time. */
const PRIORITY = 101;

/** The phone's back button: a page back, or out of the app from a tab. */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  private readonly platform = inject(Platform);
  private readonly router = inject(Router);
  private readonly pages = inject(Pages);
  private readonly backButtons = inject(BackButtons);
  private readonly dialogs = inject(Dialogs);

  /** True for two seconds after a press on a tab. */
  backButtonPressed = false;

  registerBackButtonAction(): void {
    this.platform.backButton.subscribeWithPriority(PRIORITY, () => void this.onPress());
  }

  showExit(): void {
    if (this.backButtonPressed) return void appShell.leave();
    void this.dialogs.showToast('再按一次退出应用');
    this.backButtonPressed = true;
    setTimeout(() => (this.backButtonPressed = false), SECOND_PRESS_WITHIN);
  }

  private async onPress(): Promise<void> {
    if (document.querySelector('.picker-ios, .pswp--open')) return;
    // A sheet that only rises yet lies on top, too.
    await this.dialogs.arrived();
    // Nobody has to wait for an answer: the cover goes with its page.
    const above = overlays().findLast(({ localName }) => localName !== 'ion-loading');
    // A question that must be answered stays, and the page under it too.
    if (above && !above.backdropDismiss) return;
    // What lies on top is closed, and nothing else.
    if (above) return void (await above.dismiss(undefined, 'backdrop'));
    if (this.router.url.includes('tabs/')) this.showExit();
    else if (!this.backButtons.tap()) await this.pages.back();
  }
}
