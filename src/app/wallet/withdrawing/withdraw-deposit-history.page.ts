/*
 * Lists the user's withdrawals by state, with one tab for each entry of the states table. The
 * chosen state marks the tab and is also the query of the list, which sends it to the platform as
 * outState. The words on the rows come from the same table as the tabs. A tap on a row hands the
 * whole record to the detail page.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { WithdrawalRecord } from '../../../api/pay';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { ListEnd } from '../../shared/lists/list-end';
import { PageHeader } from '../../shared/page-header/page-header';
import { reader } from '../../shared/text/labels';
import { StateWord } from '../../shared/widgets/state-word';
import { Tabs } from '../../shared/widgets/tabs';
import { OwnList } from '../own-list';

/**
 * The page opens with this state, so the signal and the first query both start from it.
 */
const PAID = 4;
const FAILED = 5;

/** In the order of the tabs. */
const states = [
  { value: PAID, text: '提现成功' },
  { value: 1, text: '待处理' },
  { value: 3, text: '处理中' },
  { value: FAILED, text: '提现失败' },
];

/** What became of the user's withdrawals. */
@Component({
  selector: 'app-withdraw-deposit-history',
  imports: [IonContent, ListEnd, PageHeader, StateWord, Tabs],
  template: `
    <app-page-header title="提现记录" backTo="/asset/withdrawDepositPage" />
    <ion-content>
      <app-tabs wide [tabs]="states" [chosen]="state()" (choose)="getUserHistory($event)" />
      @for (row of historyList.rows; track row.withdrawalId) {
        <button class="card" (click)="toDetail(row)">
          <span>
            <b><i class="yen">￥</i>{{ row.outofAmount }}</b>
            <app-state [word]="label(row.outState)" />
            <small>{{ row.createDate }}</small>
          </span>
          <span class="second">余额:￥{{ row.cashRemaind }}<small>提现</small></span>
          @if (isFailed(row) && row.failedReason) {
            <span class="second">{{ row.failedReason }}</span>
          }
        </button>
      }
      <app-list-end skeleton="lines" [list]="historyList" empty="没有数据~" (next)="historyList.next()" />
    </ion-content>
  `,
  styles: `
    app-tabs {
      position: sticky;
      top: 0;
      z-index: 2;
    }
    .card {
      display: block;
      width: calc(100% - 2 * var(--edge));
      line-height: 1.4;
      text-align: left;
    }
    span {
      display: flex;
      gap: 0.12rem;
      align-items: center;
    }
    small {
      margin-left: auto;
      color: var(--ink-3);
      font-size: var(--text-note);
    }
    b {
      font-size: 0.34rem;
    }
    app-state {
      font-size: var(--text-note);
    }
    .second {
      margin-top: 0.08rem;
      color: var(--ink-3);
      font-size: var(--text-note);
    }
    app-list-end {
      margin-top: var(--gap);
    }
  `,
})
export default class WithdrawDepositHistoryPage {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);

  protected readonly states = states;
  /**
   * Each entry becomes a key with its text, so value 4 is found as 4: '提现成功'.
   */
  protected readonly label = reader(Object.fromEntries(states.map(({ value, text }) => [value, text])), '');
  protected readonly state = signal(PAID);
  /**
   * Asks for ten rows at a time with the owner's userId and the state given to begin. OwnList
   * injects what it needs in its constructor, so it has to be created while this page is being
   * constructed.
   */
  protected readonly historyList = new OwnList<WithdrawalRecord, number>(
    10,
    ({ userId }, pageNumber, pageSize, outState) =>
      this.http.getData('pay/withdrawal/showmycashwithdrawal', { userId, outState, pageNumber, pageSize }),
  );

  constructor() {
    this.historyList.begin(PAID);
  }

  /**
   * Another tab clears the rows at once. A second tap on the same tab does nothing while its rows
   * are loading, and loads them anew afterwards.
   */
  protected getUserHistory(state: number): void {
    this.state.set(state);
    this.historyList.begin(state);
  }

  /**
   * Converted first, so a state that comes as the text 5 counts too.
   */
  protected isFailed({ outState }: WithdrawalRecord): boolean {
    return Number(outState) === FAILED;
  }

  /**
   * The type deposit selects the withdrawal wording there. Without it the row would be read as a
   * ledger line, which looks for recordId and changeAmount.
   */
  protected toDetail(row: WithdrawalRecord): void {
    void this.pages.open('/asset/wasteDetailPage', { data: row, type: 'deposit' });
  }
}
