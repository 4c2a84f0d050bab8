/*
 * Runs the camera for as long as the surrounding page is in view and hands each text read to the
 * router, until one leads somewhere. Entering the page starts a visit and leaving ends it; since
 * every step between is awaited, a run compares its own visit with the current one to learn
 * whether it is outdated. Pictures and typed texts take the same way through `open`, so the
 * camera, a file and the keyboard share one queue of routing.
 */
import { afterNextRender, Component, DestroyRef, ElementRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { cameraReverseOutline, createOutline, flash, flashOutline, imageOutline } from 'ionicons/icons';
import { fromEvent } from 'rxjs';
import { Dialogs } from '../../core/dialogs';
import { EventBus } from '../../core/event-bus';
import { OneAtATime } from '../../core/one-at-a-time';
import { pause } from '../../core/pause';
import { readCode } from '../../phone/code-reader';
import { chooseFiles } from '../../phone/file-chooser';
import { qrScanner } from '../../phone/qr-scanner';
import { isAndroid, isPhone } from '../../phone/system';
import { ScanLinkRouter } from './scan-link-router';

/** After a text that led nowhere, its code has so many ms to leave the picture. */
const SECOND_LOOK = 2000;

/**
 * Fills a page with what the camera sees, and opens what the first code in it stands for. In a browser a picture will
 * do, or a typed text.
 */
@Component({
  selector: 'app-camera-scanner',
  imports: [IonIcon],
  templateUrl: './camera-scanner.html',
  styleUrl: './camera-scanner.scss',
})
export class CameraScanner {
  private readonly router = inject(ScanLinkRouter);
  private readonly dialogs = inject(Dialogs);
  private readonly events = inject(EventBus);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly routing = new OneAtATime();

  protected readonly isBrowser = !isPhone();
  protected readonly isSearching = this.routing.busy;
  protected readonly camera = signal<'awaited' | 'on' | 'missing'>('awaited');
  protected readonly light = signal(false);
  private frontCamera = false;
  /** Stands for the time that the page is in view. */
  private visit?: object;

  constructor() {
    addIcons({ cameraReverseOutline, createOutline, flash, flashOutline, imageOutline });
    const destroyed = inject(DestroyRef);
    // Ionic calls its view hooks on the routed page and not on components inside it, so the events
    // are taken from the page element. That can be found only once this element has been placed
    // within it.
    afterNextRender(() => {
      const page = this.element.closest('.ion-page')!;
      const when = (event: string, run: () => unknown) =>
        fromEvent(page, event).pipe(takeUntilDestroyed(destroyed)).subscribe(run);
      when('ionViewDidEnter', () => this.start());
      when('ionViewWillLeave', () => this.stop());
    });
  }

  protected async toggleLight(): Promise<void> {
    const on = !this.light();
    // The signal follows the lamp: it changes only after the switch succeeded, so a camera without
    // a flash leaves the button as it was.
    const isDone = await qrScanner.useLight({ on }).then(
      () => true,
      () => false,
    );
    if (isDone) this.light.set(on);
    else await this.dialogs.showToast('这个镜头没有闪光灯');
  }

  protected async toggleCamera(): Promise<void> {
    this.frontCamera = !this.frontCamera;
    this.light.set(false);
    await qrScanner.useCamera({ front: this.frontCamera }).catch(() => this.camera.set('missing'));
  }

  protected async readPicture(): Promise<void> {
    const [file] = await chooseFiles({ accept: 'image/*' });
    if (!file) return;
    // A file that is no readable picture ends like a picture without a code: both give undefined
    // and the same toast.
    const text = await createImageBitmap(file)
      .then(readCode)
      .catch(() => undefined);
    if (text) await this.open(text);
    else await this.dialogs.showToast('图片中没有二维码或条形码');
  }

  protected async typeText(): Promise<void> {
    const plain = { attributes: { autocapitalize: 'off', autocomplete: 'off' } };
    await this.dialogs.ask('输入商品编码或链接', plain, (text) => text && void this.open(text));
  }

  private async start(): Promise<void> {
    if (isAndroid()) this.events.publish('tabsHide');
    // A new object for every visit, compared by identity. A plain flag would be true again after
    // leaving and coming back, and the older run would carry on beside the new one.
    const visit = (this.visit = {});
    const isOver = () => visit !== this.visit;
    try {
      const { authorized } = await qrScanner.prepare();
      // The page was left while permission was asked for. If nobody came back, the camera is
      // hidden once more, because the call in `stop` came before this was ready. If a newer visit
      // is running, the camera belongs to that one and stays untouched.
      if (isOver()) return this.visit ? undefined : await qrScanner.hide();
      if (!authorized) return this.camera.set('missing');
      document.documentElement.classList.add('cameraView');
      await qrScanner.show();
      this.camera.set('on');
      // A text that opened something ends the loop, and so does a scan without text. Otherwise the
      // same code is probably still in the picture, so the next scan waits 2000 ms; leaving during
      // the wait ends the loop at its condition.
      while (!isOver()) {
        const { text } = await qrScanner.scan();
        if (!text || (await this.open(text))) return;
        await pause(SECOND_LOOK);
      }
    } catch (error) {
      console.warn('The camera can’t be used', error);
      // A late error of an earlier visit must not mark the camera of the current one as missing.
      if (!isOver()) this.camera.set('missing');
    }
  }

  private stop(): void {
    // Cleared first, so that a run still waiting finds itself outdated. The rest returns to the
    // initial state, as the same component may be entered again.
    this.visit = undefined;
    this.frontCamera = false;
    this.light.set(false);
    this.camera.set('awaited');
    document.documentElement.classList.remove('cameraView');
    void qrScanner.hide().catch(() => undefined);
    this.events.publish('tabsShow');
  }

  private async open(text: string): Promise<boolean | undefined> {
    return this.routing.run(() => this.router.itemSearch(text));
  }
}
