/*
 * Shows the rows of one parcel as goods, counting each by the pieces in that parcel. `shown`
 * copies the rows to set `briefPath`, so the rows handed in stay as they were.
 */
import { Component, computed, input } from '@angular/core';
import type { ParcelRow } from '../../../api/order';
import { OrderGoods } from '../orders/order-goods';
import { storedPicture } from '../orders/order-texts';

/** What lies in a parcel. */
@Component({
  selector: 'app-parcel-goods',
  imports: [OrderGoods],
  template: `
    @for (row of shown(); track $index) {
      <app-order-goods [goods]="row" [count]="row.sentAmount" />
    }
  `,
})
export class ParcelGoods {
  readonly rows = input.required<ParcelRow[]>();
  protected readonly shown = computed(() =>
    this.rows().map((row) => ({ ...row, briefPath: storedPicture(row.briefPath) })),
  );
}
