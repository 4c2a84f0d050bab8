import { Component, type ElementRef, inject, NgZone, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { settings } from '../../../settings/settings';
import { appShell } from '../../phone/app-shell';
import { openInApp } from '../../phone/in-app-browser';
import { isIOS } from '../../phone/system';
import { Dialogs } from '../../core/dialogs';
import { Identity } from '../../core/identity';
import { Pages } from '../../core/pages';
import { Remembered } from '../../core/remembered';
import { networkOr } from '../../core/session/renewal';
import { SignedInUser } from '../../core/session/signed-in-user';
import { CONSENT_HTML, PROMISES, SLOGANS } from './consent-texts';

/** Time for an alert to leave before the next thing happens. */
const ALERT_LEAVES = 500;
const PAGE_LEAVES = 300;
const ASK_AGAIN_AFTER = 5000;
/** Pixels a second; the picture stops this short of its lower edge. */
const SPEED = 40;
const STOP_BEFORE = 5;

/** The first page of a new installation: asks for consent, then moves along its picture to the home tab. */
@Component({
  selector: 'app-boot',
  imports: [IonContent],
  templateUrl: './welcome.page.html',
  styleUrl: './welcome.page.scss',
})
export default class WelcomePage {
  private readonly dialogs = inject(Dialogs);
  private readonly identity = inject(Identity);
  private readonly remembered = inject(Remembered);
  private readonly user = inject(SignedInUser);
  private readonly pages = inject(Pages);
  private readonly zone = inject(NgZone);

  readonly slogans = SLOGANS;
  readonly promises = PROMISES;
  /** Dims the page behind the alerts. */
  canShow = false;
  isArriving = false;

  private readonly picture = viewChild.required<ElementRef<HTMLImageElement>>('picture');
  private readonly view = viewChild.required<ElementRef<HTMLElement>>('view');
  private frame = 0;
  private isLeft = false;

  constructor() {
    this.firstAlert().catch(async () => {
      // The question's script didn't arrive: without it nobody gets any further.
      await networkOr(ASK_AGAIN_AFTER);
      location.reload();
    });
  }

  ionViewWillLeave(): void {
    this.isLeft = true;
    cancelAnimationFrame(this.frame);
  }

  async firstAlert(): Promise<void> {
    this.canShow = true;
    const alert = await this.dialogs.alert({
      header: '温馨提示',
      html: CONSENT_HTML,
      lasting: true,
      cssClass: 'boot-alert-mesg',
      backdropDismiss: false,
      buttons: [
        { text: '不同意', handler: () => void setTimeout(() => void this.secondAlert(), ALERT_LEAVES) },
        { text: '同意', handler: () => this.accept() },
      ],
    });
    const open = (link: string, url: string) =>
      alert.querySelector(link)?.addEventListener('click', () => void openInApp(url));
    open('.alert-meg-blue-user', settings.userAgreementUrl);
    open('.alert-meg-blue', settings.privacyPolicyUrl);
  }

  /** An app on iOS can't close itself: there the user can only look again. */
  async secondAlert(): Promise<void> {
    this.canShow = true;
    const again = { text: '再次查看', handler: () => void setTimeout(() => void this.firstAlert(), ALERT_LEAVES) };
    const leave = { text: '退出应用', handler: () => this.leaveApp() };
    await this.dialogs.alert({
      header: '您需要同意本隐私政策才能继续使用Tamsora',
      message: '若您不同意本隐私权政策，很遗憾我们将无法为您提供服务',
      lasting: true,
      cssClass: isIOS() ? 'boot-alert-mesg second ios' : 'boot-alert-mesg second',
      backdropDismiss: false,
      buttons: isIOS() ? [again] : [leave, again],
    });
  }

  /** Moves the picture, once it is there, up until its lower edge is in view, then opens the home tab. */
  async start(): Promise<void> {
    const picture = this.picture().nativeElement;
    await picture.decode().catch(() => undefined);
    if (this.isLeft) return;
    const way = picture.offsetHeight - this.view().nativeElement.offsetHeight - STOP_BEFORE;
    const begin = performance.now();
    const move = (now: number) => {
      const offset = ((now - begin) / 1000) * SPEED;
      picture.style.transform = `translateY(${-Math.min(offset, Math.max(way, 0))}px)`;
      if (offset < way) this.frame = requestAnimationFrame(move);
      else this.zone.run(() => this.arrive());
    };
    this.zone.runOutsideAngular(() => (this.frame = requestAnimationFrame(move)));
  }

  goToHome(): void {
    if (this.remembered.recall('tempCompanyType') === null) this.identity.begin(this.user.get());
    setTimeout(() => void this.pages.beginWith('/tabs/index'), PAGE_LEAVES);
  }

  private accept(): void {
    this.remembered.remember('firstIn', '1');
    this.canShow = false;
    setTimeout(() => void this.start(), ALERT_LEAVES);
  }

  private leaveApp(): void {
    this.canShow = false;
    void appShell.leave();
  }

  private arrive(): void {
    this.isArriving = true;
    setTimeout(() => this.goToHome(), PAGE_LEAVES);
  }
}
