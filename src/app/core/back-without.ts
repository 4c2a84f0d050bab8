import { afterNextRender, inject } from '@angular/core';
import { Pages } from './pages';

/**
 * For the constructor of a page that is nothing without what another one has handed over. Whoever comes by an address
 * that somebody has written, or after the record is gone, is led back: `backWithout(this.order)`
 */
export function backWithout(record: () => object | string | undefined): void {
  const pages = inject(Pages);
  afterNextRender(() => {
    const handed = record();
    if (!handed || (Array.isArray(handed) && !handed.length)) void pages.back();
  });
}
