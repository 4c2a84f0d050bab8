/**
 * Saves what is written on a page, by itself every so many ms and whenever the user says so. One after the other: an
 * earlier state never takes the place of a later one.
 */
export class Saving<Content> {
  private timer?: ReturnType<typeof setInterval>;
  private last: Promise<unknown> = Promise.resolve();
  private isBusy = false;
  /** What the platform has by now. */
  private saved?: string;

  /**
   * `content` gives undefined while there is nothing that may be saved. An empty text is saved at the user's wish alone:
   * he may have deleted it by mistake.
   */
  constructor(
    private readonly every: number,
    private readonly content: () => Content | undefined,
    private readonly send: (content: Content, byUser: boolean) => Promise<boolean>,
  ) {}

  /** Once the page holds what is stored: that isn't sent until the user has changed it. */
  begin(): void {
    this.saved = JSON.stringify(this.content());
  }

  /** Whenever the page is about to be shown. */
  start(): void {
    this.stop();
    this.timer = setInterval(() => void this.byItself(), this.every);
  }

  /** Whenever it is about to be left. */
  stop(): void {
    clearInterval(this.timer);
  }

  /** True once it is stored. */
  now(byUser = true): Promise<boolean> {
    const saving = this.last.then(async () => {
      const content = this.content();
      if (content === undefined) return false;
      this.isBusy = true;
      const isStored = await this.send(content, byUser);
      this.isBusy = false;
      if (isStored) this.saved = JSON.stringify(content);
      return isStored;
    });
    this.last = saving.catch(() => (this.isBusy = false));
    return saving;
  }

  /** There is something that the platform doesn't have. */
  get isNeeded(): boolean {
    const content = this.content();
    return !!content && JSON.stringify(content) !== this.saved;
  }

  private async byItself(): Promise<void> {
    if (!this.isBusy && this.isNeeded) await this.now(false);
  }
}
