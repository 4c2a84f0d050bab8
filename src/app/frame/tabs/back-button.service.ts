import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { appShell } from '../../phone/app-shell';
import { Pages } from '../../core/pages';
import { Dialogs } from '../../core/dialogs';

const SECOND_PRESS_WITHIN = 2000;
/** Above the toolkit's own handlers, which would go back a second time. */
const PRIORITY = 101;

/** The phone's back button: a page back, or out of the app from a tab. */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  private readonly platform = inject(Platform);
  private readonly router = inject(Router);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);

  /** True for two seconds after a press on a tab. */
  backButtonPressed = false;

  registerBackButtonAction(): { unsubscribe(): void } {
    return this.platform.backButton.subscribeWithPriority(PRIORITY, (next) => void this.onPress(next));
  }

  showExit(): void {
    if (this.backButtonPressed) return void appShell.leave();
    void this.dialogs.toast('再按一次退出应用');
    this.backButtonPressed = true;
    setTimeout(() => (this.backButtonPressed = false), SECOND_PRESS_WITHIN);
  }

  private async onPress(next: () => void): Promise<void> {
    if (document.querySelector('.picker-ios, .pswp--open')) return;
    // Alerts and menus close where a tap beside them would close them too; the page stays in any case.
    const overlays = document.querySelectorAll<HTMLIonAlertElement>('ion-alert, ion-action-sheet, ion-loading');
    if (overlays.length) return [...overlays].at(-1)!.backdropDismiss ? next() : undefined;
    if (this.router.url.includes('tabs/')) return this.showExit();
    await [...document.querySelectorAll('ion-modal')].at(-1)?.dismiss();
    await this.pages.back();
  }
}
