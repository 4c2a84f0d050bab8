/*
 * Lists goods in groups by seller and lets the user tick rows, groups or all that is loaded.
 * Selection keeps the ticks and their sum; this page supplies the rows and the total that the sum
 * is measured against. On leaving for the invoice, the choice goes along either as everything or
 * as a list of ids.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { InvoiceOrderGroup } from '../../../api/pay';
import { mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { ListEnd } from '../../shared/lists/list-end';
import { onSaved } from '../../shared/loading/saved';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { OwnList } from '../own-list';
import { Tick } from '../../shared/forms/tick';
import { firstPicture, GOODS, invoiceableTotals, totalOf } from './purchases';
import { rowsOf, Selection } from './selection';

/** Goods that can be invoiced, by their sellers. The user chooses what goes on one invoice. */
@Component({
  selector: 'app-product-consume-record',
  imports: [IonContent, ListEnd, PageHeader, ResizeImgFullDirective, Tick],
  templateUrl: './product-consume-record.page.html',
  styleUrl: './product-consume-record.page.scss',
})
export default class ProductConsumeRecordComponent {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);

  private readonly totals = invoiceableTotals();
  protected readonly totalNum = computed(() => totalOf(this.totals.value(), GOODS));
  protected readonly isNothing = computed(() => this.totalNum() !== undefined && !Number(this.totalNum()));
  protected readonly consumeList = new OwnList<InvoiceOrderGroup>(
    10,
    async ({ userId }, pageNumber, pageSize) =>
      mapped(
        await this.http.getData('pay/invoiceorder/getinvoiceorderbytype', {
          userId,
          type: GOODS,
          pageNumber,
          pageSize,
        }),
        ({ resultList }) => resultList ?? [],
      ),
    { failed: '网络异常！' },
  );
  /**
   * Gets a function and not the rows themselves, so that each recount sees the pages loaded since.
   */
  protected readonly selection = new Selection(() => this.consumeList.rows);
  protected readonly rowsOf = rowsOf;
  protected readonly picture = firstPicture;

  constructor() {
    this.consumeList.begin();
    onSaved(async () => {
      // The rows must be there before renew, which rebuilds ids and sum from what is listed. In
      // the other order, goods already invoiced would stay in the choice.
      await this.consumeList.askAgain();
      this.selection.renew(this.totalNum());
    });
  }

  protected toGetInvoicePage(): void {
    const { selection } = this;
    const { totalPrice } = selection;
    // Covers both forms of nothing: 0 before the first tick and '0.00' after the last one is taken
    // away.
    if (!Number(totalPrice)) return void this.dialogs.showToast('请先选择要开票的订单');
    // Measured once more because getAll doesn't set isAll, and the total may have changed since
    // the last tick. With 10.00 chosen of 30 it is false, and the ids are sent.
    selection.getIsAll(this.totalNum());
    const purchases = selection.isAll
      ? { isAll: true, totalNum: this.totalNum()! }
      : { isAll: false, totalNum: totalPrice, idList: selection.idList };
    void this.pages.open('/asset/get-invoice', { type: GOODS, purchases });
  }
}
