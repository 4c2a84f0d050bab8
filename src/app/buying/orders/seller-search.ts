/*
 * Takes a search type and a keyword and emits them as a field with its value once submitted. For
 * most types the typed text is that value. For suppliers the text merely finds candidates: typing
 * asks the server after a pause, choosing one fills in the name and keeps the code, and submitting
 * sends the code. Typing again drops the code, so name and code can't drift apart.
 */
import { Component, DestroyRef, inject, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown } from 'ionicons/icons';
import type { SellerOrderField } from '../../../api/order';
import type { Supplier } from '../../../api/product';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { dialled } from '../../shared/input/filter-text';
import { mobileNumber } from '../../shared/text/words';

export interface SellerSearchQuery {
  field: SellerOrderField;
  keyword: string;
}

/**
 * The keys are both the labels offered in the dialog and the values of `searchType`, so a label
 * changed here has to be changed in that signal's initial value as well.
 */
const searchTypes: Record<string, SellerOrderField> = {
  订单号: 'orderId',
  用户ID: 'userId',
  用户手机号码: 'buyerPhone',
  收货人手机号: 'contactPhone',
  收货人姓名: 'addressee',
  商品标题: 'itemName',
  款号: 'productCode',
  供应商: 'supplierCode',
};

/** From the last key to the search. */
const SEARCH_AFTER = 500;
/**
 * An empty name loads the longer list to choose from, a typed one the shorter.
 */
const FIRST_SUPPLIERS = 200;
const FOUND_SUPPLIERS = 20;
/** Long enough for a tap on a supplier to arrive. */
const CLOSES_AFTER = 100;

type Choice = Pick<Supplier, 'supplierCode' | 'supplierName'>;

/** Looks for orders by one of their fields. A supplier is chosen by his name and looked for by his code. */
@Component({
  selector: 'app-seller-search',
  imports: [IonIcon],
  templateUrl: './seller-search.html',
  styleUrl: './seller-search.scss',
})
export class SellerSearch {
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly search = output<SellerSearchQuery>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  protected readonly searchType = signal('订单号');
  protected readonly keyword = signal('');
  protected readonly supplierList = signal<Choice[]>([]);
  protected readonly isShowSupplierList = signal(false);
  /**
   * Belongs to the name in `keyword`; empty as long as no supplier has been chosen for that text.
   */
  private supplierCode = '';
  /**
   * The name asked for last, by which late replies are told apart.
   */
  private latest = '';
  private searching?: ReturnType<typeof setTimeout>;

  constructor() {
    addIcons({ chevronDown });
    // A search still waiting when the component goes would otherwise be sent for nobody.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.searching));
  }

  protected get isBySupplier(): boolean {
    return searchTypes[this.searchType()] === 'supplierCode';
  }

  protected async chooseType(): Promise<void> {
    const type = await this.dialogs.choose('搜索类型', Object.keys(searchTypes));
    if (!type || type === this.searchType()) return;
    // Has to be read before the type changes, since the getter follows `searchType`.
    const wasBySupplier = this.isBySupplier;
    this.searchType.set(type);
    // Between two ordinary types the keyword stays, so the same text can be tried on another
    // field. To or from suppliers it is emptied, because there it stands for a code.
    if (!wasBySupplier && !this.isBySupplier) return;
    this.keyword.set('');
    this.supplierCode = '';
    if (this.isBySupplier) await this.findSuppliers('');
  }

  /**
   * Each key restarts the wait: with keys at 0 and 300 ms, one request goes out at 800 ms.
   */
  protected type(text: string): void {
    this.keyword.set(text);
    this.supplierCode = '';
    clearTimeout(this.searching);
    if (this.isBySupplier) this.searching = setTimeout(() => void this.findSuppliers(text), SEARCH_AFTER);
  }

  protected choose({ supplierCode, supplierName = '' }: Choice): void {
    this.keyword.set(supplierName);
    this.supplierCode = supplierCode;
    this.isShowSupplierList.set(false);
  }

  protected closeList(): void {
    setTimeout(() => this.isShowSupplierList.set(false), CLOSES_AFTER);
  }

  protected async submit(): Promise<void> {
    const keyword = this.keyword().trim();
    // A typed name alone can't be searched for, so it is refused until a supplier is chosen. An
    // empty keyword passes and emits an empty value, which lifts the filter.
    if (this.isBySupplier && keyword && !this.supplierCode) return this.dialogs.showToast('未查询到相关供应商');
    const field = searchTypes[this.searchType()];
    const phone = dialled(keyword);
    // Sellers also look for the last digits.
    const isPhone = /phone$/i.test(field) && mobileNumber.test(phone);
    this.search.emit({
      field,
      keyword: this.isBySupplier ? this.supplierCode : isPhone ? phone : keyword,
    });
  }

  private async findSuppliers(supplierName: string): Promise<void> {
    this.latest = supplierName;
    const { success, data } = await this.http.getData('product/productsuppliermanagement/selectproductsupplier', {
      userId: this.http.viewer(),
      pageNum: 1,
      pageSize: supplierName ? FOUND_SUPPLIERS : FIRST_SUPPLIERS,
      ...(supplierName && { supplierName }),
    });
    // If the reply for an earlier name comes after a newer request was made, it is dropped, so the
    // list fits the latest text. A failed reply empties the list.
    if (supplierName === this.latest) this.supplierList.set(success ? data : []);
  }
}
