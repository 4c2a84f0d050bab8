/*
 * Supplies the tab bar's entries and keeps the cart's count. The count is fetched on construction
 * and again whenever 'getmytruck' is published; an answer counts only if the user is still the
 * same and no newer request has begun. Until it is destroyed, the page also publishes 'MessageNum'
 * at a fixed interval.
 */
import { Component, inject, type OnDestroy } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { IonTabButton } from '@ionic/angular/ion-tab-button';
import { EventBus } from '../../core/event-bus';
import { HttpUtil } from '../../core/http-util';
import { cartBadge } from './cart-count';
import { TAB_ICONS } from './tab-icons';
import { TabPages } from './tab-pages';

/**
 * In milliseconds: five minutes.
 */
const COUNT_EVERY = 300_000;

/** The five tabs, with the number of pieces in the purchase cart. */
@Component({
  selector: 'app-tabs',
  imports: [IonIcon, IonLabel, IonTabBar, IonTabButton, TabPages],
  templateUrl: './tabs.page.html',
  styleUrl: './tabs.page.scss',
})
export default class TabsPage implements OnDestroy {
  private readonly events = inject(EventBus);
  private readonly http = inject(HttpUtil);

  readonly tabs = [
    tab('index', '首页', 'nav_icon_TabBar_home', 'nav_icon_TabBar_home_pressed'),
    tab('search-bar', '分类', 'nav_icon_TabBar_desktop', 'nav_icon_TabBar_desktop_pressed'),
    tab('information', '资讯', 'icon-information', 'icon-information-h'),
    tab('order-card-new', '进货车', 'nav_icon_TabBar_Order', 'nav_icon_TabBar_Order_pressed'),
    tab('my', '我的', 'nav_icon_TabBar_porfile', 'nav_icon_TabBar_porfile_pressed'),
  ];
  selected = '';
  cartNumber: number | '99+' = 0;
  /**
   * Number of the newest request, against which each answer is checked.
   */
  private latestCount = 0;

  private readonly subscription = this.events.subscribe('getmytruck', () => void this.getmytruck());
  private readonly timer = setInterval(() => this.events.publish('MessageNum'), COUNT_EVERY);

  constructor() {
    void this.getmytruck();
  }

  /**
   * Without this the bus would go on calling a destroyed page, and the timer would go on
   * publishing.
   */
  ngOnDestroy(): void {
    this.subscription.unsubscribe();
    clearInterval(this.timer);
  }

  async getmytruck(): Promise<void> {
    const userId = this.http.getUserAccess()?.userId;
    if (!userId) {
      this.cartNumber = 0;
      return;
    }
    // Two calls take 1 and 2. If 2 is answered first, 1 returns to find latestCount at 2 and is
    // dropped.
    const count = ++this.latestCount;
    // A single page is asked for and no further one, so the badge counts what this page holds.
    const page = { userId, pageNum: 1, pageSize: 1000 };
    const { success, data } = await this.http.getData('order/ordertruck/getmytruck', page);
    // Somebody else may have signed in meanwhile, or nobody; and a later count knows better.
    if (!success || this.http.getUserAccess()?.userId !== userId || count !== this.latestCount) return;
    this.cartNumber = cartBadge(data);
  }
}

function tab(path: string, label: string, icon: keyof typeof TAB_ICONS, selectedIcon: keyof typeof TAB_ICONS) {
  return { path, label, icon: TAB_ICONS[icon], selectedIcon: TAB_ICONS[selectedIcon] };
}
