import { afterNextRender, DestroyRef, effect, ElementRef, inject, type Signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { IonContent } from '@ionic/angular/ion-content';
import { fromEvent, type Observable, switchMap } from 'rxjs';

/** Runs on something that the toolkit tells the page of this component. */
function onPage(told: (page: Element) => Observable<unknown>, run: () => unknown): void {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  const destroyed = inject(DestroyRef);
  afterNextRender(() => {
    const page = element.closest('.ion-page');
    if (!page) return;
    told(page)
      .pipe(takeUntilDestroyed(destroyed))
      .subscribe(() => run());
  });
}

/** Runs whenever the page of this component comes back into view from under another one. For constructors and fields. */
export function onShownAgain(run: () => unknown): void {
  onPage((page) => fromEvent(page, 'ionViewDidLeave').pipe(switchMap(() => fromEvent(page, 'ionViewWillEnter'))), run);
}

/** Runs whenever the page of this component is about to be left, whichever way leads on. */
export function onLeaving(run: () => unknown): void {
  onPage((page) => fromEvent(page, 'ionViewWillLeave'), run);
}

/**
 * Begins at the top whenever the address names something else, which the toolkit shows on the same page. A page that lies
 * hidden below has to wait for that: the browser would bring its old place back.
 */
export function fromTopForEach(named: () => unknown, content: Signal<IonContent | undefined>): void {
  const page: HTMLElement = inject(ElementRef).nativeElement;
  let isDue = false;
  const begin = () => {
    isDue = !page.getClientRects().length;
    if (!isDue) void content()?.scrollToTop();
  };
  effect(() => {
    named();
    untracked(begin);
  });
  onShownAgain(() => isDue && begin());
}
