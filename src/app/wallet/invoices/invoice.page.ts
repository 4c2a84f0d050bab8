/*
 * Shows two tiles with the sums that can still be invoiced, and below them a paged list of the
 * invoices asked for so far. A tile leads to the purchases of its kind unless its sum is known to
 * be zero; a row of the list leads to its details. Totals and list load separately, and the list
 * starts over after a save that concerns invoices.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { InvoiceRecord } from '../../../api/pay';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { MsgChangeService } from '../../core/msg-change.service';
import { Pages } from '../../core/pages';
import { ListEnd } from '../../shared/lists/list-end';
import { onSaved } from '../../shared/loading/saved';
import { PageHeader } from '../../shared/page-header/page-header';
import { reader } from '../../shared/text/labels';
import { OwnList } from '../own-list';
import { GOODS, invoiceableTotals, OTHERS, totalOf } from './purchases';

/** What the user can have invoiced, and the invoices that he has asked for. */
@Component({
  selector: 'app-invoice',
  imports: [IonContent, ListEnd, PageHeader],
  templateUrl: './invoice.page.html',
  styleUrl: './invoice.page.scss',
})
export default class InvoiceComponent {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly changes = inject(MsgChangeService);

  private readonly totals = invoiceableTotals();
  /**
   * The constant assertion keeps each page as a literal path, which toConsumeList hands on to
   * pages.open.
   */
  protected readonly tiles = computed(
    () =>
      [
        { page: '/asset/other-consume-record', caption: '内容', sum: totalOf(this.totals.value(), OTHERS) },
        { page: '/asset/product-consume-record', caption: '商品', sum: totalOf(this.totals.value(), GOODS) },
      ] as const,
  );
  protected readonly invoiceList = new OwnList<InvoiceRecord>(
    8,
    ({ userId }, pageNumber, pageSize) =>
      this.http.getData('pay/invoicerecord/getmyinvoicerecordlist', { userId, pageNumber, pageSize }),
    { failed: '网络异常！' },
  );
  protected readonly stateLabel = reader({ 1: '待开', 2: '已开' }, '');

  constructor() {
    this.invoiceList.begin();
    // GetInvoiceComponent sets 'myVoice' after each answer, even a failed one, because an invoice
    // may exist all the same. Without that mark the list stays as it is.
    onSaved(() => this.changes.getChange('myVoice') && this.invoiceList.begin());
  }

  protected toConsumeList({ page, sum }: ReturnType<typeof this.tiles>[number]): void {
    // An undefined sum is not known yet, so the page opens and can find out for itself. Number
    // also catches a zero that comes as text, such as '0.00'.
    if (sum !== undefined && Number(sum) === 0) void this.dialogs.showToast('没有可开的发票');
    else void this.pages.open(page);
  }

  protected toInvoiceDetailPage(invoiceId: string): void {
    void this.pages.open('/asset/invoice-detail', { invoiceId });
  }
}
