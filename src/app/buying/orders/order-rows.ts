import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown } from 'ionicons/icons';
import { type OrderViewer, type RowAction, rowButtons } from './order-buttons';
import { OrderGoods } from './order-goods';
import { progressText, scheduleText } from './order-texts';
import type { ShownOrder, ShownRow } from './shown-order';

/** So many rows are shown at once. */
const ROWS_SHOWN = 4;

/**
 * The goods of an order, a row for each item and spec. Long lists are folded. With `plain` nothing can be done to a row:
 * `<app-order-rows [order]="order" [viewer]="{ side: 'buyer', place: 'list' }" plain />`
 */
@Component({
  selector: 'app-order-rows',
  imports: [IonIcon, NgTemplateOutlet, OrderGoods],
  templateUrl: './order-rows.html',
  styleUrl: './order-rows.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderRows {
  readonly order = input.required<ShownOrder>();
  readonly viewer = input.required<OrderViewer>();
  readonly plain = input(false, { transform: booleanAttribute });
  /** A row was tapped. */
  readonly chosen = output<ShownRow>();
  readonly act = output<{ action: RowAction; row: ShownRow }>();

  private readonly orderId = computed(() => this.order().orderId);
  protected readonly isFolded = linkedSignal({ source: this.orderId, computation: () => true });
  protected readonly canFold = computed(() => this.order().orderRowList.length > ROWS_SHOWN);
  protected readonly rows = computed(() => {
    const [order, viewer] = [this.order(), this.viewer()];
    const shown = this.isFolded() ? order.orderRowList.slice(0, ROWS_SHOWN) : order.orderRowList;
    return shown.map((row) => ({
      row,
      tags: [
        ...(viewer.side === 'buyer' && viewer.place === 'list' && Number(row.itemType) === 2 ? ['现货'] : []),
        ...(row.remarks ? ['换货'] : []),
      ],
      notes: [
        scheduleText(row, viewer.side),
        viewer.side === 'buyer' && viewer.place === 'detail' ? progressText(row) : '',
      ].filter(Boolean),
      buttons: this.plain() ? [] : rowButtons(row, order, viewer),
    }));
  });

  constructor() {
    addIcons({ chevronDown });
  }
}
