import { afterNextRender, DestroyRef, ElementRef, inject } from '@angular/core';

/** Runs whenever the page of this component comes back into view from under another one. For constructors and fields. */
export function onShownAgain(run: () => unknown): void {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  const destroyed = new AbortController();
  const { signal } = destroyed;
  inject(DestroyRef).onDestroy(() => destroyed.abort());
  afterNextRender(() => {
    const page = element.closest('.ion-page');
    let wasLeft = false;
    page?.addEventListener('ionViewDidLeave', () => (wasLeft = true), { signal });
    page?.addEventListener('ionViewWillEnter', () => void (wasLeft && run()), { signal });
  });
}
