import { inject, Injectable, NgZone } from '@angular/core';
import { servedWidth } from './fitting';
import { ImgService } from './img.service';

/** Pictures in full screen, to swipe through and to zoom into; a tap closes them. */
@Injectable({ providedIn: 'root' })
export class PhotoViewer {
  private readonly images = inject(ImgService);
  private readonly zone = inject(NgZone);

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
    this.zone.runOutsideAngular(() =>
      new PhotoSwipe({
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
      }).init(),
    );
  }
}

/** As noted on the element ("376x501"), else as wide as the screen. Nothing for a picture that isn't there yet. */
function sizeOf(element: HTMLElement, { naturalWidth, naturalHeight }: HTMLImageElement) {
  const [width, height] = (element.dataset['size'] ?? '').split('x').map(Number);
  if (width && height) return { width, height };
  const screen = document.documentElement.clientWidth;
  return naturalWidth && { width: screen, height: (naturalHeight * screen) / naturalWidth };
}
