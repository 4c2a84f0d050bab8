/*
 * Lists the company's products or, on the other tab, its offers, both brought into the one row
 * shape `OwnGoods`. The choices live in signals, and `beginSearch` reads them anew for each page
 * it fetches. Whatever changes a choice must therefore start the list again, or later pages would
 * answer another question than the first ones. Most handlers do so through `reload`, pulling to
 * refresh does it directly.
 */
import { Component, computed, inject, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { addIcons } from 'ionicons';
import { chevronDown, searchOutline } from 'ionicons/icons';
import type { Code, Paged } from '../../../api/call';
import type { OwnListQuery } from '../../../api/selling';
import { type ApiResult, mapped } from '../../core/api-result';
import { ItemStateOptions, type Option, PriceModeOptions, TimeRange } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { BackToTop } from '../../shared/lists/back-to-top';
import { ListEnd } from '../../shared/lists/list-end';
import { PagedList } from '../../shared/lists/paged-list';
import { SortArrows } from '../../shared/lists/sort-arrows';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { FoundTerm } from '../../shared/search-bar/found-term';
import { ViewNumberConversionPipe } from '../../shared/text/pipes';
import { StateWord } from '../../shared/widgets/state-word';
import { Tabs } from '../../shared/widgets/tabs';
import { onSaved, Saved } from '../../shared/loading/saved';
import { chooseCode } from '../ways';
import { asOffer, asProduct, type OwnGoods } from './own-goods';

const productStates: Option[] = [
  { text: '所有', value: '' },
  { text: '已上架', value: 2 },
  { text: '待上架', value: 1 },
  { text: '已下架', value: 3 },
];

/**
 * Compares as texts, because codes come as numbers or as texts: "2" finds the option with 2, while
 * an empty code doesn't match 0. A code without an option gives an empty text.
 */
const textOf = (options: Option[], code: Code): string =>
  options.find(({ value }) => String(value) === String(code))?.text ?? '';

/** The products of the user's company, and the offers in which they are sold. */
@Component({
  selector: 'app-product-search',
  imports: [
    BackToTop,
    FoundTerm,
    IonContent,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    ListEnd,
    PageHeader,
    ResizeImgFullDirective,
    SortArrows,
    StateWord,
    Tabs,
    ViewNumberConversionPipe,
  ],
  templateUrl: './product-search.page.html',
  styleUrl: './product-search.page.scss',
})
export default class ProductSearchPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly saved = inject(Saved);

  protected readonly tabs = [
    { text: '产品', value: 'product' },
    { text: '价格', value: 'price' },
  ] as const;
  protected readonly bigType = signal<'product' | 'price'>('product');
  protected readonly productChoicedStatus = signal<Code>('');
  protected readonly itemState = signal<Code>('');
  protected readonly priceMode = signal<Code>('');
  protected readonly timeNum = signal<Code>(90);
  protected readonly searchOrder = signal<OwnListQuery['salesOrder']>('');
  protected readonly searchText = signal<string | undefined>('');

  /**
   * Hands out the signal itself, not its value, so that `chooseState` can write to whichever
   * belongs to the open tab. Each tab thus keeps its own state when the user switches to and fro.
   */
  protected readonly states = computed(() =>
    this.bigType() === 'product'
      ? { options: productStates, chosen: this.productChoicedStatus }
      : { options: ItemStateOptions, chosen: this.itemState },
  );
  /**
   * With no mode chosen the `&&` passes the empty code on, and the options aren't searched.
   */
  protected readonly modeText = computed(() => this.priceMode() && textOf(PriceModeOptions, this.priceMode()));
  protected readonly timeText = computed(() => textOf(TimeRange, this.timeNum()));

  protected readonly productList = new PagedList<OwnGoods>(10, async (pageNum, pageSize) => {
    const page = await this.beginSearch({ pageNum, pageSize });
    // The failed page is still returned after the toast, so that the list learns of the failure
    // too.
    if (!page.success) void this.dialogs.showToast(reasonOf(page, '网络异常'));
    return page;
  });

  constructor() {
    addIcons({ chevronDown, searchOutline });
    void this.productList.restart();
    // Asks again only if a product was marked as saved; other things being saved leave the list as
    // it is.
    onSaved(() => this.saved.take('product') && this.productList.askAgain());
  }

  protected switchTo(bigType: 'product' | 'price'): void {
    // A tap on the open tab would otherwise empty the list and load the same rows again.
    if (bigType === this.bigType()) return;
    this.bigType.set(bigType);
    this.reload();
  }

  protected chooseState(value: Code): void {
    this.states().chosen.set(value);
    this.reload();
  }

  protected async chooseMode(): Promise<void> {
    const mode = await chooseCode(this.dialogs, '价格模式', PriceModeOptions);
    // Undefined means that nothing was chosen. The check is for exactly that, since an empty code
    // or 0 is falsy too and would still be a choice.
    if (mode === undefined) return;
    this.priceMode.set(mode);
    this.reload();
  }

  protected async chooseTime(): Promise<void> {
    const days = await chooseCode(this.dialogs, '上架时间', TimeRange);
    if (days === undefined) return;
    this.timeNum.set(days);
    this.reload();
  }

  protected sort(): void {
    // The first press turns the empty order into "DECREASE", the next into "INCREASE", and so on
    // in turn; the empty order doesn't come back.
    this.searchOrder.update((order) => (order === 'DECREASE' ? 'INCREASE' : 'DECREASE'));
    this.reload();
  }

  protected async refresh({ target }: RefresherCustomEvent): Promise<void> {
    // Pulling down drops the search term but keeps the tab, the filters and the order. The
    // refresher is completed after the restart, so its sign stays until the list has answered.
    this.searchText.set('');
    await this.productList.restart();
    await target.complete();
  }

  protected async toSearchPage(): Promise<void> {
    const query = { searchStr: 'productManageSearch', searchPage: 7 };
    const { searchTerm } = await this.pages.ask('/productManage/FindDesinerStudioPagwe', query, 'productSearchText');
    // Goes through `search`, so a term brought back from the search page sets the text and starts
    // the list in one step.
    this.search(searchTerm);
  }

  protected search(searchTerm?: string): void {
    this.searchText.set(searchTerm);
    this.reload();
  }

  protected open({ id }: OwnGoods): void {
    // The id is a product's or an offer's, depending on the tab the row was loaded under. This
    // works because `switchTo` clears the list: a row left from the other tab would open the wrong
    // page with its id.
    void (this.bigType() === 'product'
      ? this.pages.open('/productManage/productDetailinfoPage', { productId: id })
      : this.pages.open('/productManage/priceSettingsPage', { pageAction: 'priceView', itemId: id }));
  }

  protected add(): void {
    void this.pages.open('/productManage/newproductPutawayPage');
  }

  private reload(): void {
    // Clearing comes first, so that rows of the former choice don't stay on show while the new
    // ones are fetched.
    this.productList.clear();
    void this.productList.restart();
  }

  private async beginSearch(page: Paged): Promise<ApiResult<OwnGoods[]>> {
    // Without a signed-in user both ids are undefined and the request is made all the same.
    const { companyId, userId } = this.http.getUserAccess() ?? {};
    const query: OwnListQuery = {
      ...{ companyId, userId, ...page },
      salesOrder: this.searchOrder(),
      productState: this.productChoicedStatus(),
      timeInterval: this.timeNum(),
    };
    // The tab is read after the shared part is built: each branch adds its own filters, asks its
    // own address and maps the rows with its own function. `mapped` keeps the reply's outer form,
    // so the list can treat both alike.
    if (this.bigType() === 'product') {
      const products = { ...query, searchTerm: this.searchText() };
      return mapped(await this.http.getData('product/product/queryproductlistbyself', products), (rows) =>
        rows.map(asProduct),
      );
    }
    const offers = { ...query, priceMode: this.priceMode(), itemState: this.itemState() };
    return mapped(await this.http.getData('product/spottradeditem/queryitemlistbyself', offers), (rows) =>
      rows.map(asOffer),
    );
  }
}
