/** Lets one tap open its page at a time: those that follow before the page stands there are ignored. */
export class TapGuard {
  private busy = false;

  /** Runs `open`, unless an earlier one is still under way. The guard is free again when it has ended, however it ends. */
  async admit(open: () => unknown): Promise<void> {
    if (this.busy) return;
    this.busy = true;
    try {
      await open();
    } finally {
      this.busy = false;
    }
  }
}
