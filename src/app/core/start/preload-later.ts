import { inject, Injectable, NgZone } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { EMPTY, lastValueFrom, type Observable } from 'rxjs';
import { idle, pause } from '../pause';
import { RequestSender } from '../requests/request-sender';

/** Time for the screen to get its data and pictures. */
const LATER = 2000;
/** The network counts as quiet when nothing has come for so long. */
const QUIET = 100;

/** What buyers open most, by the paths of its routes: the rest follows. */
const FIRST = [
  ...['productDetail', 'order-card-new', 'my', 'search-bar'],
  ...['my-order', 'order-list', 'order-detail'],
  ...['place-order', 'confirm-order', 'spot-payment', 'payment-page'],
  ...['message', 'all-message', 'WebChatPage'],
  ...['security', 'my-address'],
];

interface Line {
  saveData?: boolean;
  effectiveType?: string;
}

/** Neither without a network nor on a slow line, nor while the phone is asked to save data. */
function hasRoom(): boolean {
  const { saveData, effectiveType = '' }: Line = (navigator as { connection?: Line }).connection ?? {};
  return navigator.onLine && !saveData && !effectiveType.endsWith('2g');
}

/**
 * Loads every page in the background, so that a first visit doesn't wait for it: one after another, each when nothing
 * else happens. All at once they would hold up the taps of whoever uses the first screen.
 */
@Injectable({ providedIn: 'root' })
export class PreloadLater implements PreloadingStrategy {
  private readonly requests = inject(RequestSender);
  private readonly zone = inject(NgZone);

  private readonly left = new Map<Route, () => Observable<unknown>>();
  private isLoading = false;
  /** When something last came from the network, pictures included. */
  private lastArrival = 0;

  constructor() {
    new PerformanceObserver(() => (this.lastArrival = Date.now())).observe({ type: 'resource' });
  }

  /** The router calls this after each navigation, for every part that isn't there yet. */
  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    this.left.set(route, load);
    if (!this.isLoading) this.zone.runOutsideAngular(() => void this.loadAll());
    return EMPTY;
  }

  /** Ends early where there is no room, or where a part doesn't come: the next navigation begins again. */
  private async loadAll(): Promise<void> {
    this.isLoading = true;
    try {
      await pause(LATER);
      while (this.left.size && hasRoom()) {
        await this.calm();
        const [route, load] = this.next();
        this.left.delete(route);
        await lastValueFrom(load(), { defaultValue: null });
      }
    } catch {
      // Whoever opens the page is told.
    } finally {
      this.isLoading = false;
    }
  }

  /** What is opened most. Then route tables: only they tell which pages there are. */
  private next(): [Route, () => Observable<unknown>] {
    const rank = ({ path = '', loadChildren }: Route) => {
      const place = FIRST.indexOf(path);
      return place >= 0 ? place : FIRST.length + (loadChildren ? 0 : 1);
    };
    return [...this.left].reduce((best, part) => (rank(part[0]) < rank(best[0]) ? part : best));
  }

  /** Waits until nothing is under way and the browser is idle. */
  private async calm(): Promise<void> {
    do {
      await pause(QUIET);
      await idle();
    } while (this.requests.underWay || Date.now() - this.lastArrival < QUIET);
  }
}
