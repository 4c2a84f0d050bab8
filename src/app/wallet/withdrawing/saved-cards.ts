import { Component, input, output } from '@angular/core';
import type { BankCard } from '../../../api/pay';
import type { Loaded } from '../../shared/loading/loaded';
import { Tick } from '../../shared/forms/tick';
import { bankPicture } from './bank-table';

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
      <button type="button" (click)="another.emit()">使用新卡</button>
    </header>
    @for (card of of().value(); track card.cardId) {
      @let isChoice = card.bankCardNumber === chosen();
      <button type="button" class="card-row" role="checkbox" [attr.aria-checked]="isChoice" (click)="taken.emit(card)">
        @if (card.bankCode !== 'ALI') {
          <img [src]="picture(card.bankCode)" [alt]="card.bankName" />
        }
        <span>{{ card.bankCardNumber }}</span>
        <app-tick [on]="isChoice" />
      </button>
    } @empty {
      <p class="none">{{ of().loading() ? '正在加载...' : '还没有添加银行卡' }}</p>
    }
  `,
  styleUrl: './saved-cards.scss',
})
export class SavedCards {
  readonly of = input.required<Loaded<BankCard[]>>();
  /** The number in the form. */
  readonly chosen = input('');
  readonly taken = output<BankCard>();
  /** The user wants to pay to a card that isn't here. */
  readonly another = output<void>();

  protected readonly picture = bankPicture;
}
