/*
 * Turns purchases chosen on an earlier page into one request for an invoice. The user's stored
 * titles fill the form as long as nothing has been typed, and the kind of invoice, company or
 * personal, decides which fields count. Sending checks the form, builds the application and posts
 * it through doOnce to one of two addresses, depending on whether everything or a list of ids is
 * to be invoiced. After an accepted answer the form becomes pristine, the save is announced, and
 * the user goes back to the invoice page if he is still here.
 */
import { Component, computed, effect, inject, input, type OnInit, signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle } from 'ionicons/icons';
import type { InvoiceApplication, InvoiceRecord, InvoiceTitle } from '../../../api/pay';
import type { ApiResult } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { MsgChangeService } from '../../core/msg-change.service';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import type { ChosenPurchases } from '../../core/picked';
import { reasonOf } from '../../core/reason-of';
import { type Comparison, newcomer } from '../../core/requests/once-only';
import { holdsInput } from '../../core/unsaved-input';
import { field, problemOf } from '../../shared/forms/field';
import { Forms } from '../../shared/forms/forms';
import { loaded } from '../../shared/loading/loaded';
import { Saved } from '../../shared/loading/saved';
import { onShownAgain } from '../../shared/loading/shown-again';
import { PageHeader } from '../../shared/page-header/page-header';
import { CashAccount } from '../cash-account';
import { TitlePicker } from './title-picker';

/** What an invoice of this kind leaves open. */
const unused = {
  registerAddress: '',
  registerPhone: '',
  accountBank: '',
  accountNumber: '',
  receiverName: '',
  receiverAddress: '',
};

/** Asks for an invoice for the purchases that were chosen before. */
@Component({
  selector: 'app-get-invoice',
  imports: [IonContent, IonIcon, PageHeader, Forms, TitlePicker],
  templateUrl: './get-invoice.page.html',
  styleUrl: './get-invoice.page.scss',
})
export default class GetInvoiceComponent implements OnInit {
  /** 1 for goods, 2 for everything else. */
  readonly type = input('');
  /** Chosen on the page before: no address can ask for an invoice. */
  readonly purchases = input(undefined, { transform: handedOver<ChosenPurchases> });

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly saved = inject(Saved);
  private readonly changes = inject(MsgChangeService);
  private readonly owner = inject(CashAccount).owner;

  protected readonly commonInvoiceMsg = new FormGroup({
    companyName: field('', '请填写单位名称'),
    identificationNumber: field('', '请填写纳税人识别号'),
    receiverPhone: field('', '请填写收票人手机'),
    receiverEmail: field('', '请填写收票人邮箱'),
  });
  /**
   * Starts as company, which matches the form: both company fields are enabled until
   * choiceSecondType disables them.
   */
  protected readonly invoiceSecondtype = signal<'company' | 'personal'>('company');
  protected readonly isCompany = computed(() => this.invoiceSecondtype() === 'company');

  /**
   * Asks for one page of ten, so an eleventh title is not offered.
   */
  private readonly titles = loaded(this.owner, ({ userId }) =>
    this.http.getData('pay/invoicetitle/myinvoicetitlelist', { userId, pageNumber: 1, pageSize: 10 }),
  );
  /**
   * Falls back to an empty list while there is no value, so the effect below can always take it
   * apart.
   */
  protected readonly titleList = computed(() => this.titles.value() ?? []);
  protected readonly isShowTitleBar = signal(false);
  protected readonly sending = new OneAtATime();

  constructor() {
    holdsInput(() => this.commonInvoiceMsg.dirty);
    addIcons({ checkmarkCircle });
    // Runs again whenever the titles change. Filling in by code doesn't make the form dirty, so a
    // reload may replace values that came from a title, but not typed ones.
    effect(() => {
      const [first, ...others] = this.titleList();
      // What the user has typed meanwhile counts for more.
      if (!first || this.commonInvoiceMsg.dirty) return;
      this.getTitle(first);
      this.isShowTitleBar.set(others.length > 0);
    });
    onShownAgain(() => this.titles.reload());
  }

