import { booleanAttribute, computed, Directive, input } from '@angular/core';
import { loadPicture, readableAddress } from './canvas';
import { servedWidth } from './fitting';
import { NO_PICTURE } from './no-picture';
import { ShownPicture } from './shown-picture';

/** Gives a picture or a video its stored source; the page's own styles say how large it is. */
@Directive({ selector: '[ossSign]' })
export class OssSignDirective extends ShownPicture {
  /** Without it the element's own source is taken. */
  readonly ossSign = input<string | null>();
  /** What a video shows before it plays. */
  readonly poster = input<string | null>();
  /** Lets a canvas read the picture, for posters that become pictures themselves. */
  readonly addSuffix = input(false, { transform: booleanAttribute });
  /** Keeps the longer side as it is shown and lets the other follow the picture. */
  readonly isfitWidth = input(false, { transform: booleanAttribute });
  protected readonly patience = 0;

  readonly address = computed(() => this.ossSign() || this.placeholder);

  protected override prepare(): void {
    const poster = this.poster();
    if (poster) void this.showPoster(poster);
  }

  protected override widthFor(place: DOMRectReadOnly): number {
    return this.element instanceof HTMLImageElement ? servedWidth(place.width) : 0;
  }

  protected override start(address: string): void {
    // Posters are made into pictures as soon as they stand, so that theirs don't wait until they are seen.
    if (this.addSuffix()) void this.show(address, 0);
    else super.start(address);
  }

  protected override load(address: string): void {
    if (!this.addSuffix()) return super.load(address);
    this.element.crossOrigin = 'anonymous';
    super.load(readableAddress(address));
  }

  protected override loaded(): void {
    // To ask for measures makes the browser lay out the page.
    if (!this.isfitWidth()) return;
    const { naturalWidth, naturalHeight, clientWidth, clientHeight, style } = this.element;
    if (!naturalWidth || !naturalHeight || !clientWidth || !clientHeight) return;
    const isWide = naturalWidth >= naturalHeight;
    const width = isWide ? clientWidth : (naturalWidth * clientHeight) / naturalHeight;
    const height = isWide ? (naturalHeight * clientWidth) / naturalWidth : clientHeight;
    style.setProperty('width', `${width}px`, 'important');
    style.setProperty('height', `${height}px`, 'important');
  }

  /** The element keeps the poster that it has when the new one doesn't load. */
  private async showPoster(poster: string): Promise<void> {
    const { element } = this;
    if (!element.hasAttribute('poster')) element.setAttribute('poster', NO_PICTURE);
    const address = await this.images.displayAddress(poster);
    const picture = await loadPicture(address).catch(() => undefined);
    if (picture && poster === this.poster()) element.setAttribute('poster', address);
  }
}
