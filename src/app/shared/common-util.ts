import { inject, Injectable, Injector, type Type } from '@angular/core';
import { Router } from '@angular/router';
import { APP_VERSION } from '../core/constants';
import { HttpUtil } from '../core/http-util';
import { OneAtATime, resting } from '../core/one-at-a-time';
import { MissingPart } from '../core/start/missing-part';
import { isAndroid, isIOS } from '../phone/system';
import { loadPicture } from './media/canvas';
import { NO_PICTURE } from './media/no-picture';
import type { ShareOptions } from './sharing/page-sharing';

const isOnPageInView = (element: Element): boolean => !!element.closest('.ion-page')?.getClientRects().length;

/** What screens of all kinds show and hand on. The rules for dates, codes and words lie in `text/`. */
@Injectable({ providedIn: 'root' })
export class CommonUtil {
  private readonly http = inject(HttpUtil);
  private readonly router = inject(Router);
  private readonly missing = inject(MissingPart);
  private readonly injector = inject(Injector);
  private readonly viewing = new OneAtATime();
  /** The page whose share sheet is on its way. */
  private shared?: string;

  /**
   * Shares the page in view, unless the user leaves it before everything is ready. Visitors get the sign-in page in
   * place of it. What is shared may still have to be asked for; without it nothing opens.
   */
  async sharePage(options: ShareOptions | Promise<ShareOptions | undefined>): Promise<void> {
    const page = this.router.url;
    if (!this.http.loginAlert() || this.shared === page) return;
    this.shared = page;
    try {
      await resting(async () => {
        const sharing = await this.load(() => import('./sharing/page-sharing').then((part) => part.PageSharing));
        const known = await options;
        if (known) await sharing?.share(known, page);
      });
    } finally {
      if (this.shared === page) this.shared = undefined;
    }
  }

  /**
   * Shows the pictures of the page in view that match the selector over the whole screen, beginning with `current`: one
   * of them, or the last whose path or address holds this text.
   */
  async photoSwipe(selector: string, current: string | HTMLImageElement = ''): Promise<void> {
    await this.viewing.run(async () => {
      const page = typeof current === 'string' ? document : (current.closest('.ion-page') ?? document);
      // Other pages lie below this one.
      const pictures = [...page.querySelectorAll<HTMLElement>(selector)].filter(isOnPageInView);
      const viewer = await this.load(() => import('./media/photo-viewer').then((part) => part.PhotoViewer));
      await viewer?.ready();
      // The page may have been left meanwhile.
      if (pictures.some(isOnPageInView)) await viewer?.show(pictures, current);
    });
  }

  /** Enlarges a picture of the page in view. The others there that have the class "in-gallery" lie beside it. */
  async enlarge(picture: HTMLImageElement): Promise<void> {
    await this.photoSwipe('.in-gallery', picture);
  }

  /** Gives a video the height that its poster has at its width. */
  async restVideoPlayer(video: HTMLVideoElement | null | undefined): Promise<void> {
    if (!video) return;
    const poster =
      video.poster && video.poster !== NO_PICTURE ? await loadPicture(video.poster).catch(() => undefined) : undefined;
    const ratio = poster ? poster.naturalWidth / poster.naturalHeight : 695 / 390;
    video.style.height = `${video.clientWidth / ratio}px`;
  }

  /** Whether to show a guide now: once for each of the versions that it is made for. Marks it as shown. */
  checkGuideLocalStorage(prefix = 'guide-message-', android = ['1.1.8'], ios = ['1.2.0']): boolean {
    const key = prefix + APP_VERSION;
    const versions = isIOS() ? ios : isAndroid() ? android : [];
    if (localStorage.getItem(key) !== null || !versions.includes(APP_VERSION)) return false;
    localStorage.setItem(key, 'Y');
    return true;
  }

  /** A part that comes when it is first used: `arrival(() => import('…'))`. Nothing when it doesn't: the user knows. */
  async arrival<T>(part: () => Promise<T>): Promise<T | undefined> {
    try {
      return await part();
    } catch (error) {
      console.warn('A part of the client didn’t arrive', error);
      void this.missing.explain();
      return undefined;
    }
  }

  private async load<T>(part: () => Promise<Type<T>>): Promise<T | undefined> {
    const service = await this.arrival(part);
    return service && this.injector.get(service);
  }
}
