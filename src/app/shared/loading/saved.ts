import { ElementRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';
import { onShownAgain } from './shown-again';

type Kind = 'product' | 'supplier' | 'invoice';

/** What was stored on other pages since a list has loaded: see `onSaved`. */
@Injectable({ providedIn: 'root' })
export class Saved {
  private readonly kinds = new Set<Kind>();
  readonly added = new Subject<void>();

  add(kind: Kind): void {
    this.kinds.add(kind);
    this.added.next();
  }

  /** True once for each time that something was. */
  take(kind: Kind): boolean {
    return this.kinds.delete(kind);
  }
}

/**
 * Runs when something may have been stored since the page of this component was seen: as it is shown again, and when the
 * answer comes late, to a page that was left before. For constructors.
 */
export function onSaved(look: () => unknown): void {
  const page: HTMLElement = inject(ElementRef).nativeElement;
  onShownAgain(look);
  inject(Saved)
    .added.pipe(takeUntilDestroyed())
    .subscribe(() => page.getClientRects().length && look());
}
