import { Component, input, output } from '@angular/core';

/** The states by which a list of orders is read, under its title. */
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
      justify-content: space-between;
      gap: 0.24rem;
    }
  `,
})
export class OrderTabs {
  readonly tabs = input.required<string[]>();
  readonly chosen = input.required<string>();
  readonly switched = output<string>();
}
