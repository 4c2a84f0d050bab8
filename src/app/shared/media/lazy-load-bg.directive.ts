import { Directive, ElementRef, inject, input, type OnChanges, type OnDestroy } from '@angular/core';
import { loadPicture } from './canvas';
import { servedWidth } from './fitting';
import { ImgService } from './img.service';
import { NearScreen } from './near-screen';

const PLACEHOLDER = 'assets/icon/img_icon_loading_1_1.png';

/** Gives an element its background picture, with a quiet placeholder until it is there. */
@Directive({ selector: '[lazyLoadBg]' })
export class LazyLoadBgDirective implements OnChanges, OnDestroy {
  /** Without it the element's own background picture is taken. */
  readonly lazyLoadBg = input<string | null>();
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly images = inject(ImgService);
  private readonly near = inject(NearScreen);
  private readonly own = backgroundOf(this.element);
  /** Aborted when another picture is wanted here, or none. */
  private leave = new AbortController();

  constructor() {
    this.element.style.background = `var(--line) url(${PLACEHOLDER}) center / 50% no-repeat`;
  }

  ngOnChanges(): void {
    this.ngOnDestroy();
    this.leave = new AbortController();
    const address = this.lazyLoadBg() || this.own;
    if (address) this.near.await(this.element, (place) => void this.show(address, place));
  }

  ngOnDestroy(): void {
    this.leave.abort();
    this.near.forget(this.element);
  }

  private async show(address: string, { width, height }: DOMRectReadOnly): Promise<void> {
    const { signal } = this.leave;
    const shown = await this.images.displayAddress(address, { width: servedWidth(Math.max(width, height)) });
    const isThere = await loadPicture(shown).then(Boolean, () => false);
    if (signal.aborted) return;
    if (isThere) {
      // The element's own styles place the picture from here on.
      this.element.style.background = '';
      this.element.style.backgroundImage = `url("${shown}")`;
    } else {
      // It may come once the phone has a network again.
      window.addEventListener('online', () => this.ngOnChanges(), { once: true, signal });
    }
  }
}

const backgroundOf = (element: HTMLElement) => /url\(["']?(.*?)["']?\)/.exec(element.style.backgroundImage)?.[1];
