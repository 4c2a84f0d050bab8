/*
 * Shows the banks grouped by letter, beside an index that scrolls to a group. Headings and index
 * letters come from the same table, and a tap on a bank sends it as the answer to the page that
 * asked.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Pages } from '../../core/pages';
import { LetterIndex } from '../../shared/lists/letter-index';
import { PageHeader } from '../../shared/page-header/page-header';
import { type Bank, bankPicture, BankTable } from './bank-table';

/** Lets the user choose the bank of his card, and hands it to the page that asked for it. */
@Component({
  selector: 'app-bank-list',
  imports: [IonContent, LetterIndex, PageHeader],
  template: `
    <app-page-header title="银行列表" backTo="/asset/withdrawDepositPage" />
    <ion-content>
      @for (group of allBankList; track group.key) {
        <h2 [id]="'bank-' + group.key">{{ group.key }}</h2>
        <div class="form">
          @for (bank of group.bankList; track bank.bankCode) {
            <button class="field" (click)="choiceBank(bank)">
              <img loading="lazy" [src]="picture(bank.bankCode)" [alt]="bank.bankNane" />
            </button>
          }
        </div>
      }
      <app-letter-index slot="fixed" [letters]="letters" (chosen)="scrollTopNum($event)" />
    </ion-content>
  `,
  styles: `
    h2 {
      padding: 0.12rem var(--edge);
      color: var(--ink-3);
      font-size: var(--text-note);
    }
    .form {
      margin: 0;
    }
    img {
      height: 0.64rem;
    }
  `,
})
export default class BankListPage {
  private readonly pages = inject(Pages);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  /**
   * This is the list for choosing, so CZRCB is handed over with its name from the groups and not
   * with the one the lookup uses.
   */
  protected readonly allBankList = new BankTable().newBankList;
  protected readonly letters = this.allBankList.map(({ key }) => key);
  protected readonly picture = bankPicture;

  protected choiceBank(data: Bank): void {
    this.pages.answer('/asset/bankListPage', { data });
  }

  /**
   * A heading's id is bank- and its group's key, so H finds #bank-H. The index gets its letters
   * from the rendered groups, which is why the heading is taken to exist. The search stays within
   * this page's element.
   */
  protected scrollTopNum(key: string): void {
    this.element.querySelector(`#bank-${key}`)!.scrollIntoView();
  }
}
