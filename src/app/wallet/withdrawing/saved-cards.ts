/*
 * Lists the bank cards known for the account's owner and emits the one that is tapped, or a blank
 * card for a new number. It keeps no choice of its own: the number in the form comes in through
 * chosen and marks the row that equals it. A failed load leaves a button to try again.
 */
import { Component, inject, input, output } from '@angular/core';
import type { BankCard } from '../../../api/pay';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { reasonOf } from '../../core/reason-of';
import { Tick } from '../../shared/forms/tick';
import { loaded } from '../../shared/loading/loaded';
import { CashAccount } from '../cash-account';
import { bankPicture } from './bank-table';
import { noCard, type PayoutCard } from './payout-card';

/** The cards that the user has withdrawn to before. */
@Component({
  selector: 'app-saved-cards',
  imports: [Tick],
  template: `
    <header>
      <p>
        <b>选择到账银行卡</b>
        <small>请留意各银行的到账时间</small>
      </p>
      <button type="button" (click)="taken.emit(newCard)">使用新卡</button>
    </header>
    @for (card of cards.value(); track card.cardId) {
      @let isChoice = card.bankCardNumber === chosen();
      <button type="button" class="card-row" role="checkbox" [attr.aria-checked]="isChoice" (click)="take(card)">
        @if (card.bankCode !== 'ALI') {
          <img [src]="picture(card.bankCode)" [alt]="card.bankName" />
        }
        <span>{{ card.bankCardNumber }}</span>
        <app-tick [on]="isChoice" />
      </button>
    } @empty {
      @if (cards.failure()) {
        <button type="button" class="none" (click)="cards.reload()">加载失败，点击重试</button>
      } @else {
        <p class="none">{{ cards.loading() ? '正在加载...' : '还没有添加银行卡' }}</p>
      }
    }
  `,
  styleUrl: './saved-cards.scss',
})
export class SavedCards {
  /** The number in the form. */
  readonly chosen = input('');
  readonly taken = output<PayoutCard>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  protected readonly cards = loaded(
    inject(CashAccount).owner,
    (owner) => this.http.getData('pay/cashbankcard/getmybankcard', owner),
    (failure) => this.dialogs.showToast(reasonOf(failure, '获取银行列表失败')),
  );
  /**
   * Has neither number nor bank, so the form starts afresh. The same object is emitted at each
   * tap, so a receiver mustn't change it; CardChoice replaces its card as a whole.
   */
  protected readonly newCard = noCard();
  protected readonly picture = bankPicture;

  /**
   * noCard supplies the fields that the record lacks. The type CD keeps isCreditCard false for
   * these cards, and cardId goes along because the withdrawal request names it.
   */
  protected take({ cardId, bankCardNumber, bankCode, bankName }: BankCard): void {
    this.taken.emit({ ...noCard(bankCardNumber), bankCode, bankName, cardId, cardType: 'CD' });
  }
}
