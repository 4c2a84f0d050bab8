/*
 * Shows an inline drawing and, below it, whatever content the host projects. The colours come from
 * custom properties, so the drawing follows the theme without an image file, and screen readers
 * skip it. It holds no state: the host decides when a list counts as empty.
 */
import { Component, NgModule } from '@angular/core';

/** Stands in an empty list: a drawn empty box over the text that the host puts inside. */
@Component({
  selector: 'app-no-msg',
  template: `
    <svg viewBox="0 0 120 90" aria-hidden="true">
      <ellipse class="ground" cx="60" cy="80" rx="46" ry="6" />
      <path class="back" d="M26 40 40 22h40l14 18v34a4 4 0 0 1-4 4H30a4 4 0 0 1-4-4z" />
      <path class="front" d="M26 40h22c1 8 5 12 12 12s11-4 12-12h22v34a4 4 0 0 1-4 4H30a4 4 0 0 1-4-4z" />
      <path class="line" d="M60 8v7M42 11l3 6M78 11l-3 6" />
    </svg>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      padding: 1.2rem var(--edge) 0.6rem;
      color: var(--ink-3);
      text-align: center;
    }
    svg {
      width: 2.4rem;
      margin-bottom: 0.24rem;
      stroke: var(--line-2);
      stroke-width: 1.6;
      stroke-linejoin: round;
      stroke-linecap: round;
    }
    .ground {
      fill: var(--line);
      stroke: none;
    }
    .back {
      fill: var(--ground);
    }
    .front {
      fill: var(--card);
    }
    .line {
      fill: none;
    }
  `,
})
export class NoMsgComponent {}

/**
 * Lets code that is built of NgModules use the standalone component by importing this one.
 */
@NgModule({ imports: [NoMsgComponent], exports: [NoMsgComponent] })
export class NoMsgModule {}
