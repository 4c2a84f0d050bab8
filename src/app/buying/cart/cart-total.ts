/*
 * Works out the foot of the cart from two amounts that the host must pass in: the total and what
 * coupons take off. The sum to pay is the difference, while the gap to free delivery comes from
 * FreeDelivery for the total before coupons. Both are computed signals, so the notes follow the
 * inputs without any call from outside.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FreeDelivery } from '../../shared/ordering/free-delivery';
import { fullMoney } from '../../shared/text/numbers';

/** What the marked items cost, with what coupons take off and what is missing for a free delivery. */
@Component({
  selector: 'app-cart-total',
  template: `
    <p>
      @if (missing()) {
        <small>不含运费</small>
      }
      {{ couponPrice() ? '券后合计：' : '合计：' }}<b class="price"><small>￥</small>{{ fullMoney(toPay()) }}</b>
    </p>
    @if (missing() || couponPrice()) {
      <p class="notes">
        @if (missing()) {
          <span>(还差{{ fullMoney(missing()) }}元免运费)</span>
        }
        @if (couponPrice()) {
          <span>&nbsp;&nbsp;现金券减￥{{ couponPrice() }}</span>
        }
      </p>
    }
  `,
  styles: `
    :host {
      flex: 1;
      min-width: 0;
      text-align: right;
    }
    small {
      color: var(--ink-3);
    }
    .price {
      white-space: nowrap;
    }
    .price small {
      color: inherit;
    }
    .notes {
      color: var(--ink-3);
      font-size: var(--text-tiny);
    }
    span {
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartTotal {
  readonly totalPrice = input.required<number>();
  /**
   * At 0 the label reads 合计 and the coupon note is left out.
   */
  readonly couponPrice = input.required<number>();

  private readonly freeDelivery = inject(FreeDelivery);
  /**
   * A total of 210 with 20 off gives 190, while the gap below is still measured from 210.
   */
  protected readonly toPay = computed(() => this.totalPrice() - this.couponPrice());
  /** By the amount alone, also for a first order. 0 while nothing is marked. */
  protected readonly missing = computed(() =>
    this.totalPrice() ? this.freeDelivery.missingByAmount(this.totalPrice()) : 0,
  );
  protected readonly fullMoney = fullMoney;
}
