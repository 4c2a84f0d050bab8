/*
 * Draws a row of tab buttons and reports taps. It keeps no choice itself: the mark moves only when
 * the parent changes `chosen`.
 */
import { Component, input, output } from '@angular/core';

/** The ways to read a list of orders, such as their states, under its title. */
@Component({
  selector: 'app-order-tabs',
  template: `
    <div class="chips" role="tablist">
      @for (tab of tabs(); track tab) {
        <button
          type="button"
          role="tab"
          [class.on]="tab === chosen()"
          [attr.aria-selected]="tab === chosen()"
          (click)="switched.emit(tab)"
        >
          {{ tab }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      background: var(--card);
    }
    .chips {
      justify-content: space-around;
      gap: 0.24rem;
    }
  `,
})
export class OrderTabs {
  /**
   * Each text is also the key of its button, so texts should be unique.
   */
  readonly tabs = input.required<string[]>();
  readonly chosen = input.required<string>();
  /**
   * Emits for the marked tab too.
   */
  readonly switched = output<string>();
}
