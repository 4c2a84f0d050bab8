import { computed, effect, inject, type Signal, signal, untracked } from '@angular/core';
import { ImgService } from '../../../shared/media/img.service';
import { mainColour } from '../../../shared/media/main-colour';

/** From this much of one colour on, white words can't be read on it. */
const LIGHT = 230;

/** The ground that goes with an album's cover. The accent without one, and until it is known. */
export class CoverColour {
  private readonly images = inject(ImgService);
  private readonly parts = signal<number[]>([]);
  private readonly path: Signal<string | null | undefined>;

  constructor(cover: () => string | null | undefined) {
    this.path = computed(cover);
    effect(() => {
      const path = this.path();
      this.parts.set([]);
      if (path) untracked(() => void this.look(path));
    });
  }

  get ground(): string {
    return this.parts().length ? `rgb(${this.parts().join()})` : 'var(--accent)';
  }

  get words(): string {
    return this.parts().some((part) => part >= LIGHT) ? 'var(--ink-2)' : 'var(--on-accent)';
  }

  private async look(path: string): Promise<void> {
    try {
      const parts = await mainColour(await this.images.displayAddress(path, { longLived: true }));
      // Another album may be shown by now.
      if (path === this.path()) this.parts.set(parts);
    } catch (error) {
      console.warn('The colour of the cover is not known', error);
    }
  }
}
