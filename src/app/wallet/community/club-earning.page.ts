/*
 * Loads two things for the owner of the account: the trade of the last seven days, drawn as a
 * chart, and a record of monthly figures, which `monthBlocks` turns into sorted cards. Each figure
 * on a card is a button that opens the detail page for that month, with `type` naming the tab to
 * begin with. If either request fails a toast gives the reason, and the end of the list can ask
 * for the months again.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { asList } from '../../shared/lists/as-list';
import { ListEnd } from '../../shared/lists/list-end';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { lastSevenDays, monthOf } from '../calendar';
import { CashAccount } from '../cash-account';
import { byDay, type DaySeries, SevenDays } from '../charts/seven-days';
import { monthBlocks, type MonthBlock } from './month-blocks';

/** What the user's community has bought: in the last seven days, and month by month. */
@Component({
  selector: 'app-club-earning',
  imports: [IonContent, ListEnd, PageHeader, SevenDays],
  template: `
    <app-page-header title="社群绩效" backTo="/asset/myAsset" />
    <ion-content>
      <section class="card">
        <h2>最近七日社群交易额</h2>
        <app-seven-days [of]="trade" [labels]="week.labels" legend />
      </section>
      <p class="note">已到账收益：以到账时间为准，上月订单可能在下一个月才完成收货和发放返利</p>
      @for (block of monthList(); track block.key) {
        <section class="card">
          <h2>{{ block.month }}</h2>
          <div class="figures">
            @for (figure of figures; track figure.text) {
              <button (click)="toDetailPage(figure.type, block)">
                {{ figure.text }}<b>{{ block.msg[figure.name] }}元</b>
              </button>
            }
          </div>
        </section>
      }
      <app-list-end [list]="state()" empty="" end="" (next)="months.reload()" />
    </ion-content>
  `,
  styleUrl: './club-earning.page.scss',
})
export default class ClubEarningPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly owner = inject(CashAccount).owner;

  /**
   * Worked out once for the page. The chart's labels, the dates of the request and the sorting of
   * the rows by day all use this one week, so values and labels can't drift apart.
   */
  protected readonly week = lastSevenDays();
  protected readonly trade = loaded(
    this.owner,
    async ({ userId }) => {
      const { start: startDate, end: endDate, labels } = this.week;
      const days = { userId, startDate, endDate, recordType: 5 } as const;
      // The chart takes a named series, not rows, so a reply is reshaped here; `byDay` reads each
      // row's amount through the function it is given.
      return mapped(await this.http.getData('user/userrelate/usertradeddata', days), (rows): DaySeries => ({
        name: '销售额',
        values: byDay(labels, rows, ({ tradedAmount }) => tradedAmount),
      }));
    },
    (failure) => this.dialogs.showToast(reasonOf(failure, '网络异常')),
  );
  protected readonly months = loaded(
    this.owner,
    ({ userId }) => this.http.getData('user/userrelate/querymytradedamount', { userId }),
    (failure) => this.dialogs.showToast(reasonOf(failure, '网络异常')),
  );
  /**
   * Without a reply there are no blocks, rather than an error.
   */
  protected readonly monthList = computed(() => monthBlocks(this.months.value() ?? {}));
  /**
   * The rows of this list are the finished blocks, so keys that `monthBlocks` drops don't count as
   * content.
   */
  protected readonly state = computed(() => asList(this.months, this.monthList()));

  /** What a month shows, and which of its lists tells more. */
  protected readonly figures = [
    { text: '交易额：', name: 'communityMonthPaid', type: 'sellNum' },
    { text: '已到账收益：', name: 'monthRebate', type: 'earnNum' },
    { text: '已完成订单：', name: 'communityMonthTraded', type: 'sellNum' },
    { text: '未完成订单：', name: 'communityMonthUntraded', type: 'unFinishNum' },
  ] as const;

  protected toDetailPage(type: string, { year, monthNumber, month }: MonthBlock): void {
    // `monthNumber` counts from 1 but `Date` counts months from 0: February 2024 has the number 2
    // and becomes `new Date(2024, 1)`.
    const { start, end } = monthOf(new Date(year, monthNumber - 1));
    // The detail page shows `month` in its title only if it looks like "2024年2月" or "2024年02月",
    // the form that `monthBlocks` writes. Its `type` must be the value of one of that page's upper
    // tabs, or the first tab opens.
    void this.pages.open('/asset/clubEarningDetailPage', { type, start, end, month });
  }
}
