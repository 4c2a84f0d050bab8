/*
 * Writes the piece count and total of an order in one right-aligned line, and adds the freight
 * only when it is above zero.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { fullMoney } from '../../shared/text/numbers';
import type { ShownOrder } from './shown-order';

/** How many pieces an order has and what it costs, with its freight, in a line. */
@Component({
  selector: 'app-order-summary',
  template: `
    共{{ order().orderSumAmount }}件商品&nbsp;&nbsp;合计：<b><i class="yen">￥</i>{{ fullMoney(order().dealPrice) }}</b>
    @if (order().sendFee > 0) {
      <small>(含运费￥{{ fullMoney(order().sendFee) }})</small>
    }
  `,
  styles: `
    :host {
      display: block;
      padding-top: 0.12rem;
      color: var(--ink-2);
      font-size: 0.26rem;
      text-align: right;
    }
    b {
      color: var(--ink);
    }
    small {
      color: var(--ink-3);
      font-size: var(--text-tiny);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderSummary {
  /**
   * Any object with these three fields will do. A changed order must come as a new object, since
   * altering the old one in place doesn't notify the signal.
   */
  readonly order = input.required<Pick<ShownOrder, 'orderSumAmount' | 'dealPrice' | 'sendFee'>>();
  protected readonly fullMoney = fullMoney;
}
