import { inject, Injectable, NgZone } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import PhotoSwipe, { type UIElementData } from 'photoswipe';
import { SecurityService } from '../../core/session/security.service';
import { loadPicture } from './canvas';
import { servedWidth, type Size } from './fitting';
import { ImgService } from './img.service';

/** Before the page's own way back. */
const BACK_PRIORITY = 200;

const FULL_SCREEN: UIElementData = {
  name: 'full-screen',
  title: '全屏',
  order: 9,
  isButton: true,
  html: {
    isCustomSVG: true,
    inner: '<path d="M8 8h7v2h-5v5H8zM17 8h7v7h-2v-5h-5zM22 17h2v7h-7v-2h5zM8 17h2v5h5v2H8z" />',
  },
  onClick: () =>
    void (document.fullscreenElement ? document.exitFullscreen() : document.documentElement.requestFullscreen()),
};

/** Pictures in full screen, to swipe through and to zoom into; a tap closes them. `CommonUtil` loads it when it is needed. */
@Injectable({ providedIn: 'root' })
export class PhotoViewer {
  private readonly images = inject(ImgService);
  private readonly security = inject(SecurityService);
  private readonly zone = inject(NgZone);
  private readonly platform = inject(Platform);
  private readonly router = inject(Router);

  /** Large pictures have addresses of their own: on a page left open their credentials may have run out. */
  async ready(): Promise<void> {
    await this.security.getOSSReadAccessSignatureTimer();
  }

  /** Resolves when the user has closed it. */
  show(elements: HTMLElement[], current: string | HTMLImageElement): Promise<void> {
    const photos = elements.flatMap((element) => this.photoOf(element));
    if (!photos.length) return Promise.resolve();
    const isCurrent = ({ element }: Photo) =>
      typeof current === 'string'
        ? !!current && `${element.dataset['path']} ${element.src}`.includes(current)
        : element === current;
    const index = Math.max(photos.findLastIndex(isCurrent), 0);
    return this.zone.runOutsideAngular(() => new Promise((closed) => this.open(photos, index, closed)));
  }

  private open(photos: Photo[], index: number, closed: () => void): void {
    const viewer = new PhotoSwipe({
      dataSource: photos,
      index,
      tapAction: 'close',
      bgOpacity: 1,
      loop: false,
      // A modal below keeps the focus to itself: the two would snatch it from each other without end.
      trapFocus: false,
      returnFocus: false,
      closeTitle: '关闭',
      zoomTitle: '缩放',
      arrowPrevTitle: '上一张',
      arrowNextTitle: '下一张',
      errorMsg: '图片加载失败',
    });
    viewer.on('contentLoad', async ({ content: { data, index } }) => {
      if (!data['isUnseen']) return;
      data['isUnseen'] = false;
      const picture = await loadPicture(data.src!).catch(() => undefined);
      if (!picture || !viewer.isOpen) return;
      Object.assign(data, asWideAsScreen(picture));
      viewer.refreshSlideContent(index);
    });
    // The phone's own web view fills the screen already, and some browsers can't.
    if (document.fullscreenEnabled) viewer.on('uiRegister', () => viewer.ui?.registerElement(FULL_SCREEN));
    const back = this.platform.backButton.subscribeWithPriority(BACK_PRIORITY, () => viewer.close());
    const leaving = this.router.events.subscribe((event) => {
      if (!(event instanceof NavigationStart)) return;
      // It can't be closed while it opens.
      viewer.on('openingAnimationEnd', () => viewer.close());
      viewer.close();
    });
    viewer.on('destroy', () => {
      back.unsubscribe();
      leaving.unsubscribe();
      if (document.fullscreenElement) void document.exitFullscreen();
      closed();
    });
    viewer.init();
  }

  /** The picture of a marked element, as the viewer takes it. None where there is nothing to show. */
  private photoOf(marked: HTMLElement): Photo[] {
    const element = marked instanceof HTMLImageElement ? marked : marked.querySelector('img');
    if (!element) return [];
    const { path, missing } = element.dataset;
    const [width, height] = (marked.dataset['size'] ?? '').split('x').map(Number);
    const known = width && height ? { width, height } : missing === undefined && asWideAsScreen(element);
    if (!known && !path && !missing) return [];
    const screen = document.documentElement.clientWidth;
    const size = known || { width: screen, height: screen };
    // What stands on the page may be a small copy.
    const large = this.images.getOSSURLSignature(path, { width: servedWidth(size.width) });
    const src = large || missing || element.src;
    return [{ element, src, msrc: known ? element.src : undefined, isUnseen: !known, ...size }];
  }
}

interface Photo extends Size {
  element: HTMLImageElement;
  src: string;
  /** What is there already, until the large picture is. */
  msrc?: string;
  /** The page hasn't loaded it yet, so that its size isn't known. */
  isUnseen: boolean;
}

/** Nothing for a picture that isn't there yet. */
function asWideAsScreen({ naturalWidth, naturalHeight }: HTMLImageElement): Size | undefined {
  const width = document.documentElement.clientWidth;
  return naturalWidth ? { width, height: (naturalHeight * width) / naturalWidth } : undefined;
}
