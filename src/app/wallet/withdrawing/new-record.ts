import { Injectable, signal } from '@angular/core';

const KEY = 'newRecord';

/** Word from the withdrawal page that the ledger has a new line. Nothing of the withdrawal itself is stored. */
@Injectable({ providedIn: 'root' })
export class NewRecord {
  private readonly count = signal(0);

  leave(): void {
    sessionStorage.setItem(KEY, '1');
    this.count.update((count) => count + 1);
  }

  /** True once for each. An effect that asks runs again with the next. */
  take(): boolean {
    this.count();
    const isThere = sessionStorage.getItem(KEY) !== null;
    sessionStorage.removeItem(KEY);
    return isThere;
  }
}
