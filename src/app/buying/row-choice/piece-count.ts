/*
 * A field for a number of pieces with a button for less and one for more. The buttons set `count`
 * directly, while typing goes through `type`, which stores the digits at once and leaves the
 * limits to `correct`, shortly after the last key or when the field reports its change. In
 * between, `count` can lie outside the limits.
 */
import { booleanAttribute, Component, DestroyRef, inject, input, model } from '@angular/core';
import { filterText } from '../../shared/input/filter-text';

/** From the last key to what it comes to. */
const CORRECT_AFTER = 100;

/** How many pieces are meant, typed or stepped: `<app-piece-count [most]="9" [(count)]="count" />`. */
@Component({
  selector: 'app-piece-count',
  template: `
    {{ label() }}
    <button
      type="button"
      class="less"
      aria-label="减少"
      [disabled]="!(+count() > 1 && +count() <= most())"
      (click)="count.set(+count() - 1)"
    ></button>
    <input
      #field
      class="count"
      aria-label="数量"
      inputmode="numeric"
      autocomplete="off"
      maxlength="7"
      [value]="count()"
      (input)="type(field)"
      (change)="correct(field)"
    />
    <button
      type="button"
      class="more"
      aria-label="增加"
      [disabled]="+count() >= most()"
      (click)="count.set(+count() + 1)"
    ></button>
  `,
  styleUrl: '../../shared/ordering/join-ordercard/count-stepper.scss',
  styles: `
    // Beside the lower half of the picture above it.
    :host {
      justify-content: flex-end;
      margin-top: -0.4rem;
      color: var(--ink-2);
    }
    input {
      width: 1rem;
      height: 0.8rem;
      outline: 0;
      text-align: center;
    }
  `,
})
export class PieceCount {
  readonly label = input('');
  /**
   * Beyond this, "less" is disabled too, not only "more".
   */
  readonly most = input.required<number>();
  /** Empty while nothing is typed. */
  readonly count = model.required<number | ''>();
  /** An empty field and a 0 stay; otherwise they become 1. */
  readonly canBeNone = input(false, { transform: booleanAttribute });
  private correction?: ReturnType<typeof setTimeout>;

  constructor() {
    // A correction still waiting would otherwise set `count` after the component is gone.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.correction));
  }

  protected type(field: HTMLInputElement): void {
    field.value = filterText(field.value, { numberOnly: true });
    // An empty field stays '' instead of becoming 0, while "012" becomes 12.
    this.count.set(field.value && Number(field.value));
    clearTimeout(this.correction);
    this.correction = setTimeout(() => this.correct(field), CORRECT_AFTER);
  }

  protected correct(field: HTMLInputElement): void {
    clearTimeout(this.correction);
    const count = this.count();
    // With `most` at 9, 50 becomes 9, and an empty field becomes 1 unless none is allowed. The
    // upper limit is applied last, so it wins if it is below 1.
    if (count || !this.canBeNone()) this.count.set(Math.min(Math.max(Number(count), 1), this.most()));
    // Written by hand, because the binding does nothing when `count` ends where it was: "05" after
    // 5 would stay.
    field.value = String(this.count());
  }
}
