import { Injectable } from '@angular/core';
import type { PreloadingStrategy, Route } from '@angular/router';
import { catchError, mergeMap, type Observable, of, timer } from 'rxjs';

/** Time for the first screen to get its data and pictures. */
const LATER = 2000;

/** Loads every page's module in the background, so that a first visit doesn't wait for it. */
@Injectable({ providedIn: 'root' })
export class PreloadLater implements PreloadingStrategy {
  preload(_route: Route, load: () => Observable<unknown>): Observable<unknown> {
    return timer(LATER).pipe(
      mergeMap(load),
      catchError(() => of(null)),
    );
  }
}