  /**
   * Waits for ngOnInit because inputs are not yet bound in the constructor.
   */
  ngOnInit(): void {
    if (!this.purchases()) void this.pages.back('/asset/invoice');
  }

  /**
   * Angular's setValue throws when a control of the group is left out, so each of the four gets a
   * text even where the title has none. A title without a company name counts as a personal one.
   */
  protected getTitle({ companyName, identificationNumber, receiverPhone, receiverEmail }: InvoiceTitle): void {
    this.commonInvoiceMsg.setValue({
      companyName: companyName ?? '',
      identificationNumber: identificationNumber ?? '',
      receiverPhone: receiverPhone ?? '',
      receiverEmail: receiverEmail ?? '',
    });
    this.choiceSecondType(companyName ? 'company' : 'personal');
  }

  protected choiceSecondType(kind: 'company' | 'personal'): void {
    this.invoiceSecondtype.set(kind);
    const { companyName, identificationNumber } = this.commonInvoiceMsg.controls;
    // Angular leaves disabled controls out of validation, so a personal invoice passes without
    // name and number. Their values stay, and are there again when the user switches back to
    // company.
    for (const control of [companyName, identificationNumber])
      if (kind === 'company') control.enable();
      else control.disable();
  }

  protected sendMsg(): void {
    if (!this.purchases()) return;
    const problem = problemOf(this.commonInvoiceMsg);
    if (problem) return void this.dialogs.showToast(problem);
    // Taken before the request starts, so that the answer can tell whether the user is still on
    // this page.
    const isHere = this.pages.mark();
    void this.sending.run(async () => {
      // getRawValue below includes disabled controls. Without this, a company name typed before
      // switching to personal would go out with invoiceType 3.
      if (!this.isCompany()) this.commonInvoiceMsg.patchValue({ companyName: '', identificationNumber: '' });
      const application: InvoiceApplication = {
        ...unused,
        ...this.commonInvoiceMsg.getRawValue(),
        userId: this.owner()?.userId ?? '',
        companyId: this.http.getUserAccess()?.companyId,
        invoiceType: this.isCompany() ? 1 : 3,
        type: this.type(),
      };
      const reply = await this.dialogs.covered(() => this.send(application));
      // Without an answer there may be an invoice all the same: its list tells.
      this.changes.setChange('myVoice', 'new');
      // An earlier request that already went through counts as done: only a failure without
      // isEarlier stops here, and leaves the form as it was typed.
      if (!reply.success && !reply.isEarlier) return this.dialogs.showToast(reasonOf(reply, '网络异常，请稍后重试'));
      // Comes before leaving, since holdsInput looks at dirty.
      this.commonInvoiceMsg.markAsPristine();
      this.saved.add('invoice');
      if (isHere()) await this.pages.backTo('/asset/invoice');
      return this.dialogs.showToast(reply.success ? '开票成功' : reasonOf(reply));
    });
  }

  /**
   * The assertion on purchases holds because sendMsg returns early without them. Beside the
   * application, doOnce gets the means to compare: the purchases concerned, a look at the latest
   * records, and newcomer, which sets the list before against the list now by invoiceId.
   */
  private send(application: InvoiceApplication): Promise<ApiResult<unknown>> {
    const purchases = this.purchases()!;
    const comparison: Comparison<InvoiceApplication, InvoiceRecord[], InvoiceRecord> = {
      of: purchases,
      see: () => this.latest(),
      made: (_, now, before) => newcomer(now, before, ({ invoiceId }) => invoiceId),
    };
    const { isAll, idList: ioIdList = [] } = purchases;
    // With isAll no ids are sent. Otherwise the chosen ones go along as ioIdList, for example
    // ['a0', 'b0'].
    return isAll
      ? this.http.doOnce('pay/invoiceorder/updateinvoiceorderstatetoapply', application, comparison)
      : this.http.doOnce('pay/invoiceorder/writegoodsinvoice', { ...application, ioIdList }, comparison);
  }

  private latest(): Promise<ApiResult<InvoiceRecord[]>> {
    const latest = { userId: this.owner()?.userId ?? '', pageNumber: 1, pageSize: 8 };
    return this.http.getData('pay/invoicerecord/getmyinvoicerecordlist', latest);
  }
}
