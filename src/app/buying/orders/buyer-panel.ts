/*
 * Shows a sheet with the details of one order's buyer, each with a button that copies it. A single
 * signal carries the whole state: `open` puts an order in, which opens the sheet and fills the
 * lines computed from it, and the sheet's `closed` event empties it again.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { Copier } from '../../shared/copier';
import { Sheet } from '../../shared/sheet';
import type { ShownOrder } from './shown-order';

/** Tells a seller who has ordered, over the page: `<app-buyer-panel #buyer />` and `buyer.open(order)`. */
@Component({
  selector: 'app-buyer-panel',
  imports: [Sheet],
  template: `
    <app-sheet title="买家信息" [isOpen]="!!order()" (closed)="order.set(undefined)">
      <ng-template>
        @for (line of lines(); track line.name) {
          <p>
            <span>{{ line.name }}：</span>
            <span class="value">{{ line.value }}</span>
            @if (line.value) {
              <button
                type="button"
                class="button"
                [attr.aria-label]="'复制' + line.name"
                (click)="copier.copy(line.value)"
              >
                复制
              </button>
            }
          </p>
        }
      </ng-template>
    </app-sheet>
  `,
  styles: `
    p {
      display: flex;
      align-items: center;
      min-height: 0.88rem;
      margin: 0 var(--edge);
      border-top: 1px solid var(--line);
    }
    p > span:first-child {
      flex: none;
      color: var(--ink-2);
    }
    .value {
      flex: 1;
      min-width: 0;
      padding: 0.12rem 0.16rem 0.12rem 0;
      overflow-wrap: anywhere;
    }
    .button {
      flex: none;
      height: 0.48rem;
      padding: 0 0.2rem;
      font-size: var(--text-tiny);
    }
  `,
})
export class BuyerPanel {
  protected readonly copier = inject(Copier);
  protected readonly order = signal<ShownOrder | undefined>(undefined);
  protected readonly lines = computed(() => {
    // Without an order the empty object stands in, so the labels remain but their values are
    // undefined. The template then leaves out the copy button, as it does for an empty value.
    const { orderId, buyerPhone, buyCompanyName, addressee, contactPhone, address } = this.order() ?? {};
    // The template tracks lines by `name`, so a new line needs a label of its own.
    return [
      { name: '订单编号', value: orderId },
      { name: '用户账号', value: buyerPhone },
      { name: '公司名称', value: buyCompanyName },
      { name: '收货人', value: addressee },
      { name: '收货人电话', value: contactPhone },
      { name: '收货地址', value: address },
    ];
  });

  open(order: ShownOrder): void {
    // Opening the same order again works because closing has set undefined in between. Otherwise
    // the signal would see an equal value and notify nobody.
    this.order.set(order);
  }
}
