import { inject, Injectable, Injector } from '@angular/core';
import { APP_VERSION } from '../core/constants';
import { OneAtATime } from '../core/one-at-a-time';
import { HttpUtil } from '../core/http-util';
import { isAndroid, isIOS } from '../phone/system';
import { loadPicture } from './media/canvas';
import { PhotoViewer } from './media/photo-viewer';
import type { SharedPage, ShareOptions } from './sharing/page-sharing';

/** What screens of all kinds show and hand on. The rules for dates, codes and words lie in `text/`. */
@Injectable({ providedIn: 'root' })
export class CommonUtil {
  private readonly http = inject(HttpUtil);
  private readonly viewer = inject(PhotoViewer);
  private readonly injector = inject(Injector);
  private readonly sharing = new OneAtATime();

  /** Shares the page in view. Does nothing but open the sign-in page for visitors. */
  async shareCurrentPage(options: ShareOptions): Promise<void> {
    if (this.http.loginAlert()) await this.sharing.run(async () => (await this.pageSharing()).share(options));
  }

  /** Opens the share sheet for an address that carries the sharer's code already. */
  async sharePage(inputs: SharedPage): Promise<void> {
    await (await this.pageSharing()).open(inputs);
  }

  /** Shows the pictures that match the selector over the whole screen, beginning with the one that `current` names. */
  async photoSwipe(selector: string, current = ''): Promise<void> {
    await this.viewer.open(selector, current);
  }

  /** Gives a video the height that its poster has at its width. */
  async restVideoPlayer(video: HTMLVideoElement | null | undefined): Promise<void> {
    if (!video) return;
    const poster = video.poster ? await loadPicture(video.poster).catch(() => undefined) : undefined;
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

  private async pageSharing() {
    const { PageSharing } = await import('./sharing/page-sharing');
    return this.injector.get(PageSharing);
  }
}
