import { inject, Injectable } from '@angular/core';
import { idle } from '../../core/pause';
import { drawn, loadPicture } from './canvas';
import { ImgService } from './img.service';

/** A picture that was on the screen, ready for a poster. */
export interface ShareImage {
  /** Where the picture comes from: its stored path or address, without a query. */
  name: string;
  /** A copy as PNG data address. */
  src: string;
}

const COPY_WIDTH = 450;

/** Copies of pictures that a canvas can read, which posters need. */
@Injectable({ providedIn: 'root' })
export class ShareCopies {
  private readonly images = inject(ImgService);
  private lastCopy: Promise<unknown> = Promise.resolve();

  readonly shareImageList: ShareImage[] = [];

  /** Keeps a copy of a picture, made one after another when the phone has nothing better to do. */
  keep(address: string): void {
    const name = sourceOf(address);
    this.lastCopy = this.lastCopy.then(async () => {
      if (this.shareImageList.some((image) => image.name === name)) return;
      await idle();
      const src = await this.copy(address).catch(() => '');
      if (src) addShareImage(this.shareImageList, { name, src });
    });
  }

  /** The picture as PNG data address, 450 px wide. */
  async copy(address: string): Promise<string> {
    const kept = this.shareImageList.find(({ name }) => name === sourceOf(address));
    if (kept) return kept.src;
    const shown = await this.images.displayAddress(address, { width: COPY_WIDTH });
    const picture = await loadPicture(shown, true);
    const height = (COPY_WIDTH * picture.naturalHeight) / picture.naturalWidth;
    return drawn(picture, { width: COPY_WIDTH, height }).toDataURL('image/png');
  }
}

/** The list keeps the newest: at most 31. */
export function addShareImage(list: ShareImage[], image: ShareImage): void {
  if (list.length > 30) list.splice(0, 5);
  list.push(image);
}

const sourceOf = (address: string) => address.split('?')[0];
