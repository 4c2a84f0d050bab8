/*
 * The cashier for orders that are already placed. It offers the two apps, adds the bank transfer
 * when the sum is above a bound read from the server's constants, and leads the buyer on once the
 * orders are paid. Paying in an app and the way out are inherited from `OrderPayment`, while the
 * lock and the record of what was paid sit in the `PaymentStep` provided here. On entering, it
 * asks for the state of the first order and moves on if that no longer awaits payment.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { OrderState, PayWay } from '../../../api/order';
import { HttpUtil } from '../../core/http-util';
import { ServerConstants } from '../../core/server-constants';
import { PageHeader } from '../../shared/page-header/page-header';
import { fullMoney, sumOf } from '../../shared/text/numbers';
import { OrderPayment } from './order-payment';
import { type OfferedWay, PayWays } from './pay-ways';
import { onlineWays } from './payment-apps';
import { paymentRefusal } from './payment-limit';
import { PaymentStep } from './payment-step';

/** Pays for orders that the platform has taken already. */
@Component({
  selector: 'app-spot-payment',
  imports: [IonContent, PageHeader, PayWays],
  providers: [PaymentStep],
  template: `
    <app-page-header title="收银台" ownBack (back)="goBack()" />
    <ion-content>
      <app-pay-ways [ways]="ways()" [(chosen)]="paymentType" [hasNotes]="true" />
      <section class="note">
        <h2>额度限制说明：</h2>
        <p>各家银行对单笔、单日、单月支付额度有限制，如：单笔有1万、3万、5万、10万等限额，具体查询方法：</p>
        <p>登录【微信】->【我】->【钱包】->【银行卡】->点击需要查询的银行卡，即可了解到相关的限额说明。</p>
        <p>登录【支付宝】->【我的】->【银行卡】->点击需要查询的银行卡，即可了解到相关的限额说明。</p>
      </section>
    </ion-content>
    <div class="dock">
      <p>
        应付金额 <b class="price"><small>￥</small>{{ fullMoney(payAbleAmount()) }}</b>
      </p>
      <button
        type="button"
        class="button full"
        [disabled]="!orderData().length || payment.work.busy()"
        (click)="submit()"
      >
        立即支付
      </button>
    </div>
  `,
  styles: `
    .note {
      line-height: 1.7;

      p {
        margin-top: 0.08rem;
      }
    }
    .dock p {
      flex: 1;
    }
  `,
})
export default class SpotPaymentPage extends OrderPayment {
  /** Handed on as it came. */
  readonly offsetDeposit = input<string>();

  private readonly http = inject(HttpUtil);

  protected readonly fullMoney = fullMoney;
  /**
   * Kept one by one, not just as a sum, because `paymentRefusal` checks each amount as well as the
   * total.
   */
  private readonly amounts = computed(() => this.orderData().map(({ dealPrice }) => Number(dealPrice)));
  protected readonly payAbleAmount = computed(() => sumOf(this.amounts(), (amount) => amount));
  /** What is above it can be paid by bank transfer. */
  private readonly bankPayMoney = signal(5000);
  /**
   * With the bound at 5000 a sum of 5000 gets the two apps only, and 5000.01 gets the transfer as
   * well. The list is worked out anew when the bound arrives from the server.
   */
  protected readonly ways = computed<OfferedWay[]>(() =>
    this.payAbleAmount() > this.bankPayMoney() ? [...onlineWays, PayWay.BANK_TRANSFER] : onlineWays,
  );
  protected readonly paymentType = linkedSignal<OfferedWay[], OfferedWay>({
    source: this.ways,
    // Keeps the buyer's choice as long as it is still offered. If the bound rises from 5000 to
    // 10000 with 8000 to pay, a chosen bank transfer gives way to the first way, WeChat.
    computation: (ways, before) => (before && ways.includes(before.value) ? before.value : ways[0]),
  });

  constructor() {
    super();
    // `inject` works only while the constructor runs, so the service is taken at once and only its
    // answer is waited for. Until then 5000 holds.
    void inject(ServerConstants)
      .number('SPOT_ORDER_BANKPAY_ORDERFEE_BASE', this.bankPayMoney())
      .then((least) => this.bankPayMoney.set(least));
  }

  /** It may be paid by now. */
  async ionViewWillEnter(): Promise<void> {
    // The first order stands for all of them; `goOnPaid` compares with the first one, too.
    const [orderId] = this.orderIdList();
    if (!orderId) return;
    const { success, data } = await this.http.getData('order/spotorder/queryitemorderdetailstoapp', { orderId });
    // A request that failed says nothing about the order, so the page stays as it is.
    if (success && Number(data.orderState) !== OrderState.AWAITING_PAYMENT)
      await this.goOnPaid(orderId, '订单已付款或已关闭，请勿重复付款');
  }

  protected async submit(): Promise<void> {
    // Holds for the bank transfer as well. Two orders of 60,000 each pass singly but are refused
    // together at 120,000; exactly 100,000 is still allowed.
    const refusal = paymentRefusal(this.amounts());
    if (refusal) return this.dialogs.showToast(refusal);
    await this.payment.work.run(() => {
      const way = this.paymentType();
      // The page can outlast the payment, since `hideModal` does nothing while the page isn't
      // seen. The button then leads on instead of paying again.
      if (this.isPaid) return this.hideModal();
      if (way === PayWay.BANK_TRANSFER) {
        return this.pages.open('/place-order/bank-transfer', {
          ...this.road(),
          orderData: this.orderData(),
          readonly: false,
          offsetDeposit: this.offsetDeposit() ?? 1,
        });
      }
      const order = { orderIdList: this.orderIdList(), payWay: `${way}`, terminalType: 1 } as const;
      // The address is added only when `PaymentStep` calls this, so it is the one known by then.
      return this.payInApp(way, (userIp) => this.http.getData('order/spotorder/payfororder', { ...order, userIp }));
    });
  }

  /** Orders that were just made lie in the list: nobody goes back to make them again. */
  protected goBack(): void {
    // A plain step back leaves no flags. After a payment the way is through `hideModal`, which
    // leaves them even if the order's page lies right below.
    if (this.wayOut().isBelow && !this.isPaid) void this.pages.back();
    else void this.hideModal();
  }
}
