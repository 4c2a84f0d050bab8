import { inject, Injectable } from '@angular/core';
import { Remembered } from '../../core/remembered';
import { readJson } from '../../shared/text/json';

interface Unsaved {
  body: string;
  /** What it was to replace. */
  stored: string;
}

/** The id of the publication, album or program that it belongs to. */
const keyOf = (id: string) => `unsavedBody_${id}`;

/** Bodies that were closed before the platform had them, as at the end of a session: this phone keeps them. */
@Injectable({ providedIn: 'root' })
export class UnsavedBodies {
  private readonly remembered = inject(Remembered);

  keep(id: string, unsaved: Unsaved): void {
    this.remembered.remember(keyOf(id), unsaved);
  }

  /** Nothing where somebody has stored another body since. */
  find(id: string, stored: string): string | undefined {
    const unsaved = readJson<Unsaved>(this.remembered.recall(keyOf(id)));
    return unsaved?.stored === stored ? unsaved.body : undefined;
  }

  drop(id: string): void {
    this.remembered.forget(keyOf(id));
  }
}
