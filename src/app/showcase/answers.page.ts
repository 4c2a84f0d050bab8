/*
 * Opens three pages that return a result and writes down what each of them answered. Every button
 * goes the same way: a query is built, `ask` opens the page under a callback name, and the awaited
 * answer is added as a line of JSON below the buttons. Nested records travel in the query as JSON
 * text.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Pages } from '../core/pages';
import { PageHeader } from '../shared/page-header/page-header';

/** Coupons for goods of one seller. */
const order = [
  {
    isChecked: true,
    truckItemList: [
      {
        isChecked: true,
        goodsCompanyId: '100000000000000000000002',
        itemId: '300000000000000000000001',
        price: 89,
        sumAmount: 4,
        priceMode: 5,
        truckGoodsList: [],
      },
    ],
  },
];
/**
 * The payment page gets a list of bills, here with a single one.
 */
const bill = [{ payId: '760000000000000000000001', payAbleAmount: 199, itemName: '服装店陈列与搭配实战课' }];

/** Pages that hand something back to whoever asks, and what they answered. */
@Component({
  selector: 'app-answers',
  imports: [IonContent, PageHeader],
  template: `
    <app-page-header title="回答" />
    <ion-content>
      <div class="card buttons">
        <button class="button" (click)="askForAddress()">收货地址</button>
        <button class="button" (click)="askForCoupons()">现金券</button>
        <button class="button" (click)="askForPayment()">付款</button>
      </div>
      <pre class="card">{{ answers() }}</pre>
    </ion-content>
  `,
  styles: `
    pre {
      white-space: pre-wrap;
    }
  `,
})
export default class AnswersPage {
  private readonly pages = inject(Pages);
  protected readonly answers = signal('');

  protected async askForAddress(): Promise<void> {
    this.show(await this.pages.ask('/my-address/my-address-select', {}, 'myAddressSelectCallback'));
  }

  protected async askForCoupons(): Promise<void> {
    // The sum has to fit the goods in `order`: 4 pieces at 89 make 356, and the freight of 12 is
    // given apart from it.
    const query = { select: true, sumPrice: 356, freightPrice: 12, data: JSON.stringify(order) };
    this.show(await this.pages.ask('/place-order/coupon-select', query, 'CouponSelectPageCallback'));
  }

  protected async askForPayment(): Promise<void> {
    const query = { payData: JSON.stringify(bill) };
    this.show(await this.pages.ask('/place-order/payment-page', query, 'paymentPageCallback'));
  }

  private show(answer: unknown): void {
    // Adds to the earlier answers instead of replacing them, so several can be compared.
    this.answers.update((answers) => `${answers}${JSON.stringify(answer)}\n`);
  }
}
