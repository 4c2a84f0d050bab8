/** How often an unanswered renewal is sent again. */
const REPEAT = 2000;

/**
 * A session value that runs out and that many requests need at once.
 * The first of them to find it due renews it; the others wait for that, or go on with the old value while that holds.
 */
export class Renewal {
  private running?: Promise<boolean>;
  private endPause = () => {};

  constructor(
    readonly isDue: () => boolean,
    /** Tells whether the value is fresh now. */
    private readonly renew: () => Promise<boolean>,
    private readonly stillHolds = () => false,
  ) {}

  run(): Promise<boolean> {
    if (!this.isDue()) return Promise.resolve(true);
    if (!this.running) return this.own(() => this.renewUntilAnswered(this.isDue));
    if (this.stillHolds()) return Promise.resolve(true);
    // Whoever asks for something has waited long enough.
    this.endPause();
    return this.running;
  }

  /** Renews although it isn't due. */
  runNow(): Promise<boolean> {
    return this.running ?? this.own(() => this.renewUntilAnswered(() => true));
  }

  /** Renews after a pause, or as soon as the network is back; nothing when a renewal is under way. */
  runAfter(pause: number, renew: () => Promise<boolean>): void {
    if (this.running) return;
    void this.own(async () => {
      await Promise.race([networkOr(pause), new Promise<void>((done) => (this.endPause = done))]);
      return !this.isDue() || renew().catch(failed);
    });
  }

  private own(work: () => Promise<boolean>): Promise<boolean> {
    return (this.running = work().finally(() => (this.running = undefined)));
  }

  private renewUntilAnswered(isDue: () => boolean): Promise<boolean> {
    return new Promise((resolve) => {
      const attempt = async () => {
        const isFresh = !isDue() || (await this.renew().catch(failed));
        clearInterval(repeat);
        resolve(isFresh);
      };
      const repeat = setInterval(attempt, REPEAT);
      void attempt();
    });
  }
}

/** Ends after a pause (in ms), or as soon as the network is back. */
export function networkOr(pause: number): Promise<void> {
  return new Promise((resolve) => {
    const end = () => {
      clearTimeout(timer);
      removeEventListener('online', end);
      resolve();
    };
    const timer = setTimeout(end, pause);
    addEventListener('online', end);
  });
}

function failed(error: unknown): false {
  console.warn('A session value could not be renewed', error);
  return false;
}
