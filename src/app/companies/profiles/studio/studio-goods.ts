/*
 * Lays out the rows it is given as cards in a grid and opens the product page for the one tapped.
 * It loads nothing itself; rows, place and layout come from the parent. Cards are tracked by
 * `itemId`, so the ids in a list should be unique. A single card takes the full width.
 */
import { booleanAttribute, Component, inject, input } from '@angular/core';
import { Pages } from '../../../core/pages';
import { deliveryText } from '../../../shared/goods/delivery-text';
import { GoodsCard } from '../../../shared/goods/goods-card';
import type { ListingRow } from '../../../shared/goods/listing-row';

/** A studio's goods, two in a row, or each in a line of its own. A tap opens one. */
@Component({
  selector: 'app-studio-goods',
  imports: [GoodsCard],
  template: `
    <div class="goods-grid">
      @for (row of rows(); track row.itemId) {
        <app-goods-card
          [row]="row"
          [place]="place()"
          [note]="deliveryText(row)"
          [class.in-line]="inLines()"
          (click)="goProductDetail(row)"
        />
      }
    </div>
  `,
  styles: `
    :host {
      --note: var(--ink-3);
    }
    .in-line,
    app-goods-card:only-child {
      grid-column: 1 / 3;
    }
  `,
})
export class StudioGoods {
  readonly rows = input.required<ListingRow[]>();
  readonly place = input.required<'studio' | 'studioOrders'>();
  /**
   * Thanks to the transform, the bare attribute `inLines` counts as true.
   */
  readonly inLines = input(false, { transform: booleanAttribute });

  private readonly pages = inject(Pages);
  /**
   * A template reaches only members of its class, so the imported function is offered as one.
   */
  protected readonly deliveryText = deliveryText;

  protected goProductDetail({ itemId }: ListingRow): void {
    void this.pages.open('/product/productDetail', { itemId });
  }
}
