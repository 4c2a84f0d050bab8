import { computed, signal } from '@angular/core';
import type { Bank } from './bank-table';
import { lookUpCard } from './card-lookup';
import { noCard, type PayoutCard } from './payout-card';

/** A shorter number isn't whole yet. */
const LONGEST_PART = 12;

/** The card in a form: its number, as the user types it, and what is known of that number and of no other. */
export class CardChoice {
  readonly number = signal('');
  private readonly found = signal(noCard());
  readonly card = computed(() =>
    this.found().bankCardNumber === this.number() ? this.found() : noCard(this.number()),
  );

  take(card: PayoutCard): void {
    this.found.set(card);
    this.number.set(card.bankCardNumber);
  }

  /** The user names the bank himself, for the number that he saw. */
  takeBank(bankCardNumber: string, { bankCode, bankNane }: Bank): void {
    if (bankCardNumber !== this.number()) return;
    this.found.set({ ...noCard(bankCardNumber), bankCode, bankName: bankNane, cardType: 'CD' });
  }

  /** Finds the bank of a number that was typed. */
  async getBank(): Promise<void> {
    const number = this.number();
    if (number.length <= LONGEST_PART || this.card().bankCode) return;
    const card = await lookUpCard(number);
    // The user may have typed on, or chosen the bank himself.
    if (this.number() === number && !this.card().bankCode) this.found.set(card);
  }

  /** The card with its bank. A tap on the button may have come straight from the field in which the number was typed. */
  async settled(): Promise<PayoutCard> {
    if (!this.card().isUnknown) await this.getBank();
    return this.card();
  }
}
