import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ResizeImgFullDirective } from '../media/resize-img-full.directive';
import { groupedMoney, money } from '../text/numbers';

/** The least that shows an item: its picture, and its price below. */
@Component({
  selector: 'app-priced-picture',
  imports: [ResizeImgFullDirective],
  template: `
    <span class="pic"><img [resizeImgFull]="path()" alt="" /></span>
    <span class="price"><small>￥</small>{{ shown(price()) }}</span>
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
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PricedPicture {
  readonly path = input.required<string>();
  readonly price = input.required<number>();

  protected readonly shown = (price: number) => groupedMoney(money(price));
}
