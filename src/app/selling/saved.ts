import { Injectable } from '@angular/core';

/** What was stored on other pages since a list has loaded: it looks here when it is shown again. */
@Injectable({ providedIn: 'root' })
export class Saved {
  private readonly kinds = new Set<string>();

  add(kind: 'product' | 'supplier'): void {
    this.kinds.add(kind);
  }

  /** True once for each time that something was. */
  take(kind: 'product' | 'supplier'): boolean {
    return this.kinds.delete(kind);
  }
}
