import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  NgZone,
  numberAttribute,
  signal,
  TemplateRef,
  untracked,
  viewChild,
} from '@angular/core';
import { turns } from '../turns';

/** For this long (in ms) after its last movement, a carousel counts as moving. */
const SETTLES = 120;
/** For so long (in ms) what is in view has the line for itself. */
const IN_VIEW_FIRST = 1000;

/**
 * Items side by side in an endless row, moved by hand and every `period` ms by one. The browser scrolls it, so it stays
 * smooth while the client works. The template in it draws an item:
 * `<app-carousel [items]="pictures" [period]="5000" dots><img *appSlide …>`
 */
@Component({
  selector: 'app-carousel',
  imports: [NgTemplateOutlet],
  templateUrl: './carousel.html',
  styleUrl: './carousel.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Carousel<Item> {
  readonly items = input.required<Item[]>();
  /** How many are seen at a time. */
  readonly inView = input(1, { transform: numberAttribute });
  /** 0 for a carousel that only moves by hand. */
  readonly period = input(0, { transform: numberAttribute });
  readonly dots = input(false, { transform: booleanAttribute });

  /** Index of the first item in view. */
  readonly current = signal(0);

  protected readonly drawing = contentChild.required<TemplateRef<{ $implicit: Item; index: number }>>(TemplateRef);
  /** Copies at each end, so that the row goes on while it moves from the last item to the first. */
  private readonly copies = computed(() => (this.items().length > this.inView() ? this.inView() : 0));
  protected readonly slides = computed(() => {
    const items = this.items().map((item, index) => ({ item, index, isCopy: false }));
    const copies = items.map((slide) => ({ ...slide, isCopy: true }));
    return this.copies() ? [...copies.slice(-this.copies()), ...items, ...copies.slice(0, this.copies())] : items;
  });

  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');
  private readonly turn = turns(this.period);
  private moving?: ReturnType<typeof setTimeout>;
  /** Until then only what is in view at first is drawn. */
  protected readonly isWhole = signal(false);
  private slideWidth = 0;

  constructor() {
    const zone = inject(NgZone);
    const observer = new ResizeObserver(([{ contentRect }]) => {
      this.slideWidth = contentRect.width / this.inView();
      this.show(this.current());
    });
    afterNextRender(() =>
      zone.runOutsideAngular(() => {
        const track = this.track().nativeElement;
        track.addEventListener('scroll', () => this.moved(), { passive: true });
        observer.observe(track);
        const drawAll = () => this.isWhole.set(true);
        track.addEventListener('pointerdown', drawAll, { once: true });
        setTimeout(drawAll, IN_VIEW_FIRST);
      }),
    );
    inject(DestroyRef).onDestroy(() => observer.disconnect());
    effect(() => {
      if (this.turn()) untracked(() => this.advance());
    });
  }

  private show(index: number): void {
    this.track().nativeElement.scrollLeft = (this.copies() + index) * this.slideWidth;
  }

  private advance(): void {
    if (this.copies() && !this.moving) {
      this.track().nativeElement.scrollBy({ left: this.slideWidth, behavior: 'smooth' });
    }
  }

  private moved(): void {
    const count = this.items().length;
    const place = Math.round(this.track().nativeElement.scrollLeft / this.slideWidth) - this.copies();
    if (count) this.current.set((place + count) % count);
    clearTimeout(this.moving);
    this.moving = setTimeout(() => {
      this.moving = undefined;
      // From a copy to what it is a copy of.
      if (place !== this.current()) this.show(this.current());
    }, SETTLES);
  }
}
