import { Component } from '@angular/core';

/** Stands where there is nothing in the cart to show, over what the host puts inside. */
@Component({
  selector: 'app-empty-cart',
  template: `
    <svg viewBox="0 0 120 90" aria-hidden="true">
      <ellipse class="ground" cx="62" cy="82" rx="44" ry="5" />
      <path class="basket" d="M34 24h62l-9 32H43z" />
      <path d="M14 12h13l15 53h46M54 24l4 32M76 24l-4 32M38 40h54" />
      <circle cx="50" cy="74" r="5" />
      <circle cx="80" cy="74" r="5" />
    </svg>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      gap: 0.24rem;
      justify-items: center;
      padding: 1.6rem var(--edge) 0.6rem;
      color: var(--ink-3);
    }
    svg {
      width: 2.6rem;
      fill: none;
      stroke: var(--line-2);
      stroke-width: 1.6;
      stroke-linecap: round;
      stroke-linejoin: round;
    }
    .ground {
      fill: var(--line);
      stroke: none;
    }
    .basket,
    circle {
      fill: var(--card);
    }
  `,
})
export class EmptyCart {}
