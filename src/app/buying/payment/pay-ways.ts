/*
 * Draws one radio button for each way to pay that the page offers, and writes the tapped one back
 * to the page through the two-way `chosen` model. The page decides what is offered and what is
 * chosen at first. Names, icons and notes come from one table keyed by the `PayWay` code.
 */
import { Component, input, model } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { cardOutline, checkmarkCircle, ellipseOutline, logoAlipay, logoWechat } from 'ionicons/icons';
import { PayWay } from '../../../api/order';
import type { OnlineWay } from './payment-apps';

export type OfferedWay = OnlineWay | PayWay.BANK_TRANSFER;

/**
 * As a `Record` over `OfferedWay` it doesn't compile when a way is added without its row. An icon
 * named here also has to be registered in the constructor.
 */
const WAYS: Record<OfferedWay, { name: string; icon: string; notes: string[] }> = {
  [PayWay.WECHAT_PAY]: { name: '微信支付', icon: 'logo-wechat', notes: ['跳转到微信平台进行支付'] },
  [PayWay.ALIPAY]: { name: '支付宝支付', icon: 'logo-alipay', notes: ['跳转到支付宝平台进行支付'] },
  [PayWay.BANK_TRANSFER]: {
    name: '银行转账',
    icon: 'card-outline',
    notes: ['在线支付超出限额时使用银行转账', '或分拆多个小额订单在线支付'],
  },
};

/** The ways to pay, one of them chosen. */
@Component({
  selector: 'app-pay-ways',
  imports: [IonIcon],
  template: `
    @for (code of ways(); track code) {
      @let way = WAYS[code];
      <button type="button" role="radio" [attr.aria-checked]="code === chosen()" (click)="chosen.set(code)">
        <ion-icon [name]="way.icon" [class]="'way-' + code" />
        <span>
          {{ way.name }}
          @if (hasNotes()) {
            @for (note of way.notes; track note) {
              <small>{{ note }}</small>
            }
          }
        </span>
        <ion-icon class="mark" [name]="code === chosen() ? 'checkmark-circle' : 'ellipse-outline'" />
      </button>
    }
  `,
  styleUrl: './pay-ways.scss',
  host: { class: 'card', role: 'radiogroup' },
})
export class PayWays<Way extends OfferedWay> {
  readonly ways = input.required<Way[]>();
  /**
   * Nothing here checks that it is one of `ways`; if it isn't, no button bears the mark.
   */
  readonly chosen = model.required<Way>();
  readonly hasNotes = input(false);
  protected readonly WAYS = WAYS;

  constructor() {
    // Ionicons finds these by their names in kebab case: `logoWechat` answers to `logo-wechat`.
    addIcons({ cardOutline, checkmarkCircle, ellipseOutline, logoAlipay, logoWechat });
  }
}
