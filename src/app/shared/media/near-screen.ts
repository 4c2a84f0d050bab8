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
  private added: Element[] = [];

  /** `arrive` runs once, outside Angular's zone. A second call for the same element replaces the first. */
  await(element: Element, arrive: Arrival): void {
    this.forget(element);
    this.waiting.set(element, arrive);
    if (!this.added.length) this.zone.runOutsideAngular(() => requestAnimationFrame(() => this.look()));
    this.added.push(element);
  }

  forget(element: Element): void {
    if (this.waiting.delete(element)) this.observer?.unobserve(element);
  }

  /** What stands on the screen at once needn't wait for the observer, which reports after the frame has been drawn. */
  private look(): void {
    const added = this.added.filter((element) => this.waiting.has(element));
    this.added = [];
    const places = added.map((element) => element.getBoundingClientRect());
    added.forEach((element, index) => {
      const { top, bottom, left, right, width } = places[index];
      const isOnScreen = width > 0 && bottom > 0 && right > 0 && top < innerHeight && left < innerWidth;
      if (isOnScreen) this.arrived(element, places[index]);
      else (this.observer ??= this.observe()).observe(element);
    });
  }

  private observe(): IntersectionObserver {
    // Newer browsers look ahead inside scrolling boxes too, which is where this client's pages scroll.
    return new IntersectionObserver(
      (entries) => {
        for (const { isIntersecting, target, boundingClientRect } of entries)
          if (isIntersecting) this.arrived(target, boundingClientRect);
      },
      { rootMargin: AHEAD, scrollMargin: AHEAD } as IntersectionObserverInit,
    );
  }

  private arrived(element: Element, place: DOMRectReadOnly): void {
    const arrive = this.waiting.get(element);
    this.forget(element);
    arrive?.(place);
  }
}
