/*
 * Runs the withdrawal form: it brings together the balance, the real-name record and a card,
 * checks them and sends the request. The card lives in a CardChoice, which the latest card and the
 * bank list both feed. The real-name record also decides whether the agreement opens, and signing
 * reloads it. A submit waits for what is still loading, looks at the agreement, then at the form,
 * and sends last. Once a request is in, the ledger gets word and the page goes back.
 */
import { Component, computed, DestroyRef, effect, inject, signal, untracked } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle, chevronForward, closeCircle, helpCircleOutline } from 'ionicons/icons';
import { type AccountOwner, type CashAccount as Account, RealNameState } from '../../../api/pay';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { pause } from '../../core/pause';
import { reasonOf } from '../../core/reason-of';
import { holdsInput } from '../../core/unsaved-input';
import { InputFilterDirective } from '../../shared/input/input-filter.directive';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { PageHeader } from '../../shared/page-header/page-header';
import { PhoneBackDirective } from '../../shared/phone-back.directive';
import { nextAuditDay } from '../calendar';
import { accountBalance, CashAccount } from '../cash-account';
import { bankPicture } from './bank-table';
import { CardChoice } from './card-choice';
import { NewRecord } from './new-record';
import { isCreditCard, noCard, type PayoutCard, withdrawalProblem } from './payout-card';
import { SavedCards } from './saved-cards';
import { SettlementAgreement } from './settlement-agreement';
import { WithdrawalTips } from './withdrawal-tips';
import { Withdrawals } from './withdrawals';

/** Time to read that the request is there. */
const LEAVE_AFTER = 800;

