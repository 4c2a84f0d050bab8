/*
 * Turns a native button into a checkbox that holds no state of its own. The input is written to
 * aria-checked, and the styles colour the circle and show the tick by that attribute, so what is
 * seen and what is read aloud can't differ.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The round box that marks an item, a seller or everything: `<button appMark [on]="…" aria-label="…">全选</button>` */
@Component({
  selector: 'button[appMark]',
  template: `
    <svg viewBox="0 0 24 24" aria-hidden="true">
      <circle cx="12" cy="12" r="10.5" />
      <path d="m7.2 12.3 3.2 3.2 6.4-6.6" />
    </svg>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      gap: 0.12rem;
      align-items: center;
      justify-content: center;
      min-width: 0.8rem;
      min-height: 0.8rem;
    }
    svg {
      flex: none;
      width: 0.4rem;
      fill: none;
      stroke: var(--line-2);
      stroke-width: 1.4;
    }
    path {
      stroke: none;
    }
    :host([aria-checked='true']) svg {
      fill: var(--accent);
      stroke: var(--accent);
    }
    :host([aria-checked='true']) path {
      fill: none;
      stroke: var(--on-accent);
      stroke-width: 2;
    }
  `,
  host: { type: 'button', role: 'checkbox', '[attr.aria-checked]': 'on()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Mark {
  /**
   * A click doesn't change this: the host has to handle it and pass the new value in.
   */
  readonly on = input.required<boolean>();
}
