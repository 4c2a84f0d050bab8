/*
 * Loads how the sum of some orders is split between an online deposit and a bank transfer, and
 * pays the deposit through the way chosen. The loaded split feeds the amounts, the account to copy
 * and the `payId` that paying needs, so until it is there the amounts are 0 and `submit` does
 * nothing. Whether the deposit counts starts from the loaded order, can be flipped by the user,
 * and goes out both at the flip and with the payment. Order ids, navigation and the payment itself
 * come from `OrderPayment`.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle, ellipseOutline } from 'ionicons/icons';
import { PayState, PayWay, type TransferSplit } from '../../../api/order';
import { type ApiResult, failed, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { reasonOf, UNREACHABLE } from '../../core/reason-of';
import { readAs } from '../../core/requests/server-reply';
import { Copier } from '../../shared/copier';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { OrderPayment } from './order-payment';
import { PayWays } from './pay-ways';
import { onlineWays } from './payment-apps';
import { PaymentStep } from './payment-step';
import { proportionOf, transferAmount } from './transfer';

/** Takes the deposit of a bank transfer, and says where the rest goes. Once it is paid the page can only be read. */
@Component({
  selector: 'app-bank-transfer',
  templateUrl: './bank-transfer.page.html',
  styleUrl: './bank-transfer.page.scss',
  imports: [IonContent, IonIcon, LoadState, PageHeader, PayWays],
  providers: [PaymentStep],
})
export default class BankTransferPage extends OrderPayment {
  readonly readonly = input<string>();

  private readonly http = inject(HttpUtil);
  protected readonly copier = inject(Copier);

  protected readonly steps = ['付定金', '银行转账', '上传回单', '平台确认', '发货'];
  protected readonly ways = onlineWays;
  protected readonly paymentType = signal(onlineWays[0]);
  /**
   * Only the exact text 'false' makes the page editable. A missing input counts as read-only.
   */
  protected readonly isReadonly = computed(() => this.readonly() !== 'false');

  /**
   * What is to be paid where, and whether the deposit counts: asked together, whoever comes back later may have changed
   * it. Paying before that is known would change it unseen.
   */
  protected readonly transfer = loaded(
    () => (this.orderIdList().length ? this.orderIdList() : undefined),
    (orderIdList) => this.askForSplit(orderIdList),
    (failure) => this.dialogs.showToast(reasonOf(failure, '支付失败!', UNREACHABLE)),
  );
  /**
   * Place 0 is the online deposit, 1 the bank transfer, 2 the account to pay into. Before loading,
   * the empty list turns both amounts into 0.
   */
  private readonly split = computed<Partial<TransferSplit>>(() => this.transfer.value()?.split ?? []);
  protected readonly payOnline = computed(() => Number(this.split()[0]?.payAbleAmount ?? 0));
  protected readonly payOffline = computed(() => Number(this.split()[1]?.payAbleAmount ?? 0));
  protected readonly accountData = computed(() => this.split()[2]);
  private readonly didCount = computed(() => this.transfer.value()?.counts ?? true);
  /**
   * Follows the loaded answer but can be set locally. A local flip holds until `didCount` takes
   * another value.
   */
  protected readonly offsetDeposit = linkedSignal(() => this.didCount());
  private readonly changing = new OneAtATime();
  /**
   * Needs the choice as it is now and as it was loaded, because a flip doesn't load the split
   * again and the two can differ.
   */
  protected readonly transferAmount = computed(() =>
    transferAmount(this.payOnline(), this.payOffline(), this.offsetDeposit(), this.didCount()),
  );

  protected readonly proportion = computed(() => proportionOf(this.payOnline(), this.payOffline()));

  constructor() {
    super();
    addIcons({ checkmarkCircle, ellipseOutline });
  }

  /** Paying tells the platform once more, should this be lost. */
  protected async changeOffsetDeposit(): Promise<void> {
    await this.changing.run(() => {
      // The flip has to come before `change` is built, which reads the new value: from true it
      // becomes false, and 0 is sent.
      this.offsetDeposit.update((counts) => !counts);
      const change = { orderIdList: this.orderIdList(), offsetDeposit: this.offsetDeposit() ? 1 : 0 } as const;
      return this.http.getData('order/spotorder/changeoffsetdeposit', change);
    });
  }

  protected async submit(): Promise<void> {
    const payId = this.split()[0]?.payId;
    // There is no `payId` until the split has loaded, hence nothing that could be paid.
    if (!payId) return;
    const way = this.paymentType();
    // Way and deposit are read before the work starts, so a later tap doesn't alter a payment
    // under way. Only `userIp` is filled in when `payInApp` calls back.
    const deposit = { payIdList: [payId], orderIdList: this.orderIdList(), offsetDeposit: this.offsetDeposit() };
    await this.payment.work.run(() =>
      this.payInApp(
        way,
        (userIp) =>
          this.http.getData('order/spotorder/payorderdeposit', {
            ...deposit,
            payWay: `${way}`,
            terminalType: 1,
            userIp,
          }),
        true,
      ),
    );
  }

  protected goBack(): void {
    if (this.isPaid) void this.hideModal();
    else void this.pages.back();
  }

  protected copyAccount(): void {
    // Call this only once the split is loaded, as destructuring an undefined account throws. In
    // the copied text `companyName` stands as the holder and `accountName` as the bank.
    const { companyName, accountId, accountName } = this.accountData()!;
    void this.copier.copy(`账户名：${companyName}\n银行账号：${accountId}\n开户行：${accountName}`);
  }

  protected paymentFeedback(): void {
    // Only the first order is handed on, even if several are paid together.
    const [orderData] = this.orderData();
    void this.pages.open('/my-order/payment-feedback', { orderData, spliceIndex: this.refreshIndex() });
  }

  private async askForSplit(orderIdList: string[]): Promise<ApiResult<{ split: TransferSplit; counts: boolean }>> {
    const payment = {
      orderIdList,
      payWay: PayWay.BANK_TRANSFER,
      terminalType: 1,
      userIp: this.payment.userIp,
    } as const;
    const split = readAs<TransferSplit>(await this.http.getData('order/spotorder/payfororder', payment), 'list');
    if (!split.success) return split;
    // The signals above read places 0 to 2, so a shorter list is treated as a failed load instead
    // of showing amounts of 0.
    if (split.data.length < 3) return failed();
    const [orderId] = orderIdList;
    // A deposit confirmed earlier leads on to the next step, unless the page is just being read.
    // It isn't awaited: loading goes on meanwhile.
    if (!this.isReadonly() && Number(split.data[0].payState) === PayState.PAY_CONFIRMED)
      void this.goOnPaid(orderId, '定金已支付，请完成银行转账');
    const order = await this.http.getData('order/spotorder/queryitemorderdetailstoapp', { orderId });
    // The first order speaks for all of them. Just 1 or '1' means that the deposit counts; null or
    // a missing value gives false.
    return mapped(order, ({ offsetDeposit }) => ({ split: split.data, counts: Number(offsetDeposit) === 1 }));
  }
}