/** Asks the platform to pay money of the account to the user's own card. */
@Component({
  selector: 'app-withdraw-deposit',
  imports: [
    FormsModule,
    InputFilterDirective,
    IonContent,
    IonIcon,
    PageHeader,
    PhoneBackDirective,
    SavedCards,
    SettlementAgreement,
    WithdrawalTips,
  ],
  templateUrl: './withdraw-deposit.page.html',
  styleUrl: './withdraw-deposit.page.scss',
})
export default class WithdrawDepositPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly account = inject(CashAccount);
  private readonly withdrawals = inject(Withdrawals);
  private readonly newRecord = inject(NewRecord);
  protected readonly pages = inject(Pages);
  private readonly page = inject(DestroyRef);

  protected readonly balance = accountBalance();
  protected readonly outofAmount = signal('');
  /**
   * Once true, the typed amount no longer counts as unsaved input.
   */
  private isAccepted = false;
  /**
   * An unknown balance counts as Infinity, so there is no warning before it has loaded. Text that
   * isn't a number gives NaN, which isn't greater than anything.
   */
  protected readonly showWarnMsg = computed(
    () => Number(this.outofAmount()) > (this.balance.value()?.amount ?? Infinity),
  );

  private readonly realName = loaded(
    this.account.owner,
    (owner) => this.getRealName(owner),
    (failure) => this.dialogs.showToast(reasonOf(failure, '网络异常')),
  );
  private readonly isVerify = computed(() => Number(this.realName.value()?.state) === RealNameState.VERIFIED);
  /**
   * Empty unless the record is verified, even if it already holds a name.
   */
  protected readonly name = computed(() => (this.isVerify() && this.realName.value()?.userName) || '');

  protected readonly payout = new CardChoice();
  private readonly latestCard = loaded(
    this.account.owner,
    (owner) => this.http.getData('pay/cashbankcard/getbankcardlately', owner),
    (failure) => this.dialogs.showToast(reasonOf(failure, '获取银行卡信息失败')),
  );
  protected readonly isCreditCard = computed(() => isCreditCard(this.payout.card()));
  protected readonly bankPicture = bankPicture;

  /** What lies over the dimmed page. */
  protected readonly box = signal<'tips' | 'cards' | 'agreement' | undefined>(undefined);
  /** An agreement that was put away unconfirmed comes back with the next box. */
  protected readonly isShowContract = signal(false);

  protected auditDate = nextAuditDay();
  private readonly submitting = new OneAtATime();
  /**
   * Kept apart from submitting because getRealName has to know whether a signature is under way.
   */
  private readonly signing = new OneAtATime();
  protected readonly isBusy = computed(() => this.submitting.busy() || this.withdrawals.busy());

  constructor() {
    addIcons({ checkmarkCircle, chevronForward, closeCircle, helpCircleOutline });
    // Nobody else's card stays in the form.
    effect(() => {
      // Read just so that the effect runs again with another owner. The card is emptied untracked,
      // so that typing a number can't set this off.
      this.account.owner();
      untracked(() => this.payout.take(noCard()));
    });
    holdsInput(() => !!this.outofAmount() && !this.isAccepted);
    effect(() => this.takeLatestCard());
    onShownAgain(() => {
      // The page may be shown again on a later day, so the date is worked out anew.
      this.auditDate = nextAuditDay();
      void this.realName.reload();
    });
  }

  /**
   * Puts the whole balance into the field, as text because the field holds text. Without a balance
   * the field stays as it is.
   */
  protected async getAll(): Promise<void> {
    const before = this.outofAmount();
    const balance = await this.balance.needed();
    // On a slow line he may have typed something else by now.
    if (balance && this.outofAmount() === before) this.outofAmount.set(String(balance.amount));
  }

  protected async toChoiceBankPage(): Promise<void> {
    // Noted before the bank list opens: takeBank drops the choice if the form holds another number
    // when the answer comes.
    const number = this.payout.number();
    const { data } = await this.pages.ask('/asset/bankListPage', {}, 'bankCallback');
    this.payout.takeBank(number, data);
  }

  /** The platform hears that the user accepts its agreement by getting his record once more. */
  protected async signContract(): Promise<void> {
    await this.signing.run(async () => {
      // Sent a second time it would go to review once more.
      if (this.realName.failure()) await this.realName.reload();
      // A record that couldn't be had counts as empty. Its state is then NaN and not 4, so the box
      // closes and nothing is sent.
      const known = this.realName.value() ?? {};
      if (Number(known.state) !== 4) return this.closeContract();
      const reply = await this.http.getData('pay/cashaccount/realnameauthentication', {
        userId: this.account.owner()!.userId,
        userName: known.userName ?? '',
        userIdcardNumber: known.userIdcardNumber ?? '',
        userIdcardPictureOne: known.userIdcardPictureOne ?? '',
        userIdcardPictureTwo: known.userIdcardPictureTwo ?? '',
        accountType: 1,
      });
      // Where the answer was lost the record tells.
      await this.realName.reload();
      // Read again because known still holds the record from before the request.
      const { state, reason } = this.realName.value() ?? {};
      // Either sign is enough: a successful reply, or a record that has left state 4. A lost
      // answer with the record now at 2 closes the agreement; a failed one with the record still
      // at 4 shows the reason.
      if (reply.success || Number(state) !== 4) this.closeContract();
      else {
        // Just the box goes. isShowContract stays as it was, so the next submit can bring the
        // agreement back.
        this.box.set(undefined);
        return this.dialogs.showToast(reasonOf(reply, '网络异常'));
      }
      if (Number(state) === 2 && reason) void this.dialogs.showToast(reason);
    });
  }

  private closeContract(): void {
    this.box.set(undefined);
    this.isShowContract.set(false);
  }

  protected getMyMoney(): void {
    if (!this.http.loginAlert()) return;
    void this.submitting.run(async () => {
      // The user was quicker than his latest card. It is taken here by hand, since the effect may
      // not have run yet and settled reads the card right away.
      if (!this.payout.number() && this.latestCard.loading()) {
        await this.latestCard.needed();
        this.takeLatestCard();
      }
      // All three are started before the wait, so it lasts as long as the slowest and not as long
      // as their sum.
      const needs = [this.balance.needed(), this.realName.needed(), this.payout.settled()] as const;
      const [account, realName, card] = await Promise.all(needs);
      // Read after the waiting, so that an owner who is gone by then stops the request.
      const owner = this.account.owner();
      // The user has been told what couldn't be had.
      if (!account || !realName || !owner) return;
      // Comes before the checks of the form, so an open agreement is shown even if the amount is
      // missing.
      if (this.isShowContract()) return this.box.set('agreement');
      // An empty field gives 0 and other text NaN; withdrawalProblem asks for an amount in both
      // cases.
      const outofAmount = Number(this.outofAmount());
      const who = { isVerified: this.isVerify(), name: this.name() };
      const problem = withdrawalProblem(outofAmount, account.amount, who, card);
      if (problem) return this.dialogs.showToast(problem);
      await this.send(owner, account, outofAmount, card);
    });
  }

  /** The form begins with it, unless the user is quicker. */
  private takeLatestCard(): void {
    // Reading latestCard makes the effect run again when the card arrives. The number is read
    // untracked: otherwise emptying the field would run this again and put the card straight back.
    const { bankCardNumber, bankCode = '', bankName = '' } = this.latestCard.value() ?? {};
    if (bankCardNumber && !untracked(this.payout.number))
      this.payout.take({ ...noCard(bankCardNumber), bankCode, bankName });
  }

  private async send(owner: AccountOwner, account: Account, outofAmount: number, card: PayoutCard): Promise<void> {
    const { cardId, bankName, bankCardNumber, bankCode } = card;
    const payout = { outofAmount, cardId, bankName, bankCardNumber, bankCode };
    const outcome = await this.withdrawals.request(owner, account, payout);
    // No outcome ends it without a word, an object carries a reply whose reason is shown, and a
    // text means that a request is in.
    if (!outcome) return;
    if (typeof outcome === 'object') {
      // What stands in the way may be that the account has changed. Without a line the user reads what became of his request.
      if (outcome.data.errorCode) void this.balance.reload();
      return this.dialogs.showToast(reasonOf(outcome, '网络异常'));
    }
    // Set before the way back, while the amount is still in the field.
    this.isAccepted = true;
    this.newRecord.leave();
    void this.dialogs.showToast(outcome === 'accepted' ? '提现申请已提交' : '有一笔提现申请已提交，请核对提现记录');
    await pause(LEAVE_AFTER);
    // The user may have left during the 800 ms, and going back then would take him away from
    // another page.
    if (!this.page.destroyed && this.pages.isOpen('/asset/withdrawDepositPage'))
      await this.pages.back('/asset/balanceDetailPage');
  }

  /**
   * Each load of the record passes through here, so the agreement's state is kept up with reloads
   * too. A reply for an earlier owner is returned but opens nothing.
   */
  private async getRealName(owner: AccountOwner): ReturnType<CashAccount['realName']> {
    const reply = await this.account.realName(owner);
    // Once signed it is up to the platform.
    if (!reply.success || owner !== this.account.owner() || this.signing.busy()) return reply;
    // Set or cleared with each reply that gets this far, while the box is just opened: another
    // state doesn't close what the user has open.
    this.isShowContract.set(Number(reply.data.state) === RealNameState.AGREEMENT_OPEN);
    if (this.isShowContract()) this.box.set('agreement');
    return reply;
  }
}
