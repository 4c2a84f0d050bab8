/*
 * Draws a column of buttons, one for each letter, marks the one that equals `current` and emits
 * the one that is tapped. What happens then is left to the parent.
 */
import { Component, input, output } from '@angular/core';

/**
 * The letters of a long list along its edge:
 * `<app-letter-index slot="fixed" [letters]="letters" (chosen)="goTo($event)" />`
 */
@Component({
  selector: 'app-letter-index',
  template: `
    @for (letter of letters(); track letter) {
      <button type="button" [class.on]="letter === current()" (click)="chosen.emit(letter)">{{ letter }}</button>
    }
  `,
  styles: `
    :host {
      top: 0;
      right: 0;
      bottom: 0;
      display: flex;
      flex-direction: column;
      justify-content: center;
    }
    button {
      flex: 0 1 0.52rem;
      width: 0.64rem;
      min-height: 0;
      padding: 0;
      color: var(--ink-3);
      font-size: var(--text-note);
      line-height: 1;
    }
    .on {
      color: var(--accent);
      font-weight: 700;
    }
  `,
  host: { role: 'navigation', 'aria-label': '字母' },
})
export class LetterIndex {
  /**
   * The buttons are tracked by the letter itself, so none may stand here twice.
   */
  readonly letters = input.required<string[]>();
  /** The one in view. */
  readonly current = input('');
  /**
   * Emits for the current letter too; the mark moves only when the parent sets `current`.
   */
  readonly chosen = output<string>();
}
