import { afterNextRender, DestroyRef, ElementRef, inject, NgZone, type Signal, signal } from '@angular/core';

/**
 * For components that show one thing after another: counts up every `period` ms while the component is on the screen,
 * so neither on a hidden page nor where one has scrolled away from it. Never counts with a period of 0.
 */
export function turns(period: () => number): Signal<number> {
  const element: HTMLElement = inject(ElementRef).nativeElement;
  const zone = inject(NgZone);
  const turn = signal(0);
  let timer: ReturnType<typeof setInterval> | undefined;
  let observer: IntersectionObserver | undefined;

  const watch = () => {
    if (!period()) return;
    observer = new IntersectionObserver((entries) => {
      clearInterval(timer);
      if (entries.at(-1)!.isIntersecting) timer = setInterval(() => turn.update((count) => count + 1), period());
    });
    observer.observe(element);
  };
  afterNextRender(() => zone.runOutsideAngular(watch));
  inject(DestroyRef).onDestroy(() => {
    observer?.disconnect();
    clearInterval(timer);
  });
  return turn;
}
