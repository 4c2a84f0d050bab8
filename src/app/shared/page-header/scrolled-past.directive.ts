import { DestroyRef, Directive, ElementRef, inject, output } from '@angular/core';

/**
 * Marks a place in a page, and tells when it leaves the screen and when it comes back: for title bars that change then.
 * `<i (scrolledPast)="isScrolled = $event"></i>`
 */
@Directive({ selector: '[scrolledPast]' })
export class ScrolledPastDirective {
  readonly scrolledPast = output<boolean>();

  constructor() {
    const watch = new IntersectionObserver((entries) => this.scrolledPast.emit(!entries.at(-1)!.isIntersecting));
    watch.observe(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    inject(DestroyRef).onDestroy(() => watch.disconnect());
  }
}
