/*
 * Shows the user's suppliers, with a search, and lets him add, open or delete one; opened by a
 * form, it hands the chosen one back instead. The list asks the server through the function given
 * to it and starts without a search term as the page is built. A deletion goes through the
 * supplier book first, and after its success the row and the supplier remembered elsewhere are
 * brought into line. Closing the page with an item is what answers the form.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { addOutline, searchOutline } from 'ionicons/icons';
import type { ProductSupplier } from '../../../api/suppliers';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { reasonOf } from '../../core/reason-of';
import { BackToTop } from '../../shared/lists/back-to-top';
import { ListEnd } from '../../shared/lists/list-end';
import { PageHeader } from '../../shared/page-header/page-header';
import { SearchLayer } from '../../shared/search-bar/search-layer';
import { Chooser } from '../chooser';
import { CompanyList } from '../company-list';
import { onSaved, Saved } from '../../shared/loading/saved';
import { SupplierBook } from './supplier-book';
import { type ChosenSupplier, forgetSupplier, replaceSupplier } from './latest-supplier';

/** The user's suppliers: to look after them, or to choose the one of a product. */
@Component({
  selector: 'app-supplier-list',
  imports: [BackToTop, IonContent, IonIcon, ListEnd, PageHeader, SearchLayer],
  templateUrl: './supplier-list.page.html',
  styleUrl: './supplier-list.page.scss',
})
export default class SupplierListPage extends Chooser<{ item: ChosenSupplier }> {
  /** A form has opened the list to have one of them chosen. */
  readonly isChoice = input(false);
  /** The one who is chosen already. */
  readonly activeSupplierCode = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly saved = inject(Saved);
  private readonly book = inject(SupplierBook);
  /**
   * One guard for the whole page, not one for each row: the question, the request and the tidying
   * up all run inside it.
   */
  private readonly deleting = new OneAtATime();

  /**
   * Without a search the term is undefined, and spreading `false` adds nothing, so the request has
   * no such key. An empty text is still sent.
   */
  protected readonly list = new CompanyList<ProductSupplier, string | undefined>(9, (pageNum, pageSize, searchTerm) =>
    this.http.getData('product/productsuppliermanagement/selectproductsupplier', {
      ...{ userId: this.http.viewer(), pageNum, pageSize },
      ...(searchTerm !== undefined && { searchTerm }),
    }),
  );
  /** With the chosen one on top. */
  protected readonly suppliers = computed(() => {
    // Two filters keep the order within both parts: rows A, B, C with B chosen become B, A, C.
    // They make a new array, so the list's own rows stay in their order. If no row has the chosen
    // code, the order is unchanged.
    const { rows } = this.list;
    return this.isChoice()
      ? [...rows.filter((row) => this.isActive(row)), ...rows.filter((row) => !this.isActive(row))]
      : rows;
  });
  protected searchTerm?: string;

  constructor() {
    super();
    addIcons({ addOutline, searchOutline });
    void this.list.restart(undefined);
    // The list is asked for again only if there was a saved supplier to take.
    onSaved(() => this.saved.take('supplier') && this.list.askAgain());
  }

  protected isActive({ supplierCode }: ProductSupplier): boolean {
    return supplierCode === this.activeSupplierCode();
  }

  /**
   * The old rows are cleared before the new search starts, so that they don't stand under a term
   * they weren't found by.
   */
  protected searchItem(searchTerm: string): void {
    this.searchTerm = searchTerm;
    this.list.clear();
    void this.list.restart(searchTerm);
  }

  protected choose(item: ChosenSupplier): void {
    void this.close({ item });
  }

  /**
   * Answers with an empty item, which differs from closing without an answer: the form is told
   * that no supplier is chosen now. The remembered one is forgotten before that.
   */
  protected cancelChoice(): void {
    forgetSupplier();
    void this.close({ item: {} });
  }

  /**
   * Opens the same page for both uses; without a supplier the item is undefined.
   */
  protected addSupplier(supplier?: ProductSupplier): void {
    void this.pages.open('/productManage/supplierAddPage', { item: supplier });
  }

  /**
   * Asks, deletes, reports, and then tidies up. A refusal by the user ends it before any request;
   * a failed deletion shows its reason and leaves the row and the remembered supplier as they
   * were.
   */
  protected async showModle(supplier: ProductSupplier): Promise<void> {
    await this.deleting.run(async () => {
      if (!(await this.dialogs.confirm({ header: '提示', message: '确定要删除吗?', short: true }))) return;
      const reply = await this.book.delete(supplier);
      await this.dialogs.showToast(reply.success ? '删除成功' : reasonOf(reply, '删除失败'));
      if (!reply.success) return;
      const { supplierCode } = supplier;
      this.list.remove((row) => row.supplierCode === supplierCode);
      // Hands over an empty supplier for the deleted code, so that the code isn't offered further
      // as a choice.
      replaceSupplier(supplierCode, {});
    });
  }
}
