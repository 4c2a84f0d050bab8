import { signal } from '@angular/core';

/** Lets one piece of work run at a time: what a second tap would start meanwhile is left out. */
export class OneAtATime {
  private readonly running = signal(false);
  /** For the button that says so, or that can't be tapped meanwhile. */
  readonly busy = this.running.asReadonly();

  /** Free again when the work has ended, however it ends. Gives nothing where an earlier one is still under way. */
  async run<T>(work: () => T | Promise<T>): Promise<T | undefined> {
    if (this.running()) return undefined;
    this.running.set(true);
    try {
      return await resting(work);
    } finally {
      this.running.set(false);
    }
  }
}

/** The button that the user is tapping shows that its work is under way. */
export async function resting<T>(work: () => T | Promise<T>): Promise<T> {
  const button = tappedButton();
  button?.setAttribute('aria-busy', 'true');
  try {
    return await work();
  } finally {
    button?.removeAttribute('aria-busy');
  }
}

/** What the user is tapping right now: it looks so until the work has ended. Nothing where that is said of it already. */
function tappedButton(): Element | null {
  const { event } = window;
  const target = event?.type === 'click' && event.target;
  return target instanceof Element
    ? target.closest(':is(button, a, [role=button], [role=link]):not([aria-busy])')
    : null;
}
