import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle, ellipseOutline } from 'ionicons/icons';
import type { SpotOrder, TransferSplit } from '../../../api/order';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Copier } from '../../shared/copier';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { OrderPayment } from './order-payment';
import { PayWays } from './pay-ways';
import { ALIPAY, type OnlineWay, PaymentStep, WECHAT } from './payment-step';
import { proportionOf, transferAmount } from './transfer';

/** Whether the deposit counts towards the goods. */
const doesCount = (order?: Pick<SpotOrder, 'offsetDeposit'>) => !order || Number(order.offsetDeposit) === 1;

/** Takes the deposit of a bank transfer, and says where the rest goes. Once it is paid the page can only be read. */
@Component({
  selector: 'app-bank-transfer',
  templateUrl: './bank-transfer.page.html',
  styleUrl: './bank-transfer.page.scss',
  imports: [IonContent, IonIcon, PageHeader, PayWays],
  providers: [PaymentStep],
})
export default class BankTransferPage extends OrderPayment {
  /** JSON text of the `TransferSplit`. */
  readonly payData = input<string>();
  readonly readonly = input<string>();

  private readonly http = inject(HttpUtil);
  protected readonly copier = inject(Copier);

  protected readonly steps = ['付定金', '银行转账', '上传回单', '平台确认', '发货'];
  protected readonly ways: OnlineWay[] = [WECHAT, ALIPAY];
  protected readonly paymentType = signal<OnlineWay>(WECHAT);
  protected readonly isReadonly = computed(() => this.readonly() !== 'false');

  private readonly split = computed<Partial<TransferSplit>>(() => JSON.parse(this.payData() || '[]'));
  protected readonly payOnline = computed(() => Number(this.split()[0]?.payAbleAmount ?? 0));
  protected readonly payOffline = computed(() => Number(this.split()[1]?.payAbleAmount ?? 0));
  protected readonly accountData = computed(() => this.split()[2]);
  protected readonly proportion = computed(() => proportionOf(this.payOnline(), this.payOffline()));

  /** Paying before the order is here would change unseen whether the deposit counts. */
  protected readonly order = loaded(
    () => this.orderIdList()[0],
    (orderId) => this.http.getData('order/spotorder/queryitemorderdetailstoapp', { orderId }),
  );
  protected readonly offsetDeposit = linkedSignal(() => doesCount(this.order.value()));
  private readonly changing = new OneAtATime();
  protected readonly transferAmount = computed(() =>
    transferAmount(this.payOnline(), this.payOffline(), this.offsetDeposit(), doesCount(this.order.value())),
  );

  constructor() {
    super();
    addIcons({ checkmarkCircle, ellipseOutline });
  }

  /** Paying tells the platform once more, should this be lost. */
  protected async changeOffsetDeposit(): Promise<void> {
    await this.changing.run(() => {
      this.offsetDeposit.update((counts) => !counts);
      const change = { orderIdList: this.orderIdList(), offsetDeposit: this.offsetDeposit() ? 1 : 0 } as const;
      return this.http.getData('order/spotorder/changeoffsetdeposit', change);
    });
  }

  protected async submit(): Promise<void> {
    const payId = this.split()[0]?.payId;
    if (!payId) return;
    const payWay = this.paymentType();
    const deposit = { payIdList: [payId], orderIdList: this.orderIdList(), offsetDeposit: this.offsetDeposit() };
    await this.payment.work.run(() =>
      this.payInApp(
        payWay,
        (userIp) =>
          this.http.getData('order/spotorder/payorderdeposit', { ...deposit, payWay, terminalType: 1, userIp }),
        true,
      ),
    );
  }

  protected goBack(): void {
    if (this.isPaid) void this.hideModal();
    else void this.pages.back();
  }

  protected copyAccount(): void {
    const { companyName, accountId, accountName } = this.accountData()!;
    void this.copier.copy(`账户名：${companyName}\n银行账号：${accountId}\n开户行：${accountName}`);
  }

  protected paymentFeedback(): void {
    void this.pages.open('/my-order/payment-feedback', { orderData: JSON.stringify(this.orders()[0]) });
  }
}
