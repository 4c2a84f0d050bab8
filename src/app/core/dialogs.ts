import { inject, Injectable, Injector } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import type { AlertButton, AlertInput, ModalOptions } from '@ionic/angular';
import { OneAtATime } from './one-at-a-time';

interface AlertSettings {
  header?: string;
  subHeader?: string;
  /** Shown as text, whatever it holds. */
  message?: string;
  /** Markup in place of `message`: for built-in texts only, never for what a server or a user wrote. */
  html?: string;
  /** Centres a text of a line or two. */
  short?: boolean;
  cssClass?: string;
  inputs?: AlertInput[];
  buttons?: (string | AlertButton)[];
  backdropDismiss?: boolean;
  /** Stays when another page opens: it concerns none in particular, or the way there. Others close with their page. */
  lasting?: true;
}

const LOAD_AFTER = 2000;
/** So long at most the screen is covered, in ms, where nobody knows better. */
const SAFETY_TIME = 20_000;
const loadOverlays = () => import('./overlays');

const OVERLAYS = ':is(ion-alert, ion-action-sheet, ion-loading, ion-modal):not(.overlay-hidden)';
/** What lies over the page, the uppermost last. */
export const overlays = (): HTMLIonModalElement[] => [...document.querySelectorAll<HTMLIonModalElement>(OVERLAYS)];

/**
 * Once nothing lies over it any more, the page is there for screen readers and scrolls. The toolkit sees to that itself,
 * but takes neither for the last one of two that close together.
 */
function uncoverPage(): void {
  if (overlays().length) return;
  document.querySelector('ion-app > ion-router-outlet')?.removeAttribute('aria-hidden');
  document.body.classList.remove('backdrop-no-scroll');
}

/** Toasts, alerts and loading overlays in the one form that all screens use. */
@Injectable({ providedIn: 'root' })
export class Dialogs {
  private readonly injector = inject(Injector);
  private readonly opening = new OneAtATime();
  private readonly choosing = new OneAtATime();
  private readonly asking = new OneAtATime();
  private shownToast?: HTMLIonToastElement;
  /** What was opened last by `modal`. */
  private coming?: Promise<unknown>;
  /** The screen is being uncovered. */
  private uncovering?: Promise<unknown>;
  /** Counts the pages that were left. */
  private left = 0;

  constructor() {
    // Ready before the network fails: that is when they are needed, and sooner by whoever fills in a form.
    const prepare = () => void loadOverlays().catch(() => undefined);
    setTimeout(prepare, LOAD_AFTER);
    addEventListener('focusin', prepare, { once: true });
    inject(Router).events.subscribe((event) => event instanceof NavigationStart && this.clear());
    // They leave the document right after they have said so.
    document.addEventListener('didDismiss', () => setTimeout(uncoverPage));
  }

  async showToast(message: string, duration = 2000): Promise<void> {
    const { ToastController } = await loadOverlays();
    const toast = await this.injector
      .get(ToastController)
      .create({ message, duration, position: 'middle', cssClass: 'global-toast' });
    // One at a time: they all stand in the same place.
    void this.shownToast?.dismiss();
    this.shownToast = toast;
    // Nobody waits until it has faded in: whoever reads it may tap again at once.
    void toast.present();
  }

  async alert({ html, short, cssClass, buttons = ['确定'], ...settings }: AlertSettings): Promise<HTMLIonAlertElement> {
    const classes = cssClass ?? `global-alert global-alert-normal-width${short ? ' text-center' : ''}`;
    const message = html ? ' ' : settings.message;
    const { left } = this;
    const { AlertController } = await loadOverlays();
    const alert = await this.injector.get(AlertController).create({ ...settings, message, buttons, cssClass: classes });
    if (html) alert.querySelector('.alert-message')!.innerHTML = html;
    // The toolkit hides the page from screen readers for good when two overlays change places.
    await this.uncovering;
    await alert.present();
    // Its page may have gone while it came in.
    if (left !== this.left && !settings.lasting) void alert.dismiss();
    return alert;
  }

  /** True when the user chose `ok`. */
  async confirm(settings: AlertSettings & { ok?: string; cancel?: string }): Promise<boolean> {
    const { ok = '确定', cancel = '取消', ...rest } = settings;
    const alert = await this.alert({
      ...rest,
      buttons: [
        { text: cancel, role: 'cancel' },
        { text: ok, role: 'ok' },
      ],
    });
    return (await alert.onDidDismiss()).role === 'ok';
  }

