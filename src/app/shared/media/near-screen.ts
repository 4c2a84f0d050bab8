import { inject, Injectable, NgZone } from '@angular/core';

type Arrival = (place: DOMRectReadOnly) => void;

/** How far outside the visible part of the page or of a scrolling box a picture counts as near. */
const AHEAD = '600px';

/** Tells when an element comes near the visible part of the page, and where it lies then. */
@Injectable({ providedIn: 'root' })
export class NearScreen {
  private readonly zone = inject(NgZone);
  private readonly waiting = new Map<Element, Arrival>();
  private observer?: IntersectionObserver;

  /** `arrive` runs once, outside Angular's zone. A second call for the same element replaces the first. */
  await(element: Element, arrive: Arrival): void {
    this.observer ??= this.observe();
    this.forget(element);
    this.waiting.set(element, arrive);
    this.observer.observe(element);
  }

  forget(element: Element): void {
    if (this.waiting.delete(element)) this.observer?.unobserve(element);
  }

  private observe(): IntersectionObserver {
    // Newer browsers look ahead inside scrolling boxes too, which is where this client's pages scroll.
    const margins = { rootMargin: AHEAD, scrollMargin: AHEAD };
    return this.zone.runOutsideAngular(() => new IntersectionObserver((entries) => this.arrived(entries), margins));
  }

  private arrived(entries: IntersectionObserverEntry[]): void {
    for (const { isIntersecting, target, boundingClientRect } of entries) {
      const arrive = isIntersecting && this.waiting.get(target);
      if (!arrive) continue;
      this.forget(target);
      arrive(boundingClientRect);
    }
  }
}
