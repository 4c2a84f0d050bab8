import { Component, computed, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { Copier } from '../../shared/copier';
import { PhoneBackDirective } from '../../shared/phone-back.directive';
import type { ShownOrder } from './shown-order';

/** Tells a seller who has ordered, over the page: `<app-buyer-panel #buyer />` and `buyer.open(order)`. */
@Component({
  selector: 'app-buyer-panel',
  imports: [IonIcon, IonModal, PhoneBackDirective],
  template: `
    <ion-modal class="sheet" [isOpen]="!!order()" (didDismiss)="order.set(undefined)">
      <ng-template>
        <div (phoneBack)="order.set(undefined)">
          <header>
            买家信息
            <button type="button" class="icon" aria-label="关闭" (click)="order.set(undefined)">
              <ion-icon name="close" />
            </button>
          </header>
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
        </div>
      </ng-template>
    </ion-modal>
  `,
  styles: `
    div {
      padding-bottom: var(--ion-safe-area-bottom, 0px);
    }
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding: 0.08rem 0.08rem 0.08rem var(--edge);
      font-size: var(--text-title);
      font-weight: 600;
    }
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
      font-size: 0.22rem;
    }
  `,
})
export class BuyerPanel {
  protected readonly copier = inject(Copier);
  protected readonly order = signal<ShownOrder | undefined>(undefined);
  protected readonly lines = computed(() => {
    const { orderId, buyerPhone, buyCompanyName, addressee, contactPhone, address } = this.order() ?? {};
    return [
      { name: '订单编号', value: orderId },
      { name: '用户账号', value: buyerPhone },
      { name: '公司名称', value: buyCompanyName },
      { name: '收货人', value: addressee },
      { name: '收货人电话', value: contactPhone },
      { name: '收货地址', value: address },
    ];
  });

  constructor() {
    addIcons({ close });
  }

  open(order: ShownOrder): void {
    this.order.set(order);
  }
}
