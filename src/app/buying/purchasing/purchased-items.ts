/*
 * Draws a list of purchased items, each with its picture, its name, the pieces of each combination
 * of specs, and the total of pieces and money. It computes nothing itself: the numbers come ready
 * from `bySupplier`, and the purchase note and the supplier statistics both hand them in.
 */
import { Component, input } from '@angular/core';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { fullMoney } from '../../shared/text/numbers';
import type { PurchasedItem } from './purchases';

/** Items with the pieces of each combination of specs. */
@Component({
  selector: 'app-purchased-items',
  imports: [ResizeImgFullDirective],
  template: `
    @for (item of items(); track item.itemId) {
      <div class="item">
        <span class="pic"><img [resizeImgFull]="item.picture" alt="" /></span>
        <div class="what">
          <b class="two-lines">{{ item.name }}</b>
          <p>
            @for (spec of item.specs; track spec.text) {
              <span>{{ spec.text }} ×{{ spec.pieces }}</span>
            }
          </p>
        </div>
        <p class="sum">
          <b>{{ item.pieces }}件</b>￥{{ fullMoney(item.sum) }}
        </p>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .item {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr) auto;
      gap: 0.16rem;
      padding: 0.16rem 0;
    }
    .item + .item {
      border-top: 1px solid var(--line);
    }
    .pic {
      overflow: hidden;
      width: 1.2rem;
      height: 1.2rem;
      border-radius: 0.08rem;
      background: var(--line);
    }
    .what b {
      font-weight: 400;
      font-size: 0.26rem;
      line-height: 0.36rem;
    }
    .what p {
      display: flex;
      flex-wrap: wrap;
      gap: 0.08rem;
      margin-top: 0.08rem;
    }
    .what span {
      padding: 0 0.1rem;
      border-radius: 0.04rem;
      color: var(--ink-2);
      background: var(--ground);
      font-size: var(--text-tiny);
      line-height: 1.5;
    }
    .sum {
      color: var(--ink-3);
      font-size: var(--text-note);
      text-align: right;
    }
    .sum b {
      display: block;
      color: var(--ink);
      font-size: 0.28rem;
    }
  `,
})
export class PurchasedItems {
  /**
   * The template tracks items by `itemId` and specs by their text, so neither may occur twice in
   * its list. `bySupplier` sees to that by merging equal ones: the same coat from three orders is
   * one item, and two rows of "白 M" with 3 and 2 pieces are one spec with 5.
   */
  readonly items = input.required<PurchasedItem[]>();
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly fullMoney = fullMoney;
}
