/*
 * Adds a supplier or changes one handed over by another page. On start the form is built, rows are
 * tied to its controls, and the known values are filled in. Saving checks the form, sends it
 * through the supplier book, and on success updates the remembered supplier and returns to the
 * list. Whether a supplier was handed over decides the title, the request and the messages.
 */
import { Component, inject, input, type OnInit, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { ProductSupplier } from '../../../api/suppliers';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { isOperator } from '../../core/session/user-access';
import { holdsInput } from '../../core/unsaved-input';
import { problemOf } from '../../shared/forms/field';
import { severalOf } from '../../shared/forms/form-part';
import { FormRows } from '../../shared/forms/rows/form-rows';
import { picked, type Row, typed } from '../../shared/forms/rows/row';
import { PageHeader } from '../../shared/page-header/page-header';
import { NamesSheet } from '../names-sheet';
import { Saved } from '../../shared/loading/saved';
import { address, codeOf, pictures } from '../ways';
import { replaceSupplier } from './latest-supplier';
import { SupplierBook } from './supplier-book';
import { MARKETS, SupplierLevel, SupplierType } from './supplier-codes';
import { type SupplierForm, supplierForm } from './supplier-form';

/**
 * Holds for the introduction and the carousel pictures separately, so a supplier can have five of
 * each.
 */
const MOST_PICTURES = 5;

/** Notes a new supplier, or changes what is noted of one. */
@Component({
  selector: 'app-supplier-add',
  imports: [FormRows, IonContent, NamesSheet, PageHeader],
  template: `
    <app-page-header [title]="mode" backTo="/productManage/supplierListPage" />
    <ion-content><app-form-rows class="form" [rows]="rows" (chosen)="$event.fill()" /></ion-content>
    <div class="dock">
      <button type="button" class="button full" [disabled]="saving.busy()" (click)="save()">{{ mode }}</button>
    </div>
    <app-names-sheet />
  `,
})
export default class SupplierAddPage implements OnInit {
  /** The supplier to change; nothing for a new one. */
  readonly item = input(undefined, { transform: handedOver<ProductSupplier> });

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly saved = inject(Saved);
  private readonly book = inject(SupplierBook);
  private readonly sheet = viewChild.required(NamesSheet);
  protected readonly saving = new OneAtATime();

  /**
   * Read once at the start and kept as it was: saving needs the old code and name beside what the
   * form says now.
   */
  private known?: ProductSupplier;
  private form!: SupplierForm;
  protected rows: Row<void>[] = [];

  constructor() {
    // The form doesn't exist yet when this runs. The function reads it only when asked, which must
    // not happen before the page is initialised.
    holdsInput(() => this.form.dirty);
  }

  /**
   * Inputs are not set in the constructor, so everything that depends on the supplier waits until
   * here.
   */
  ngOnInit(): void {
    this.known = this.item();
    this.form = supplierForm();
    this.rows = this.rowsOf(this.form);
    // Resetting fills in the values and leaves the controls pristine, so from here on dirty means
    // that the user changed something. The market row relies on this too.
    this.form.reset(supplierForm(this.known).getRawValue());
  }

  protected get mode(): string {
    return this.known ? '修改供应商' : '添加供应商';
  }

  protected save(): void {
    // A form with a problem ends here with a message, before any request is made.
    const problem = problemOf(this.form);
    if (problem) return void this.dialogs.showToast(problem);
    void this.saving.run(async () => {
      // Taken before the request, so that a late reply doesn't send a user back who has meanwhile
      // left this page.
      const isHere = this.pages.mark();
      const reply = await this.dialogs.covered(() => this.book.save(this.form, this.known));
      // After a failure the form stays dirty and open, and can be saved again. The same form
      // object is passed then, by which the book remembers the names already tried.
      if (!reply.success) return this.dialogs.showToast(reasonOf(reply, '网络异常'));
      // Must come before going back, or the saved entries would still count as unsaved input.
      this.form.markAsPristine();
      this.saved.add('supplier');
      // Compares by the old code, as the remembered supplier was stored under it. If A1 was
      // remembered and the form now says B2, B2 takes its place; if another supplier was
      // remembered, nothing changes.
      if (this.known) replaceSupplier(this.known.supplierCode, this.form.getRawValue());
      void this.dialogs.showToast(this.known ? '修改成功' : '添加供应商成功');
      if (isHere()) await this.pages.back('/productManage/supplierListPage');
    });
  }

  /**
   * Ties each row to a control of the form, so what is typed or picked lands there directly and
   * saving needs only the form.
   */
  private rowsOf({ controls }: SupplierForm): Row<void>[] {
    const user = this.http.getUserAccess();
    const { companyId, companyType } = user ?? {};
    // The company type is passed as text, and as an empty one when there is no user or no type,
    // rather than as the word "undefined".
    const owner = { companyId, companyType: String(companyType ?? '') };
    // Two rows share the same upload page. The topic differs for each, and the title tells the
    // user which pictures are meant.
    const several = (topic: string, pageTitle: string) =>
      pictures((imagesDataIn) => {
        const query = { ...owner, imagesDataIn, maxImagesCount: MOST_PICTURES, pageTitle, pageDesc: '' };
        return this.pages.ask('/company-info/upload-multiple-page', query, topic);
      });
    const logo = pictures((logoPathData) =>
      this.pages.ask('/company-demand-publish/upload-logo', { ...owner, logoPathData }, 'LogoMadalPagepCallback'),
    );
    // The rows appear in this order. The logo row is there for operators only; for others its
    // control stays in the form without a row.
    return [
      typed('供应商编码', controls.supplierCode, 30),
      typed('供应商简称', controls.supplierName, 30),
      picked(
        '供应商类别',
        controls.supplierType,
        codeOf(this.dialogs, '供应商类别', () => SupplierType),
      ),
      picked(
        '供应商等级',
        controls.supplierLevel,
        codeOf(this.dialogs, '供应商等级', () => SupplierLevel),
      ),
      picked('市场', controls.affiliationBazaar, {
        hint: '请选择',
        // Several markets are held as one text with commas, so "A,B" is shown as "A B".
        words: (markets) => markets.replaceAll(',', ' '),
        // Only what is stored is marked anew; later the sheet knows better.
        fill: (markets) => this.sheet().choose(MARKETS, controls.affiliationBazaar.dirty ? [] : severalOf(markets)),
      }),
      typed('供应商联系方式(选填)', controls.contactPhone, 30),
      picked('地址(选填)', controls.place, address(this.pages)),
      typed('开户行', controls.paymentBank, 30, { hint: '请填写开户行' }),
      typed('银行账号', controls.paymentAccount, 30, { hint: '请填写银行账号' }),
      typed('户名', controls.bankAccountName, 50, { hint: '请填写户名' }),
      ...(isOperator(user) ? [picked('供应商logo图（选填）', controls.supplierLogo, logo)] : []),
      picked('供应商介绍图（选填）', controls.introductionPic, several('uploadactivityImg', '供应商介绍图')),
      picked('轮播图（选填）', controls.carouselPic, several('uploadbanner', '上传轮播图')),
    ];
  }
}
