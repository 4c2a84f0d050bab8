/*
 * Lists the orders that were placed with the user's company, on top of the paging and order
 * handling inherited from `OrderList`. The search bar hands over a query, which is kept in a
 * signal and followed by a reload; `fetch` then turns it, the user's company and the page asked
 * for into a request. Taps on the cards come back through `act`, where the supplier sheet is
 * served here and the rest goes to the base class.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { CompanyType, RightCode } from '../../../api/user';
import type { Paged } from '../../../api/call';
import type { OrderFilter, SellerOrderField, SentOrder } from '../../../api/order';
import { type ApiResult, failed } from '../../core/api-result';
import { MyService } from '../../shared/offered/my.service';
import { isOf, isOperator } from '../../core/session/user-access';
import { PageHeader } from '../../shared/page-header/page-header';
import { Tabs } from '../../shared/widgets/tabs';
import { BuyerPanel } from './buyer-panel';
import { OrderActions } from './order-actions';
import type { OrderViewer } from './order-buttons';
import type { ChosenAction } from './order-card';
import { OrderCards, type PlacedOrder } from './order-cards';
import { OrderList } from './order-list';
import { SellerSearch, type SellerSearchQuery } from './seller-search';
import { SignInFirst } from '../../shared/widgets/sign-in-first';
import { SupplierSheet } from './supplier-sheet';

/** These are looked for in the rows of the orders. */
const ofRows: SellerOrderField[] = ['itemName', 'productCode', 'supplierCode'];

/** What others have ordered from the user's company. */
@Component({
  selector: 'app-seller-order-list',
  providers: [OrderActions],
  imports: [
    BuyerPanel,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    OrderCards,
    PageHeader,
    SellerSearch,
    SignInFirst,
    SupplierSheet,
    Tabs,
  ],
  template: `
    <app-page-header title="销售订单" backTo="/tabs/my" [ownBack]="popsToRoot" (back)="goBack()">
      <app-tabs wide [tabs]="tabs" [chosen]="tab()" (choose)="switchState($event)" />
      <app-seller-search (search)="searchOrders($event)" />
    </app-page-header>
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="refreshOrderList($event)"><ion-refresher-content /></ion-refresher>
      <app-sign-in-first />
      @if (http.viewer()) {
        <app-order-cards
          [orders]="orders"
          [viewer]="viewer"
          (opened)="openOrder($event)"
          (partnerChosen)="buyer.open($event)"
          (act)="act($event)"
        />
      }
    </ion-content>
    <app-buyer-panel #buyer />
    <app-supplier-sheet />
  `,
})
export default class SellerOrderListPage extends OrderList {
  private readonly my = inject(MyService);
  private readonly suppliers = viewChild.required(SupplierSheet);
  /**
   * With an empty keyword the field doesn't matter, so the list starts unfiltered.
   */
  private readonly query = signal<SellerSearchQuery>({ field: 'orderId', keyword: '' });
  /**
   * Visitors are judged as null instead of by whatever `getUserAccess` gives. Suppliers are shown
   * where both hold: the company is a studio and the user has the right to see them.
   */
  private readonly sellerView = computed<OrderViewer>(() => {
    const user = this.http.viewer() ? this.http.getUserAccess() : null;
    return {
      side: 'seller',
      place: 'list',
      isOperator: isOperator(user),
      seesSuppliers: isOf(user, CompanyType.STUDIO) && this.my.judgeFuncRolesById(RightCode.SUPPLIERS),
    };
  });
  protected readonly path = '/my-order/seller-order-list';

  protected get viewer(): OrderViewer {
    return this.sellerView();
  }

  /**
   * Picks one of two calls by the searched field. The ids fall back to empty strings, so a user
   * without a company is recognised by the falsy `sellCompanyId` and gets a failed result without
   * a request being sent.
   */
  protected fetch(page: Paged & OrderFilter): Promise<ApiResult<SentOrder[]>> {
    const { userId: sellUserId = '', companyId: sellCompanyId = '' } = this.http.getUserAccess() ?? {};
    const { field, keyword } = this.query();
    // An empty keyword spreads to nothing, so no field is sent. Otherwise the field's name becomes
    // the key: field `orderId` with keyword `123` adds `orderId: '123'`, and standing last it wins
    // over a key of that name in `page`.
    const request = { sellCompanyId, sellUserId, ...page, ...(keyword && { [field]: keyword }) };
    // Whoever belongs to no company sells nothing.
    if (!sellCompanyId) return Promise.resolve(failed({ errorMessage: '您还没有加入公司' }));
    return ofRows.includes(field)
      ? this.http.getData('order/spotorder/querysellorderbydetail', request)
      : this.http.getData('order/spotorder/querysellorder', request);
  }

  /** Others than this client's own pages ask so for the My tab to be next. */
  protected get popsToRoot(): boolean {
    // Storage holds strings, hence the comparison with text. It is no signal, so it is read anew
    // each time the template is checked.
    return sessionStorage.getItem('popToRoot') === '4';
  }

  /**
   * The mark would outlive this page in the session's storage, so it is removed before leaving;
   * otherwise the next visit would go back this way too.
   */
  protected goBack(): void {
    sessionStorage.removeItem('popToRoot');
    void this.pages.beginWith('/tabs/my');
  }

  /**
   * The query is set first because `fetch` reads it when it builds the request.
   */
  protected searchOrders(query: SellerSearchQuery): void {
    this.query.set(query);
    void this.reload();
  }

  /**
   * A row without a supplier's code still opens the sheet's request, with an empty code.
   */
  protected override async act(chosen: ChosenAction & PlacedOrder): Promise<void> {
    if (chosen.action === 'supplier') await this.suppliers().open(chosen.row?.supplierCode ?? '');
    else await super.act(chosen);
  }
}
