import { DestroyRef, Directive, inject, input, signal } from '@angular/core';

/** A button that can't be tapped again for so many ms, whatever becomes of the first tap: `<button [restsFor]="4000">`. */
@Directive({ selector: 'button[restsFor]', host: { '[disabled]': 'resting() || restsWhile()', '(click)': 'rest()' } })
export class RestingButton {
  readonly restsFor = input.required<number>();
  /** … nor while this holds, however long that is. */
  readonly restsWhile = input(false);
  protected readonly resting = signal(false);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  protected rest(): void {
    if (!this.restsFor()) return;
    this.resting.set(true);
    this.timer = setTimeout(() => this.resting.set(false), this.restsFor());
  }
}
