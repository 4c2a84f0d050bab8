/*
 * Shows what is to be paid, lets the user choose WeChat or Alipay, and has `PaymentStep` take the
 * payment. That service is provided here, so its lock and its memory of what was paid belong to
 * this page alone. The items come from the page that opened this one: the first is shown by name,
 * while the amount and the request cover them all. Once paid, the asking page is told through
 * `callback`, and this page goes back if it is still seen.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PayWay } from '../../../api/order';
import type { Payable } from '../../../api/pay';
import type { ApiResult } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { PageHeader } from '../../shared/page-header/page-header';
import { fullMoney } from '../../shared/text/numbers';
import { PayWays } from './pay-ways';
import { type OnlineWay, onlineWays } from './payment-apps';
import { PaymentStep } from './payment-step';

/** Time to read that the payment is done. */
const READ_FOR = 1000;

/** Pays for what another page has to sell, such as a course, and tells that page once it is done. */
@Component({
  selector: 'app-payment-page',
  imports: [IonContent, PageHeader, PayWays],
  providers: [PaymentStep],
  template: `
    <app-page-header title="付款方式" />
    <ion-content>
      <div class="form">
        <div class="field">
          <span>订单信息</span>
          <p class="what">
            <b class="ellipsis">{{ orderData()?.itemName }}</b>
            <small>{{ orderData()?.orderId }}</small>
          </p>
        </div>
        <p class="field">
          <span>订单金额</span><b class="price">¥{{ payAbleAmount() }}</b>
        </p>
      </div>
      <app-pay-ways [ways]="ways" [(chosen)]="paymentType" />
      <div class="act">
        <button type="button" class="button full" [disabled]="disabled() || payment.work.busy()" (click)="submit()">
          立即付款
        </button>
      </div>
    </ion-content>
  `,
  styles: `
    .what {
      max-width: 70%;
      padding: 0.16rem 0;
      text-align: right;
    }
    .what > * {
      display: block;
      font-weight: 400;
    }
    small {
      color: var(--ink-3);
      font-size: var(--text-note);
    }
    .act {
      padding: 0.48rem var(--edge);
    }
  `,
})
export default class PaymentPage implements OnInit {
  /** What there is to pay. */
  readonly payData = input([], { transform: (name?: string) => handedOver<Payable[]>(name) ?? [] });
  /** The event for which the other page waits. */
  readonly callback = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  protected readonly payment = inject(PaymentStep);

  protected readonly ways = onlineWays;
  protected readonly paymentType = signal(onlineWays[0]);
  protected readonly orderData = computed(() => this.payData().at(0));
  /**
   * `Number` keeps amounts that come as text from being strung together: "100" and "50" give 150,
   * not "010050".
   */
  protected readonly payAbleAmount = computed(() =>
    fullMoney(this.payData().reduce((sum, { payAbleAmount }) => sum + Number(payAbleAmount), 0)),
  );
  /**
   * Without items the button stays off, and `ngOnInit` tells the user why.
   */
  protected readonly disabled = computed(() => !this.payData().length);

  /**
   * The inputs are set by now, which they aren't in the constructor, so an empty list here means
   * that nothing usable was handed over.
   */
  ngOnInit(): void {
    if (this.disabled()) void this.dialogs.showToast('缺少支付参数');
  }

  protected async submit(): Promise<void> {
    const payIdList = this.payData().map(({ payId }) => payId);
    if (!payIdList.length) return;
    const way = this.paymentType();
    // These are functions so that only the chosen way is prepared, and only when `PaymentStep`
    // calls it. WeChat's request carries the phone's address, Alipay's doesn't.
    const preparing: Record<OnlineWay, (userIp: string) => Promise<ApiResult<unknown>>> = {
      [PayWay.ALIPAY]: () => this.http.getData('pay/pay/appbyalipay', { payIdList }),
      [PayWay.WECHAT_PAY]: (userIp) => this.http.getData('pay/pay/apppaybyweixin', { payIdList, userIp }),
    };
    // The template disables the button by this same lock, for as long as the payment and the time
    // to read last.
    await this.payment.work.run(async () => {
      // Whoever asked learns of it even if the user goes back by himself.
      const tell = () => this.pages.tellAsker(this.callback(), '');
      // The joined ids name the payment: 7 and 8 make "7,8". Once that is paid, a further call
      // gives true at once, without paying or telling again.
      const isPaid = await this.payment.pay(
        { subject: payIdList.join(), way, prepare: preparing[way] },
        READ_FOR,
        tell,
      );
      // The user may have gone back while the message stood there. Another step back would then
      // take him off a page that he has just reached.
      if (isPaid && this.payment.isSeen) await this.pages.back();
    });
  }
}
