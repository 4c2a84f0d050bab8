import { inject, Injectable } from '@angular/core';
import { Remembered } from '../../../core/remembered';
import { readJson } from '../../../shared/text/json';

interface Unsaved {
  textContent: string;
  /** What it was to replace. */
  stored: string;
}

const keyOf = (infoId: string) => `unsavedBody_${infoId}`;

/** Bodies that were closed before the platform had them, as at the end of a session: this phone keeps them. */
@Injectable({ providedIn: 'root' })
export class UnsavedBodies {
  private readonly remembered = inject(Remembered);

  keep(infoId: string, unsaved: Unsaved): void {
    this.remembered.remember(keyOf(infoId), unsaved);
  }

  /** Nothing where somebody has stored another body since. */
  find(infoId: string, stored: string): string | undefined {
    const unsaved = readJson<Unsaved>(this.remembered.recall(keyOf(infoId)));
    return unsaved?.stored === stored ? unsaved.textContent : undefined;
  }

  drop(infoId: string): void {
    this.remembered.forget(keyOf(infoId));
  }
}
