import { Component, input } from '@angular/core';

/** Up and down beside what a list can be sorted by, the one that holds in the accent. */
@Component({
  selector: 'app-sort-arrows',
  template: `
    <svg viewBox="0 0 8 14">
      <path d="M4 1 7.5 5.5h-7z" [class.on]="direction() === 'up'" />
      <path d="M4 13 .5 8.5h7z" [class.on]="direction() === 'down'" />
    </svg>
  `,
  styles: `
    svg {
      display: block;
      width: 0.14rem;
      fill: var(--line-2);
    }
    .on {
      fill: var(--accent);
    }
  `,
})
export class SortArrows {
  readonly direction = input<'up' | 'down'>();
}
