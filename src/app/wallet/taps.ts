/** Taps within so many ms are one. */
const ONE_TAP = 300;

/** Tells a double tap on a tab from a second wish to see it anew. */
export class Taps {
  private last?: string;
  private time = 0;

  /** Whether this is more than the rest of a double tap on the same. */
  isNew(choice: unknown): boolean {
    const tapped = JSON.stringify(choice ?? '');
    const now = Date.now();
    const isNew = tapped !== this.last || now - this.time > ONE_TAP;
    this.last = tapped;
    this.time = now;
    return isNew;
  }
}
