import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { Code } from '../../../api/call';
import type { CommunityOrder } from '../../../api/community';
import { HttpUtil } from '../../core/http-util';
import { pause } from '../../core/pause';
import { PageHeader } from '../../shared/page-header/page-header';
import { OwnList } from '../own-list';
import { CommunityOrders } from './community-orders';
import { EarningsList, monthEarnings } from './earnings-list';

interface OrderChoice {
  /** 1 all orders, 2 the open ones. */
  profitState: 1 | 2;
  orderBelongto: 1 | 2;
  orderState?: Code;
}

/** Lists orders, or otherwise earnings of a kind. */
interface SmallTab {
  text: string;
  orders?: OrderChoice;
  changeType?: Code;
}

interface BigTab {
  bigType: string;
  text: string;
  tabs: SmallTab[];
}

const sold = (orderState: Code): OrderChoice => ({ profitState: 1, orderBelongto: 2, orderState });
const open = (orderBelongto: 1 | 2): OrderChoice => ({ profitState: 2, orderBelongto });

const bigTabs: BigTab[] = [
  {
    bigType: 'sellNum',
    text: '交易额',
    tabs: [
      { text: '全部订单', orders: sold('') },
      { text: '待发货', orders: sold(2) },
      { text: '待收货', orders: sold(3) },
      { text: '已完成', orders: sold(4) },
    ],
  },
  {
    bigType: 'earnNum',
    text: '收益额',
    tabs: [
      { text: '全部', changeType: '' },
      { text: '自购', changeType: 3 },
      { text: '社群', changeType: 4 },
    ],
  },
  {
    bigType: 'unFinishNum',
    text: '未完成订单',
    tabs: [
      { text: '全部', orders: open(2) },
      { text: '自购', orders: open(1) },
      { text: '社群', orders: open(2) },
    ],
  },
];

/** The page comes in first. */
const LIST_DELAY = 500;

/** What lies behind a month's figures: orders by their state, earnings by their kind, orders that are still open. */
@Component({
  selector: 'app-club-earning-detail',
  imports: [CommunityOrders, EarningsList, IonContent, PageHeader],
  template: `
    <app-page-header [title]="(month() ?? '') + '社群利润明细'" backTo="/asset/clubEarningPage" />
    <ion-content>
      <div class="bars">
        <div class="chips big">
          @for (tab of bigTabs; track tab.bigType) {
            <button [class.on]="tab === bigTab()" (click)="changeBigType(tab)">{{ tab.text }}</button>
          }
        </div>
        <div class="chips">
          @for (tab of bigTab().tabs; track tab) {
            <button [class.on]="tab === smallTab()" (click)="changeSmallType(tab)">{{ tab.text }}</button>
          }
        </div>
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
    .big {
      justify-content: space-around;
      border-bottom: 1px solid var(--line);
    }
  `,
})
export default class ClubEarningDetailPage {
  /** The tab to begin with. */
  readonly type = input<string>();
  readonly start = input<string>('');
  readonly end = input<string>('');
  readonly month = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly entrance = pause(LIST_DELAY);

  protected readonly bigTabs = bigTabs;
  protected readonly bigTab = signal(bigTabs[0]);
  protected readonly smallTab = signal(bigTabs[0].tabs[0]);
  protected readonly isEarnings = computed(() => !this.smallTab().orders);

  protected readonly orders = new OwnList<CommunityOrder, OrderChoice>(
    10,
    ({ userId }, pageNum, pageSize, choice) => {
      const month = { startDate: this.start(), endDate: this.end() };
      return this.http.getData('order/spotorder/mycommunityorder', { userId, ...choice, ...month, pageNum, pageSize });
    },
    { start: this.entrance },
  );
  protected readonly earnings = monthEarnings(
    () => (this.isEarnings() ? { startDate: this.start(), changeType: this.smallTab().changeType } : undefined),
    this.entrance,
  );

  constructor() {
    // Another month begins anew; the user's own choice of a tab changes nothing here.
    effect(() => {
      const type = this.type();
      this.start();
      untracked(() => {
        this.orders.clear();
        this.changeBigType(bigTabs.find(({ bigType }) => bigType === type) ?? bigTabs[0]);
      });
    });
  }

  protected changeBigType(tab: BigTab): void {
    this.bigTab.set(tab);
    this.changeSmallType(tab.tabs[0]);
  }

  protected changeSmallType(tab: SmallTab): void {
    const isShown = tab === this.smallTab();
    this.smallTab.set(tab);
    if (tab.orders) this.orders.begin(tab.orders);
    else if (isShown && !this.earnings.loading()) void this.earnings.reload();
  }
}