  /**
   * Asks for a line of text, once for a double tap. `take` gets it with the tap on "确定", and says what is wrong with it,
   * if anything is: then the question stays, with what was typed.
   */
  async ask(header: string, input: AlertInput, take: (text: string) => unknown): Promise<void> {
    await this.asking.run(() => this.askForText(header, input, take));
  }

  private async askForText(header: string, input: AlertInput, take: (text: string) => unknown): Promise<void> {
    const taking = new OneAtATime();
    const check = async ({ text }: { text: string | number }) => {
      const problem = await take(String(text).trim());
      if (typeof problem === 'string' && problem) void this.showToast(problem);
      // Also for who is quicker than the question takes to come up.
      else await (await asked).dismiss(undefined, 'ok');
    };
    const asked = this.alert({
      header,
      inputs: [{ ...input, name: 'text' }],
      buttons: [
        { text: '取消', role: 'cancel' },
        { text: '确定', handler: (values) => (void taking.run(() => check(values)), false) },
      ],
    });
    const alert = await asked;
    alert.querySelector('input')?.select();
    await alert.onDidDismiss();
  }

  /** Offers some ways to go on, from the foot of the page, once for a double tap: the chosen one, or nothing. */
  choose(header: string, ways: string[]): Promise<string | undefined> {
    return this.choosing.run(() => this.openSheet(header, ways));
  }

  /**
   * As `choose`, and goes the chosen way. It begins within the tap: a browser opens no file chooser later, and an iPhone's
   * no longer counts the tap when the sheet is gone.
   */
  async follow<T>(header: string, ways: Record<string, () => Promise<T>>): Promise<T | undefined> {
    let going: Promise<T> | undefined;
    const go = (way: string) => void (going ??= ways[way]());
    await this.choosing.run(() => this.openSheet(header, Object.keys(ways), go));
    return going;
  }

  private async openSheet(
    header: string,
    ways: string[],
    go: (way: string) => void = () => undefined,
  ): Promise<string | undefined> {
    const { ActionSheetController } = await loadOverlays();
    const buttons = ways.map((text) => ({ text, data: text, handler: () => go(text) }));
    const sheet = await this.injector
      .get(ActionSheetController)
      .create({ header, buttons: [...buttons, { text: '取消', role: 'cancel' }] });
    await sheet.present();
    // Gone, not only going: the toolkit hides the page from screen readers for good when two overlays change places.
    return (await sheet.onDidDismiss<string>()).data;
  }

  /** Opens a part of the page over it, once for a double tap, and not at all where the user has left the page meanwhile. */
  modal(options: ModalOptions): Promise<HTMLIonModalElement | undefined> {
    return this.opening.run(() => (this.coming = this.openModal(options)));
  }

  /** Waits for what is just being opened over the page. */
  async arrived(): Promise<void> {
    await this.coming?.catch(() => undefined);
  }

  private async openModal(options: ModalOptions): Promise<HTMLIonModalElement | undefined> {
    const { left } = this;
    const { ModalController } = await loadOverlays();
    const modal = await this.injector.get(ModalController).create(options);
    if (left !== this.left) {
      modal.remove();
      return undefined;
    }
    await modal.present();
    return modal;
  }

  /**
   * Covers the screen until the returned function is called or another page opens, and never longer than `safetyTime`
   * milliseconds.
   */
  async loading(safetyTime: number, message?: string): Promise<() => void> {
    const { LoadingController } = await loadOverlays();
    const overlay = await this.injector.get(LoadingController).create({ message, duration: safetyTime });
    await overlay.present();
    return () => void (this.uncovering = overlay.dismiss());
  }

  /** Covers the screen while something is under way, and no longer than `safetyTime` ms. */
  async covered<T>(work: () => Promise<T>, safetyTime = SAFETY_TIME): Promise<T> {
    const uncover = this.loading(safetyTime);
    try {
      return await work();
    } finally {
      // Known at once, as an alert may be on its way already. It has nothing to wait for where no cover came.
      this.uncovering = uncover.then((close) => (close(), this.uncovering)).catch(() => undefined);
    }
  }

  /** What lies over a page goes with it. */
  clear(): void {
    this.left++;
    // The toolkit hands an alert's settings on to its element.
    for (const overlay of overlays()) if (!('lasting' in overlay)) void overlay.dismiss();
  }
}
