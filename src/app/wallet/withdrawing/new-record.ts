import { Injectable } from '@angular/core';

const KEY = 'newRecord';

/** Word from the withdrawal page that the ledger has a new line. Nothing of the withdrawal itself is stored. */
@Injectable({ providedIn: 'root' })
export class NewRecord {
  leave(): void {
    sessionStorage.setItem(KEY, '1');
  }

  /** True once for each. */
  take(): boolean {
    const isThere = sessionStorage.getItem(KEY) !== null;
    sessionStorage.removeItem(KEY);
    return isThere;
  }
}
