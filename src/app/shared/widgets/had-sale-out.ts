/*
 * Draws a shaded layer with a short text between two slanted strokes over the nearest positioned
 * ancestor. It takes up no room in the layout, and taps go through it to what lies below, so the
 * goods under it still react.
 */
import { Component, input, NgModule } from '@angular/core';

/** Lies over the picture of goods that can't be had any more; the picture's box must be positioned. */
@Component({
  selector: 'had-sale-out',
  template: '<span>{{ text() }}</span>',
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: grid;
      place-items: center;
      background: var(--shade);
      color: var(--on-accent);
      font-size: 0.4rem;
      font-weight: 600;
      letter-spacing: 0.04rem;
      pointer-events: none;
    }
    span {
      display: flex;
      gap: 0.2rem;
      align-items: center;
      white-space: nowrap;
    }
    span::before,
    span::after {
      width: 2px;
      height: 0.36rem;
      background: currentColor;
      content: '';
      transform: rotate(25deg);
    }
  `,
})
export class HadSaleOutComponent {
  /**
   * Shown unless the host binds another text.
   */
  readonly text = input('已抢光');
}

@NgModule({ imports: [HadSaleOutComponent], exports: [HadSaleOutComponent] })
export class HadSaleOutModule {}
