/*
 * Shows a textarea with a counter below it. Typing sets the two-way `text`, from which both the
 * counter and the parent's binding are updated.
 */
import { Component, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';

/** A card to write a long text on, with the number of its characters: fills most of a page. */
@Component({
  selector: 'app-long-text',
  imports: [FormsModule],
  template: `
    <textarea
      [attr.aria-label]="label()"
      [placeholder]="placeholder()"
      [maxlength]="limit()"
      [ngModel]="text()"
      (ngModelChange)="text.set($event)"
    ></textarea>
    <p>{{ text()?.length ?? 0 }}/{{ limit() }}</p>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: min(100% - 2 * var(--gap), 9rem);
    }

    textarea {
      flex: 1;
      padding: 0;
      border: 0;
      outline: 0;
      background: none;
      line-height: 1.6;
      resize: none;

      &::placeholder {
        color: var(--hint);
      }
    }

    p {
      color: var(--ink-3);
      font-size: var(--text-note);
      text-align: right;
    }
  `,
  host: { class: 'card' },
})
export class LongText {
  /**
   * Undefined until the parent gives a text; the counter shows 0 then.
   */
  readonly text = model<string>();
  readonly label = input('');
  readonly placeholder = input('');
  /**
   * Stops typing at this length but doesn't cut a text set from outside: 250 characters with a
   * limit of 200 show as 250/200.
   */
  readonly limit = input.required<number>();
}
