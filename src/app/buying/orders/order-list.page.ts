/*
 * Lists the orders of the signed-in user as a buyer, with tabs for their states and a pull to
 * refresh. Tabs, paging, opening an order and most actions come from the base class `OrderList`;
 * this page supplies the viewer, the path and the request for a page of orders. Confirming receipt
 * is the one action it handles itself, through the batch dialog at the end of its template.
 */
import { Component, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import type { Paged } from '../../../api/call';
import type { OrderFilter, SentOrder } from '../../../api/order';
import type { ApiResult } from '../../core/api-result';
import { PageHeader } from '../../shared/page-header/page-header';
import { Tabs } from '../../shared/widgets/tabs';
import { BatchReceipt } from './batch-receipt';
import { OrderActions } from './order-actions';
import type { OrderViewer } from './order-buttons';
import type { ChosenAction } from './order-card';
import { OrderCards, type PlacedOrder } from './order-cards';
import { OrderList } from './order-list';
import { SignInFirst } from '../../shared/widgets/sign-in-first';

/** What the signed-in user has ordered. */
@Component({
  selector: 'app-order-list',
  providers: [OrderActions],
  imports: [BatchReceipt, IonContent, IonRefresher, IonRefresherContent, OrderCards, PageHeader, SignInFirst, Tabs],
  template: `
    <app-page-header title="我的订单">
      <app-tabs wide [tabs]="tabs" [chosen]="tab()" (choose)="switchState($event)" />
    </app-page-header>
    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="refreshOrderList($event)"><ion-refresher-content /></ion-refresher>
      <app-sign-in-first />
      @if (http.viewer()) {
        <app-order-cards [orders]="orders" [viewer]="viewer" (opened)="openOrder($event)" (act)="act($event)" />
      }
    </ion-content>
    <app-batch-receipt />
  `,
})
export default class OrderList4BuyerPage extends OrderList {
  /**
   * Gives each card the buyer's buttons for a list. The cards' `partnerChosen` needs no handler,
   * as buyers have no button that emits it.
   */
  protected readonly viewer: OrderViewer = { side: 'buyer', place: 'list' };
  protected readonly path = '/my-order/order-list';
  /**
   * Stands outside the condition on the viewer in the template, so it is there once the view
   * exists, signed in or not.
   */
  private readonly receipt = viewChild.required(BatchReceipt);

  protected fetch(page: Paged & OrderFilter): Promise<ApiResult<SentOrder[]>> {
    const { userId = '', companyId = '' } = this.http.getUserAccess() ?? {};
    // `page` is spread last, so a filter field named like one of the ids would replace it. Without
    // user access both ids are sent as empty text.
    return this.http.getData('order/spotorder/querymyorderlist', { companyId, userId, ...page });
  }

  /** Goods that have arrived are confirmed together. */
  protected override async act(chosen: ChosenAction & PlacedOrder): Promise<void> {
    // Opens with the chosen order and does not reach the base class, which gets every other
    // action.
    if (chosen.action === 'confirmReceipt') this.receipt().open(chosen.order);
    else await super.act(chosen);
  }
}
