import { inject, Injectable } from '@angular/core';
import { SecurityService } from '../../../core/session/security.service';
import { servedWidth } from '../../media/fitting';
import { ImgService } from '../../media/img.service';
import { VideoCovers } from '../../media/video-covers';
import { getVideoPoster } from './players';
import { signRichText, unsignRichText } from './rich-text';

/** The width (in px) of the picture on an item's card, on a wide phone. */
const CARD_PICTURE = 96;

/** The pictures, videos and sounds of bodies: stored ones have paths, those on a page addresses for a while. */
@Injectable({ providedIn: 'root' })
export class BodyMedia {
  private readonly security = inject(SecurityService);
  private readonly images = inject(ImgService);
  private readonly covers = inject(VideoCovers);

  /** A stored body as markup for a place that is so many pixels wide. Cleaned: other companies may have written it. */
  async toShow(html: string, width: number): Promise<string> {
    // Addresses are signed in the text, so the credentials have to be there first.
    await this.security.getOSSReadAccessSignatureTimer();
    const widths = { text: servedWidth(width), card: servedWidth(CARD_PICTURE), player: 0 };
    return signRichText(html, (path, place) => this.images.getOSSURLSignature(path, { width: widths[place] }));
  }

  /** The way back. */
  toStore(html: string): string {
    return unsignRichText(html, (address) => this.images.storedPath(address));
  }

  /** Gives the videos of a body their first pictures, one by one as they come. */
  showPosters(body: HTMLElement): void {
    getVideoPoster(body, (address) => this.covers.firstPicture(this.images.storedPath(address)));
  }
}
