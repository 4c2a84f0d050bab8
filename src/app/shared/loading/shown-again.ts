import { afterNextRender, DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, switchMap } from 'rxjs';

/** Runs whenever the page of this component comes back into view from under another one. For constructors and fields. */
export function onShownAgain(run: () => unknown): void {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  const destroyed = inject(DestroyRef);
  afterNextRender(() => {
    const page = element.closest('.ion-page');
    if (!page) return;
    fromEvent(page, 'ionViewDidLeave')
      .pipe(
        switchMap(() => fromEvent(page, 'ionViewWillEnter')),
        takeUntilDestroyed(destroyed),
      )
      .subscribe(() => run());
  });
}
