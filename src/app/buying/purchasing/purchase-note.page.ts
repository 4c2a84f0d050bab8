/*
 * Loads the orders of the user's company that await shipment, adds up what they still lack and
 * draws a card for each supplier with its items, pieces and sum. `orders` flows through
 * `bySupplier` into `notes`, and `state` joins the loading state with those notes for the end of
 * the list. The names come from a request of their own, so a card can stand there before its
 * supplier's name is known. Tapping the head of a card leads to the statistics of that supplier.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { OrderState } from '../../../api/order';
import { succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { asList } from '../../shared/lists/as-list';
import { ListEnd } from '../../shared/lists/list-end';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { PageHeader } from '../../shared/page-header/page-header';
import { fullMoney } from '../../shared/text/numbers';
import { PurchasedItems } from './purchased-items';
import { allOrders, bySupplier, missing } from './purchases';

/** What buyers have paid for and the user's company still has to get, a note for each supplier. */
@Component({
  selector: 'app-purchase-note',
  imports: [IonContent, IonIcon, ListEnd, PageHeader, PurchasedItems],
  template: `
    <app-page-header title="采购单" backTo="/tabs/my" />
    <ion-content>
      @for (note of notes(); track note.supplierCode) {
        <section class="card">
          <button [disabled]="!note.supplierCode" (click)="open(note.supplierCode)">
            <b class="ellipsis">{{ nameOf(note.supplierCode) }}</b>
            @if (note.supplierCode) {
              <ion-icon name="chevron-forward" />
            }
          </button>
          <app-purchased-items [items]="note.items" />
          <p>
            共{{ note.items.length }}款{{ note.pieces }}件&nbsp;&nbsp;合计：<b>￥{{ fullMoney(note.sum) }}</b>
          </p>
        </section>
      }
      <app-list-end [list]="state()" empty="暂无待采购的商品" end="" (next)="orders.reload()" />
    </ion-content>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      width: 100%;
      min-height: 0.8rem;
      margin-top: -0.12rem;
      font-size: 0.3rem;
    }
    ion-icon {
      flex: none;
      color: var(--hint);
    }
    app-purchased-items {
      border-top: 1px solid var(--line);
    }
    section > p {
      padding-top: 0.16rem;
      border-top: 1px solid var(--line);
      color: var(--ink-2);
      font-size: 0.26rem;
      text-align: right;
    }
    p b {
      color: var(--ink);
    }
  `,
})
export default class PurchaseNotePage {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  protected readonly fullMoney = fullMoney;

  /**
   * A falsy viewer becomes undefined, so a visitor has no value to ask with. Both requests below
   * hang on this one source.
   */
  private readonly viewer = () => this.http.viewer() || undefined;
  protected readonly orders = loaded(this.viewer, async (sellUserId) => {
    // Nobody buys anything from people without a company.
    const sellCompanyId = this.http.getUserAccess()?.companyId;
    if (!sellCompanyId) return succeeded([]);
    const orderState = String(OrderState.AWAITING_SHIPMENT);
    // Called once for each page until one holds fewer than 100 orders. A failed page is returned
    // in place of the orders gathered so far, so the sums don't rest on a part of them.
    return allOrders((page) =>
      this.http.getData('order/spotorder/querysellorder', { sellCompanyId, sellUserId, orderState, ...page }),
    );
  });
  /**
   * Only needed for names. A supplier that this single page of 1000 lacks is shown by its code.
   */
  private readonly suppliers = loaded(this.viewer, (userId) =>
    this.http.getData('product/productsuppliermanagement/selectproductsupplier', {
      ...{ userId, pageNum: 1, pageSize: 1000 },
    }),
  );
  /**
   * A row of 5 pieces with 1 refunded and 2 sent counts as 2. Rows that come to 0 are skipped, so
   * a supplier whose goods have all been sent gets no card.
   */
  protected readonly notes = computed(() => bySupplier(this.orders.value() ?? [], missing));
  protected readonly state = computed(() => {
    // The notes are handed over, not the orders: there may be orders although none of them lacks a
    // piece.
    const list = asList(this.orders, this.notes());
    // Nothing is asked for a visitor: he sells nothing.
    return this.http.viewer() ? list : { ...list, ended: true };
  });

  constructor() {
    addIcons({ chevronForward });
    // What was sent meanwhile needs nothing more.
    onShownAgain(() => this.orders.loading() || void this.orders.reload());
  }

  /**
   * Rows without a supplier are gathered under the code '', which has its own wording. An unknown
   * code, or one whose name is empty, reads like "供应商 S1"; as the template calls this, the name
   * replaces it once the suppliers have come.
   */
  protected nameOf(code: string): string {
    const known = this.suppliers.value()?.find(({ supplierCode }) => supplierCode === code);
    return known?.supplierName || (code ? `供应商 ${code}` : '未指定供应商');
  }

  /**
   * Not reached with an empty code, as the template disables the button then.
   */
  protected open(supplierCode: string): void {
    void this.pages.open('/my-tools/supplier-statistics', { supplierCode });
  }
}
