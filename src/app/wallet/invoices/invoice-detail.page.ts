/*
 * Loads one invoice by the id from the page's input and arranges it as label and value pairs for
 * the template. Lines without a value are dropped, and a personal invoice gets no company block at
 * all.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HttpUtil } from '../../core/http-util';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { firstPicture, isGoods, purchaseIcon } from './purchases';

/** All that an invoice says, and what it is for. */
@Component({
  selector: 'app-invoice-detail',
  imports: [IonContent, LoadState, PageHeader, ResizeImgFullDirective],
  templateUrl: './invoice-detail.page.html',
  styleUrl: './invoice-detail.page.scss',
})
export default class InvoiceDetailComponent {
  readonly invoiceId = input<string>();
  private readonly http = inject(HttpUtil);

  protected readonly invoice = loaded(this.invoiceId, (invoiceId) =>
    this.http.getData('pay/invoicerecord/getinvoicerecorddetail', { invoiceId }),
  );
  /**
   * Name and tax number stay together even if the number is missing; only the four lines after
   * them go through filled. Without a company name, or before the invoice is there, the list is
   * empty.
   */
  protected readonly company = computed(() => {
    const invoice = this.invoice.value();
    if (!invoice?.companyName) return [];
    const rest = filled([
      ['注册地址', invoice.registerAddress],
      ['注册电话', invoice.registerPhone],
      ['开户银行', invoice.accountBank],
      ['银行账户', invoice.accountNumber],
    ]);
    return [['单位名称', invoice.companyName], ['纳税人识别号', invoice.identificationNumber], ...rest];
  });
  /**
   * While nothing is loaded each value is undefined, so this gives an empty list and needs no
   * check of its own.
   */
  protected readonly receiver = computed(() => {
    const invoice = this.invoice.value();
    return filled([
      ['收票人姓名', invoice?.receiverName],
      ['收票人手机', invoice?.receiverPhone],
      ['收票人邮箱', invoice?.receiverEmail],
      ['收票人地址', invoice?.receiverAddress],
    ]);
  });
  protected readonly isGoods = isGoods;
  protected readonly picture = firstPicture;
  protected readonly icon = purchaseIcon;
}

/**
 * Keeps a line by the truth of its value: null, undefined and an empty text all go. Of [['a',
 * 'x'], ['b', '']] only the first remains.
 */
const filled = <Value>(lines: [label: string, value: Value][]) => lines.filter(([, value]) => value);
