/*
 * Shows a picture with a price or, where there is none to show, a line asking the viewer to sign
 * in. The template formats the price in two steps: `money` decides whether there is an amount at
 * all, and `groupedMoney` then formats that amount for display.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ResizeImgFullDirective } from '../media/resize-img-full.directive';
import { groupedMoney, money } from '../text/numbers';

/** The least that shows an item: its picture, and its price below. */
@Component({
  selector: 'app-priced-picture',
  imports: [ResizeImgFullDirective],
  template: `
    <span class="pic"><img [resizeImgFull]="path()" alt="" /></span>
    <span class="price">
      @if (money(price()); as amount) {
        <small>￥</small>{{ groupedMoney(amount) }}
      } @else {
        <span class="hidden">登录看价格</span>
      }
    </span>
  `,
  styles: `
    :host {
      display: block;
      text-align: center;
    }
    .pic {
      display: block;
      aspect-ratio: 1;
      border-radius: 0.08rem;
      background: var(--ground);
    }
    .price {
      display: block;
      padding-top: 0.08rem;
      font-size: 0.28rem;
    }
    .hidden {
      font-size: var(--text-note);
      font-weight: 400;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PricedPicture {
  readonly path = input.required<string>();
  /** Nothing while the platform hides it from the viewer. */
  readonly price = input.required<number | null | undefined>();

  /**
   * A template reaches only members of its class, so the imported functions have to be fields
   * here.
   */
  protected readonly money = money;
  protected readonly groupedMoney = groupedMoney;
}
