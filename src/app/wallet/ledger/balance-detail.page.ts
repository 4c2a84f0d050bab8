import { Component, effect, inject, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { LedgerChangeType, type LedgerRecord, RealNameState } from '../../../api/pay';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { pause } from '../../core/pause';
import { reasonOf } from '../../core/reason-of';
import { ListEnd } from '../../shared/lists/list-end';
import { PageHeader } from '../../shared/page-header/page-header';
import { OrderTypeModule } from '../../shared/widgets/order-type';
import { accountBalance, CashAccount } from '../cash-account';
import { OwnList } from '../own-list';
import { NewRecord } from '../withdrawing/new-record';

const isPayment = ({ changeType }: LedgerRecord) => Number(changeType) === LedgerChangeType.ORDER_PAYMENT;

/** Time to read why the next page is another one. */
const LEAVE_AFTER = 500;

/** What the user can withdraw, and every change that led to it. */
@Component({
  selector: 'app-balance-detail',
  imports: [IonContent, ListEnd, OrderTypeModule, PageHeader],
  templateUrl: './balance-detail.page.html',
  styleUrl: './balance-detail.page.scss',
})
export default class BalanceDetailPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly account = inject(CashAccount);
  private readonly newRecord = inject(NewRecord);

  protected readonly balance = accountBalance();

  protected readonly wasteList = new OwnList<LedgerRecord>(
    10,
    (owner, pageNumber, pageSize) =>
      this.http.getData('pay/cashaccountrecord/getmyaccountrecord', { ...owner, pageNumber, pageSize }),
    // An order may have been paid in parts: its number alone is no key.
    { keyOf: ({ recordId, createDate }) => recordId + createDate },
  );
  private readonly withdrawing = new OneAtATime();

  constructor() {
    // The first page has it already.
    this.newRecord.take();
    this.wasteList.begin();
    // The user may be back before the platform has answered.
    effect(() => {
      if (!this.newRecord.take()) return;
      untracked(() => {
        void this.balance.reload();
        void this.wasteList.askAgain();
      });
    });
  }

  protected getMoney(): void {
    if (!this.http.loginAlert()) return;
    void this.withdrawing.run(async () => {
      const balance = await this.balance.needed();
      const owner = this.account.owner();
      // The user has been told that it couldn't be had.
      if (!balance || !owner) return;
      if (!balance.amount) return this.dialogs.showToast('没有可提现余额');
      const reply = await this.account.realName(owner);
      if (!reply.success) return this.dialogs.showToast(reasonOf(reply, '网络异常'));
      if (!this.pages.isOpen('/asset/balanceDetailPage')) return;
      if ([RealNameState.VERIFIED, RealNameState.AGREEMENT_OPEN].includes(Number(reply.data.state)))
        return this.pages.open('/asset/withdrawDepositPage');
      void this.dialogs.showToast('请先完成实名认证');
      await pause(LEAVE_AFTER);
      if (this.pages.isOpen('/asset/balanceDetailPage')) await this.pages.open('/my-setting/identity-authentication');
    });
  }

  /** An order's payment leads to the order. */
  protected toOrderDetail(row: LedgerRecord): void {
    if (isPayment(row)) {
      const view = { readOnly: true, userType: 'buyer', defaultHref: 'asset/balanceDetailPage' } as const;
      void this.pages.open('/my-order/order-detail', { orderId: row.recordId, ...view });
    } else void this.pages.open('/asset/wasteDetailPage', { data: row, type: 'order' });
  }
}
