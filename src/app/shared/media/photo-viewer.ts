import { inject, Injectable, NgZone } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import type { UIElementData } from 'photoswipe';
import { servedWidth } from './fitting';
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

/** Pictures in full screen, to swipe through and to zoom into; a tap closes them. */
@Injectable({ providedIn: 'root' })
export class PhotoViewer {
  private readonly images = inject(ImgService);
  private readonly zone = inject(NgZone);
  private readonly platform = inject(Platform);

  /**
   * Opens over the loaded pictures that the selector finds, at `current`: one of them, or the last whose path or address
   * holds this text.
   */
  async open(selector: string, current: string | HTMLImageElement): Promise<void> {
    const found = [...document.querySelectorAll<HTMLElement>(selector)].flatMap((element) => {
      const picture = element instanceof HTMLImageElement ? element : element.querySelector('img');
      const size = picture && sizeOf(element, picture);
      return size ? { picture, ...size } : [];
    });
    const photos = found.map(({ picture, width, height }) => ({
      // What stands on the page may be a small copy.
      src: this.images.getOSSURLSignature(picture.dataset['path'], { width: servedWidth(width) }) || picture.src,
      msrc: picture.src,
      element: picture,
      width,
      height,
    }));
    const isCurrent = (picture: HTMLImageElement) =>
      typeof current === 'string'
        ? !!current && `${picture.dataset['path']} ${picture.src}`.includes(current)
        : picture === current;
    const { default: PhotoSwipe } = await import('photoswipe');
    this.zone.runOutsideAngular(() => {
      const viewer = new PhotoSwipe({
        dataSource: photos,
        index: Math.max(
          found.findLastIndex(({ picture }) => isCurrent(picture)),
          0,
        ),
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
      // The phone's own web view fills the screen already, and some browsers can't.
      if (document.fullscreenEnabled) viewer.on('uiRegister', () => viewer.ui?.registerElement(FULL_SCREEN));
      const back = this.platform.backButton.subscribeWithPriority(BACK_PRIORITY, () => viewer.close());
      viewer.on('destroy', () => {
        back.unsubscribe();
        if (document.fullscreenElement) void document.exitFullscreen();
      });
      viewer.init();
    });
  }
}

/** As noted on the element ("376x501"), else as wide as the screen. Nothing for a picture that isn't there yet. */
function sizeOf(element: HTMLElement, { naturalWidth, naturalHeight }: HTMLImageElement) {
  const [width, height] = (element.dataset['size'] ?? '').split('x').map(Number);
  if (width && height) return { width, height };
  const screen = document.documentElement.clientWidth;
  return naturalWidth && { width: screen, height: (naturalHeight * screen) / naturalWidth };
}
