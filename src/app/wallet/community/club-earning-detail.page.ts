/*
 * Shows what lies behind one month's figures, steered by two rows of tabs. The upper tab decides
 * which lower tabs there are, and the value of a lower tab is itself the filter of the request:
 * one with a `changeType` leads to the earnings, any other to the orders. Orders are fetched when
 * `change` calls `begin`, whereas earnings follow the signals on their own. Both wait for the same
 * pause at the start, and an effect resets the tabs when the type or the start date changes.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { Code } from '../../../api/call';
import type { CommunityOrder } from '../../../api/community';
import type { Option } from '../../core/constants';
import { HttpUtil } from '../../core/http-util';
import { pause } from '../../core/pause';
import { PageHeader } from '../../shared/page-header/page-header';
import { Tabs } from '../../shared/widgets/tabs';
import { OwnList } from '../own-list';
import { CommunityOrders } from './community-orders';
import { EarningsList, monthEarnings } from './earnings-list';

interface OrderChoice {
  /** 1 all orders, 2 the open ones. */
  profitState: 1 | 2;
  orderBelongto: 1 | 2;
  orderState?: Code;
}

/** Lists orders, or earnings of a kind. */
type Choice = OrderChoice | { changeType: Code };

interface BigTab extends Option<string> {
  tabs: Option<Choice>[];
}

const sold = (orderState: Code): Choice => ({ profitState: 1, orderBelongto: 2, orderState });
/**
 * Each call makes a new object, so the tabs 全部 and 社群 of the open orders stay distinct values
 * although their fields are equal.
 */
const open = (orderBelongto: 1 | 2): Choice => ({ profitState: 2, orderBelongto });
/**
 * Even `earned('')`, all kinds, has the key `changeType`, and it is this key that marks a choice
 * of earnings.
 */
const earned = (changeType: Code): Choice => ({ changeType });

const bigTabs: BigTab[] = [
  {
    value: 'sellNum',
    text: '交易额',
    tabs: [
      { text: '全部订单', value: sold('') },
      { text: '待发货', value: sold(2) },
      { text: '待收货', value: sold(3) },
      { text: '已完成', value: sold(4) },
    ],
  },
  {
    value: 'earnNum',
    text: '收益额',
    tabs: [
      { text: '全部', value: earned('') },
      { text: '自购', value: earned(3) },
      { text: '社群', value: earned(4) },
    ],
  },
  {
    value: 'unFinishNum',
    text: '未完成订单',
    tabs: [
      { text: '全部', value: open(2) },
      { text: '自购', value: open(1) },
      { text: '社群', value: open(2) },
    ],
  },
];

/** The page comes in first. */
const LIST_DELAY = 500;

/** What lies behind a month's figures: orders by their state, earnings by their kind, orders that are still open. */
@Component({
  selector: 'app-club-earning-detail',
  imports: [CommunityOrders, EarningsList, IonContent, PageHeader, Tabs],
  template: `
    <app-page-header [title]="monthName() + '社群利润明细'" backTo="/asset/clubEarningPage" />
    <ion-content>
      <div class="bars">
        <app-tabs wide [tabs]="bigTabs" [chosen]="bigTab().value" (choose)="changeBigType($event)" />
        <app-tabs [tabs]="bigTab().tabs" [chosen]="choice()" (choose)="change($event)" />
      </div>
      @if (isEarnings()) {
        <app-earnings-list [of]="earnings" />
      } @else {
        <app-community-orders [list]="orders" />
      }
    </ion-content>
  `,
  styles: `
    .bars {
      position: sticky;
      top: 0;
      z-index: 2;
      background: var(--card);
    }
  `,
})
export default class ClubEarningDetailPage {
  /** The tab to begin with. */
  readonly type = input<string>();
  readonly start = input<string>('');
  readonly end = input<string>('');
  readonly month = input<string>();
  /** Whoever writes an address could head the page with anything. */
  protected readonly monthName = computed(() => /^\d{4}年\d{1,2}月$/.exec(this.month() ?? '')?.[0] ?? '');

  private readonly http = inject(HttpUtil);
  private readonly entrance = pause(LIST_DELAY);

  protected readonly bigTabs = bigTabs;
  protected readonly bigTab = signal(bigTabs[0]);
  /**
   * Must come from the same upper tab as `bigTab`, or the lower row would have no chosen tab.
   */
  protected readonly choice = signal(bigTabs[0].tabs[0].value);
  /** The kind of earnings that is chosen, if any is. */
  private readonly changeType = computed(() => {
    const choice = this.choice();
    return 'changeType' in choice ? choice.changeType : undefined;
  });
  /**
   * Compared with undefined because '' is falsy and yet a valid choice: all earnings.
   */
  protected readonly isEarnings = computed(() => this.changeType() !== undefined);

  protected readonly orders = new OwnList<CommunityOrder, OrderChoice>(
    10,
    ({ userId }, pageNum, pageSize, choice) => {
      // Read at each request, so the pages belong to the month that the inputs name at that time.
      const month = { startDate: this.start(), endDate: this.end() };
      return this.http.getData('order/spotorder/mycommunityorder', { userId, ...choice, ...month, pageNum, pageSize });
    },
    { start: this.entrance },
  );
  /**
   * While orders are shown the choice is undefined, which keeps the earnings from being fetched.
   */
  protected readonly earnings = monthEarnings(
    () => (this.isEarnings() ? { startDate: this.start(), changeType: this.changeType() } : undefined),
    this.entrance,
  );

  constructor() {
    // Another month begins anew; the user's own choice of a tab changes nothing here.
    effect(() => {
      const type = this.type();
      // Read only to make the effect depend on it; the value itself is used by the requests.
      this.start();
      // `changeBigType` reads `bigTab` and `choice`. Tracked, they would run the effect at each
      // tap and throw the user back to the first tab.
      untracked(() => {
        // Needed for earnings too: `change` doesn't touch the orders then, and those of the former
        // month would stay.
        this.orders.clear();
        this.changeBigType(type);
      });
    });
  }

  protected changeBigType(type?: string): void {
    // A missing or unknown type falls back to the first tab. 'earnNum' finds the second one, and
    // `change` then gets its first choice, `{ changeType: '' }`.
    this.bigTab.set(bigTabs.find(({ value }) => value === type) ?? bigTabs[0]);
    this.change(this.bigTab().tabs[0].value);
  }

  protected change(choice: Choice): void {
    // Has to be compared before the signal is set; afterwards it would be true each time.
    const isShown = choice === this.choice();
    this.choice.set(choice);
    // Orders begin anew at every tap. Earnings load by themselves when the choice changes, so only
    // a tap on the tab already shown needs a reload, and none while one is under way.
    if (!('changeType' in choice)) this.orders.begin(choice);
    else if (isShown && !this.earnings.loading()) void this.earnings.reload();
  }
}
