import { inject, Injectable } from '@angular/core';
import { SecurityService } from '../../../core/session/security.service';
import { servedWidth } from '../../media/fitting';
import { ImgService } from '../../media/img.service';
import { VideoCovers } from '../../media/video-covers';
import { getVideoPoster, goOn } from './players';
import { signRichText, unsignRichText } from './rich-text';

/** The width (in px) of the picture on an item's card, on a wide phone. */
const CARD_PICTURE = 96;

/** The pictures, videos and sounds of bodies: stored ones have paths, those on a page addresses for a while. */
@Injectable({ providedIn: 'root' })
export class BodyMedia {
  private readonly security = inject(SecurityService);
  private readonly images = inject(ImgService);
  private readonly covers = inject(VideoCovers);
  /** Those that have had their new address. Where the phone's clock is ahead there would always be another one. */
  private readonly renewed = new WeakSet<HTMLElement>();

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

  /** What fails on a page right now is asked for under its address of now: the one that it had may have run out. */
  async askAgain(medium: HTMLImageElement | HTMLMediaElement): Promise<void> {
    const found = this.newAddress(medium);
    if (medium instanceof HTMLMediaElement) return goOn(medium, found);
    const address = await found;
    // Noted too, for when the line is back.
    if (address) medium.src = medium.dataset['missing'] = address;
  }

  /** One for each. Nothing where it was the line, or where there are no credentials to be had. */
  private async newAddress(medium: HTMLElement): Promise<string | undefined> {
    const failed = medium.dataset['missing'] || medium.getAttribute('src') || '';
    if (this.renewed.has(medium) || !(await this.security.getOSSReadAccessSignatureTimer())) return undefined;
    const width = Number(/x-oss-process=.*w_(\d+)/.exec(failed)?.[1] ?? 0);
    const address = this.images.getOSSURLSignature(this.images.storedPath(failed), { width });
    // What comes from elsewhere has only lost its query.
    if (failed.startsWith(address) || this.renewed.has(medium)) return undefined;
    this.renewed.add(medium);
    return address;
  }

  /** Gives the videos of a body their first pictures, one by one as they come. */
  showPosters(body: HTMLElement): void {
    getVideoPoster(body, (address) => this.covers.firstPicture(this.images.storedPath(address)));
  }
}
