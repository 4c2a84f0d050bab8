/*
 * Shows each digit as a window onto a column from 0 to 9, shifted until the right digit stands in
 * it. At first the columns roll from 0; later changes roll from the old digit, because signs are
 * tracked by their place and keep their elements. Screen readers get the plain value as a label.
 */
import { Component, computed, input } from '@angular/core';

/** An amount whose digits roll into place. */
@Component({
  selector: 'app-rolling-number',
  template: `
    @for (sign of signs(); track $index) {
      @if (sign === '.') {
        <b>.</b>
      } @else {
        <b class="window"
          ><i [style.--digit]="sign">0<br />1<br />2<br />3<br />4<br />5<br />6<br />7<br />8<br />9</i></b
        >
      }
    }
  `,
  styles: `
    :host {
      display: inline-flex;
    }
    b {
      font-weight: 700;
      line-height: 1.4;
    }
    /* As high as the digit that nobody sees: phones with larger letters enlarge neither rem nor em. */
    .window {
      display: grid;
      grid-template-rows: 0 auto;
      align-items: start;
      overflow: hidden;
    }
    .window::after {
      visibility: hidden;
      content: '0';
    }
    i {
      transform: translateY(calc(var(--digit) * -10%));
      font-style: normal;
      transition: transform 1s 0.5s ease-out;
      animation: roll 1s 0.5s ease-out backwards;
    }
    @keyframes roll {
      from {
        transform: none;
      }
    }
  `,
  host: { role: 'img', '[attr.aria-label]': 'value()' },
})
export class RollingNumber {
  readonly value = input.required<string>();
  /**
   * '5.30' gives '5', '.', '3' and '0'; the 3 shifts its column by -30%, three of its ten lines.
   * Anything but digits and dots has no place in the columns.
   */
  protected readonly signs = computed(() => [...this.value()]);
}
