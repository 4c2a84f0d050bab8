/*
 * Shows what was ordered from one supplier: three totals on top, and below them either the items
 * or the orders, as the tab says. The supplier's code starts two requests, one for the orders and
 * one for the name in the title. All orders are loaded before anything is added up, and `total` is
 * computed from the full list. Only the drawing goes in steps: `drawn` cuts both lists, and
 * scrolling to the end raises it instead of asking the server again.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { OrderState } from '../../../api/order';
import { mapped, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { asList } from '../../shared/lists/as-list';
import { ListEnd } from '../../shared/lists/list-end';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { fullMoney } from '../../shared/text/numbers';
import { Tabs, tabsOf } from '../../shared/widgets/tabs';
import type { OrderViewer } from '../orders/order-buttons';
import { OrderCard } from '../orders/order-card';
import type { ShownOrder } from '../orders/shown-order';
import { PurchasedItems } from './purchased-items';
import { allOrders, bySupplier, kept } from './purchases';

/** Orders that somebody has paid. */
const counted = [OrderState.AWAITING_SHIPMENT, OrderState.AWAITING_RECEIPT, OrderState.ORDER_COMPLETED];

/** So many rows are drawn at a time: phones stand still over thousands. */
const DRAWN_AT_ONCE = 20;

/** What was ordered of one supplier's goods: the items, and the orders that they lie in. */
@Component({
  selector: 'app-supplier-statistics',
  imports: [IonContent, ListEnd, OrderCard, PageHeader, PurchasedItems, Tabs],
  template: `
    <app-page-header [title]="supplier.value()?.[0]?.supplierName || '供应商统计'" backTo="/tabs/my">
      <app-tabs wide [tabs]="tabs" [chosen]="tab()" (choose)="tab.set($event)" />
    </app-page-header>
    <ion-content>
      @if (orders.value()?.length) {
        <dl class="card">
          <div>
            <dt>订单数</dt>
            <dd>{{ orders.value()!.length }}</dd>
          </div>
          <div>
            <dt>商品件数</dt>
            <dd>{{ total()?.pieces ?? 0 }}</dd>
          </div>
          <div>
            <dt>金额（元）</dt>
            <dd>{{ fullMoney(total()?.sum) }}</dd>
          </div>
        </dl>
        @if (tab() === tabs[0].value) {
          <section class="card"><app-purchased-items [items]="shownItems()" /></section>
        } @else {
          @for (order of shownOrders(); track order.orderId) {
            <app-order-card
              [order]="order"
              [viewer]="viewer"
              (opened)="open(order)"
              (partnerChosen)="open(order)"
              (act)="open(order)"
            />
          }
        }
      }
      <app-list-end [list]="state()" empty="还没有相关的订单" (next)="next()" />
    </ion-content>
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      margin-bottom: 0;
      text-align: center;
    }
    dt {
      color: var(--ink-3);
      font-size: var(--text-note);
    }
    dd {
      margin: 0.08rem 0 0;
      font-size: var(--text-title);
      font-weight: 600;
      overflow-wrap: anywhere;
    }
    section.card {
      padding-block: 0.04rem;
    }
  `,
})
export default class SupplierStatisticsPage {
  /**
   * Without a code there is nothing to ask for; both requests below turn an empty one into
   * undefined.
   */
  readonly supplierCode = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  protected readonly fullMoney = fullMoney;
  protected readonly tabs = tabsOf('商品统计', '订单');
  protected readonly tab = signal(this.tabs[0].value);
  /**
   * Cards are drawn as a seller sees them in a list, but read-only; whatever is tapped on one just
   * opens the order.
   */
  protected readonly viewer: OrderViewer = { side: 'seller', place: 'list', readOnly: true };

  protected readonly orders = loaded(
    () => this.supplierCode() || undefined,
    async (supplierCode) => {
      // `getUserAccess` may give nothing, hence the empty object. Without a company the answer is
      // an empty list that counts as a success, so the page shows its empty text and no failure.
      const { userId: sellUserId = '', companyId: sellCompanyId } = this.http.getUserAccess() ?? {};
      if (!sellCompanyId) return succeeded([]);
      const found = await allOrders((page) =>
        this.http.getData('order/spotorder/querysellorderbydetail', {
          ...{ sellCompanyId, sellUserId, supplierCode, ...page },
        }),
      );
      // The request names no state, so orders that aren't among the `counted` states are sorted
      // out here, before the number of orders and the sums are taken.
      return mapped(found, (orders) => orders.filter(({ orderState }) => counted.includes(orderState)));
    },
  );
  /**
   * Serves the title alone. Until it has come, or if the name is empty, the title reads "供应商统计".
   */
  protected readonly supplier = loaded(
    () => this.supplierCode() || undefined,
    (supplierCode) => this.http.getData('product/productsuppliermanagement/selectallsupplier', { supplierCode }),
  );
  /**
   * Searched by code because an order may hold rows of other suppliers too. It is undefined when
   * no row of this supplier has pieces left after refunds, so its users fall back to 0 or an empty
   * list.
   */
  protected readonly total = computed(() =>
    bySupplier(this.orders.value() ?? [], kept).find((one) => one.supplierCode === this.supplierCode()),
  );
  /** How many rows of the tab. */
  private readonly drawn = linkedSignal({
    // A change of either puts the count back to 20, so a tab just opened doesn't draw all that was
    // scrolled through in the other. Loading the orders anew leaves the count alone.
    source: () => [this.tab(), this.supplierCode()],
    computation: () => DRAWN_AT_ONCE,
  });
  protected readonly shownItems = computed(() => (this.total()?.items ?? []).slice(0, this.drawn()));
  protected readonly shownOrders = computed(() => (this.orders.value() ?? []).slice(0, this.drawn()));
  protected readonly state = computed(() => {
    const list = asList(this.orders, this.shownOrders());
    // The list has ended only when loading has and every row of the current tab is drawn. With 45
    // items, counts of 20 and 40 keep it open, and 60 ends it.
    const all = this.tab() === this.tabs[0].value ? this.total()?.items : this.orders.value();
    return { ...list, ended: list.ended && this.drawn() >= (all?.length ?? 0) };
  });

  /** All rows are here, for the sums, unless they couldn't be had. */
  protected next(): void {
    // After a failure the end of the list has to ask again, as there are no further rows to draw.
    if (this.orders.failure()) void this.orders.reload();
    else this.drawn.update((count) => count + DRAWN_AT_ONCE);
  }

  protected open({ orderId }: ShownOrder): void {
    void this.pages.open('/my-order/order-detail', { orderId, userType: 'seller', readOnly: true });
  }
}
