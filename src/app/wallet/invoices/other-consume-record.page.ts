/*
 * Lists the purchases of kind OTHERS page by page and offers to invoice their whole sum at once;
 * single rows can't be chosen. The sum comes from the totals and not from the rows, so it doesn't
 * depend on how many pages are loaded. The button hands the sum on to the page that asks for the
 * invoice.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import type { InvoiceOrderRow } from '../../../api/pay';
import { mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { pause } from '../../core/pause';
import { ListEnd } from '../../shared/lists/list-end';
import { onSaved } from '../../shared/loading/saved';
import { PageHeader } from '../../shared/page-header/page-header';
import { OwnList } from '../own-list';
import { invoiceableTotals, OTHERS, purchaseIcon, totalOf } from './purchases';

/**
 * The refresher stays open at least this long, however quickly the platform answers.
 */
const REFRESH_DELAY = 500;

/** Services of the platform that can be invoiced, all of them together. */
@Component({
  selector: 'app-other-consume-record',
  imports: [IonContent, IonRefresher, IonRefresherContent, ListEnd, PageHeader],
  template: `
    <app-page-header title="消费记录" backTo="/tabs/my">
      <button slot="end" [disabled]="isNothing()" (click)="toGetInvoicePage()">
        ￥{{ totalNum() }}&nbsp;<span>申请开票</span>
      </button>
    </app-page-header>
    <ion-content>
      @if (!consumeList.empty) {
        <ion-refresher slot="fixed" (ionRefresh)="doRefresh($event)"><ion-refresher-content /></ion-refresher>
      }
      @for (row of consumeList.rows; track row.ioId) {
        <div class="row">
          <img [src]="icon(row.orderType)" alt="" />
          <b>{{ row.commodityName }}</b>
          <strong>{{ row.price }}</strong>
        </div>
      }
      <app-list-end [list]="consumeList" empty="没有相关记录！" (next)="consumeList.next()" />
    </ion-content>
  `,
  styles: `
    /* A long sum stands above the words. */
    app-page-header button {
      max-width: 2.9rem;
      line-height: 1.2;
      text-align: right;
    }
    app-page-header span {
      display: inline-block;
    }
    img {
      width: 0.64rem;
    }
  `,
})
export default class OtherConsumeRecordComponent {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);

  private readonly totals = invoiceableTotals();
  protected readonly totalNum = computed(() => totalOf(this.totals.value(), OTHERS));
  /**
   * True only for a known zero. While the sum is undefined the button stays enabled; '0.00'
   * disables it, '12.50' doesn't.
   */
  protected readonly isNothing = computed(() => this.totalNum() !== undefined && !Number(this.totalNum()));
  /**
   * The platform answers in groups, and here only the first one is read. A missing group or list
   * becomes an empty page instead of an error.
   */
  protected readonly consumeList = new OwnList<InvoiceOrderRow>(
    12,
    async ({ userId }, pageNumber, pageSize) =>
      mapped(
        await this.http.getData('pay/invoiceorder/getinvoiceorderbytype', {
          userId,
          type: OTHERS,
          pageNumber,
          pageSize,
        }),
        ({ resultList }) => resultList?.[0]?.invoiceOrderList ?? [],
      ),
    { failed: '网络异常！' },
  );
  protected readonly icon = purchaseIcon;

  constructor() {
    this.consumeList.begin();
    // The list begins anew after a save, since purchases that have just been invoiced may no
    // longer belong in it.
    onSaved(() => this.consumeList.begin());
  }

  /**
   * The restart isn't awaited: the refresher closes right after the list has been told to load, so
   * a slow answer can't hold it open.
   */
  protected async doRefresh({ target }: Event): Promise<void> {
    await pause(REFRESH_DELAY);
    void this.consumeList.restart();
    await (target as HTMLIonRefresherElement).complete();
  }

  /**
   * Sends isAll and no idList, which makes GetInvoiceComponent use the request without ids. The
   * sum is an empty text while it isn't known.
   */
  protected toGetInvoicePage(): void {
    void this.pages.open('/asset/get-invoice', {
      type: OTHERS,
      purchases: { isAll: true, totalNum: this.totalNum() ?? '' },
    });
  }
}
