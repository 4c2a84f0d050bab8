import { Directive, ElementRef, inject, NgZone, type OnChanges, type OnDestroy, type Signal } from '@angular/core';
import { type ObjectFit, servedWidth } from './fitting';
import { ImgService } from './img.service';
import { NearScreen } from './near-screen';
import { standIn } from './no-picture';
import { addQuery } from './signed-address';

/**
 * A stored picture in an <img>. Its address is asked for when the element comes near the screen, in the width that it
 * has there, and once more when the picture is slow. The element is marked `data-awaited` until it has its picture, and
 * `data-missing` when that can't be had. The event "askAgain" on it tries anew.
 */
@Directive({ host: { '(askAgain)': 'ngOnChanges()' } })
export abstract class ShownPicture implements OnChanges, OnDestroy {
  protected readonly element = inject<ElementRef<HTMLImageElement>>(ElementRef).nativeElement;
  protected readonly images = inject(ImgService);
  private readonly near = inject(NearScreen);
  private readonly zone = inject(NgZone);
  /** Aborted when another picture is wanted here, or none. */
  protected leave = new AbortController();
  /** What the page itself has for the element without a picture. */
  protected readonly placeholder = this.element.getAttribute('src');

  /** The stored path, or any other address. */
  abstract readonly address: Signal<string | null | undefined>;
  /** After how many ms a picture that isn't there yet is asked for again; 0 for never. */
  protected abstract readonly patience: number;

  ngOnChanges(): void {
    this.ngOnDestroy();
    const { dataset } = this.element;
    delete dataset['path'];
    delete dataset['missing'];
    const address = this.address();
    if (!address) return this.showNone();
    this.leave = new AbortController();
    dataset['awaited'] = '';
    // For the photo viewer, which shows the same picture larger.
    if (!address.startsWith('data:')) dataset['path'] = address;
    this.prepare();
    this.zone.runOutsideAngular(() => this.start(address));
  }

  ngOnDestroy(): void {
    this.leave.abort();
    this.near.forget(this.element);
    this.settle();
  }

  private showNone(): void {
    if (this.placeholder === null) this.element.removeAttribute('src');
    else if (this.placeholder !== this.element.getAttribute('src')) this.element.src = this.placeholder;
  }

  /** Makes the place ready before there is a picture. */
  protected prepare(): void {}

  /** Lets the picture take up its parent box from the start. */
  protected fillParent(fit: ObjectFit): void {
    this.element.parentElement!.style.overflow = 'hidden';
    Object.assign(this.element.style, {
      width: '100%',
      height: '100%',
      maxWidth: 'none',
      maxHeight: 'none',
      objectFit: fit,
      background: 'var(--line)',
    });
  }

  /** Called when the picture is there. `isShrunk` when the store has more of it than it sent. */
  protected loaded(isShrunk: boolean): void {
    void isShrunk;
  }

  /** The width in pixels to ask the store for. */
  protected widthFor(place: DOMRectReadOnly): number {
    return servedWidth(Math.max(place.width, place.height));
  }

  protected start(address: string): void {
    if (address.startsWith('data:')) this.load(address);
    else this.near.await(this.element, (place) => void this.show(address, this.widthFor(place)));
  }

  /** `width` 0 asks for the picture as it is stored. */
  protected async show(address: string, width: number): Promise<void> {
    const { signal } = this.leave;
    const shown = await this.images.displayAddress(address, { width });
    if (!signal.aborted) this.load(shown, width);
  }

  protected load(address: string, askedWidth = 0): void {
    const { element, patience } = this;
    const { signal } = this.leave;
    let isHere = false;
    const put = (source: string) => {
      element.onload = () => {
        isHere = true;
        this.settle();
        element.style.background = '';
        this.loaded(askedWidth > 0 && element.naturalWidth >= askedWidth);
      };
      element.onerror = () => this.giveUp();
      element.src = source;
    };
    put(address);
    if (!patience || address.startsWith('data:')) return;

    setTimeout(async () => {
      if (isHere || signal.aborted) return;
      // Beside the first try, which may be slow but well on its way.
      const again = new Image();
      again.onload = () => isHere || signal.aborted || put(again.src);
      again.src = addQuery(await this.images.displayAddress(this.address()!, { width: askedWidth }), 't', 1);
    }, patience);
  }

  /** Shows what stands for a picture that can't be had. The network may bring it once it is back. */
  protected giveUp(): void {
    const { element, placeholder } = this;
    this.settle();
    window.addEventListener('online', () => this.ngOnChanges(), { once: true, signal: this.leave.signal });
    // A video shows its poster.
    if (!(element instanceof HTMLImageElement)) return;
    if (!placeholder || placeholder === this.address()) return standIn(element);
    delete element.dataset['missing'];
    element.src = placeholder;
  }

  private settle(): void {
    this.element.onload = this.element.onerror = null;
    delete this.element.dataset['awaited'];
  }
}
