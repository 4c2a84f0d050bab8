/*
 * A tick and its text, where a tap on either flips the same two-way value. The text comes from the
 * parent as content. It stands outside the button, so the button takes its spoken label from name.
 */
import { Component, input, model } from '@angular/core';
import { Tick } from '../../shared/forms/tick';

/** Something to confirm: `<app-statement name="我声明" [(isTrue)]="isTrue">我声明：…</app-statement>`. */
@Component({
  selector: 'app-statement',
  imports: [Tick],
  template: `
    <button
      type="button"
      role="checkbox"
      [attr.aria-label]="name()"
      [attr.aria-checked]="isTrue()"
      (click)="isTrue.set(!isTrue())"
    >
      <app-tick [on]="isTrue()" />
    </button>
    <p (click)="isTrue.set(!isTrue())"><ng-content /></p>
  `,
  styles: `
    :host {
      display: flex;
      margin-bottom: 0.16rem;
      line-height: 1.6;
    }
    /* The circle stands beside the first line, in a square that a thumb can hit. */
    button {
      display: grid;
      flex: none;
      place-items: center;
      width: 0.8rem;
      height: 0.8rem;
      margin: -0.18rem -0.04rem -0.18rem -0.24rem;
    }
  `,
})
export class Statement {
  /** What screen readers call it. */
  readonly name = input.required<string>();
  /**
   * Unticked unless the parent binds another value.
   */
  readonly isTrue = model(false);
}
