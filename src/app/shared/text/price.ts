import { Component, input } from '@angular/core';
import { money } from './numbers';

/** "￥128.00" with a smaller "￥", in the colour and size that the place gives it. Shows nothing without an amount. */
@Component({
  selector: 'app-price',
  template: `@if (money(of()); as amount) {
    <small>￥</small>{{ amount }}
  }`,
  styles: `
    :host {
      white-space: nowrap;
    }
    small {
      font-size: 0.65em;
    }
  `,
})
export class Price {
  readonly of = input<number | string | null>();
  protected readonly money = money;
}
