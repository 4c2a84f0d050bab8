/*
 * Shows one list of orders with a fixed filter, page by page, through `CommunityOrders`. The
 * constructor begins the list, and the pause handed to it holds back the start.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { CommunityOrder } from '../../../api/community';
import { HttpUtil } from '../../core/http-util';
import { pause } from '../../core/pause';
import { PageHeader } from '../../shared/page-header/page-header';
import { OwnList } from '../own-list';
import { CommunityOrders } from './community-orders';

/** The page comes in first. */
const LIST_DELAY = 500;

/** The orders whose rebate hasn't reached the user yet. */
@Component({
  selector: 'app-unfinished-earning',
  imports: [CommunityOrders, IonContent, PageHeader],
  template: `
    <app-page-header title="未到账返利" backTo="/asset/myAsset" />
    <ion-content><app-community-orders [list]="orderList" /></ion-content>
  `,
})
export default class UnfinishedEarningPage {
  private readonly http = inject(HttpUtil);
  /**
   * Has no filter that the user could change, so `begin` is called without an argument; only the
   * page number differs between requests.
   */
  protected readonly orderList = new OwnList<CommunityOrder>(
    10,
    ({ userId }, pageNum, pageSize) =>
      this.http.getData('order/addition/queryrebatelist', {
        userId,
        platformType: 1,
        intoStatus: 1,
        pageNum,
        pageSize,
      }),
    { start: pause(LIST_DELAY) },
  );

  constructor() {
    // The shared list component only asks for further pages, so the page itself has to make this
    // start.
    this.orderList.begin();
  }
}
