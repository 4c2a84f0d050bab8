/*
 * Holds the user's consent and shows a hint when it is asked for too early. The box and the words
 * beside it toggle the same flag, while the links open the agreements and leave it alone. Whoever
 * needs the answer calls given.
 */
import { Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle, ellipseOutline } from 'ionicons/icons';
import { openInApp } from '../../phone/in-app-browser';
import { settings } from '../../../settings/settings';

/** The box to tick before signing in, with the agreements to read. What stands inside follows them. */
@Component({
  selector: 'app-consent',
  imports: [IonIcon],
  template: `
    <button
      type="button"
      class="box"
      role="checkbox"
      aria-label="我已阅读并同意"
      [attr.aria-checked]="isAgreed"
      (click)="isAgreed = !isAgreed"
    >
      <ion-icon [name]="isAgreed ? 'checkmark-circle' : 'ellipse-outline'" [class.on]="isAgreed" />
    </button>
    <p>
      <span (click)="isAgreed = !isAgreed">我已阅读并同意</span
      ><a (click)="read(settings.userAgreementUrl)">《Tamsora用户服务协议》</a
      ><a (click)="read(settings.privacyPolicyUrl)">、《隐私政策》</a>以及<a (click)="read(settings.rulesListUrl)"
        >「Tamsora规则」</a
      ><ng-content />
    </p>
    @if (showTips) {
      <span class="tip" role="alert">请先勾选同意</span>
    }
  `,
  styleUrl: './consent.scss',
})
export class Consent {
  protected readonly settings = settings;
  protected readonly read = (url: string): void => void openInApp(url);
  protected isAgreed = false;
  protected showTips = false;

  constructor() {
    addIcons({ checkmarkCircle, ellipseOutline });
  }

  /** Whether the box is ticked. If not, says so for two seconds. */
  given(): boolean {
    // While the hint shows, another call starts no second timer: after calls at 0 and 1.5 seconds
    // it still goes at 2 seconds.
    if (!this.isAgreed && !this.showTips) {
      this.showTips = true;
      setTimeout(() => (this.showTips = false), 2000);
    }
    // The hint has no part in the answer: a box ticked while it still shows gives true.
    return this.isAgreed;
  }
}
