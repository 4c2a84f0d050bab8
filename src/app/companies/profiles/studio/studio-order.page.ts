/*
 * Lists one studio's goods and reloads them on every change of order, filter or keyword. The
 * inputs fix the `place`, which goes into each request; `choice` collects order and filter, and
 * `keyword` the search term. A new place resets all of this in the effect, while sorting,
 * filtering and searching go through `list`, which shares one way of waiting, scrolling and
 * reporting failure.
 */
import { Component, effect, inject, input, signal, untracked, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { funnelOutline, gridOutline, listOutline } from 'ionicons/icons';
import { type ItemSearchQuery, PriceMode } from '../../../../api/product';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { GoodsList } from '../../../shared/goods/goods-list';
import { BackToTop } from '../../../shared/lists/back-to-top';
import { ListEnd } from '../../../shared/lists/list-end';
import { SortArrows } from '../../../shared/lists/sort-arrows';
import { PageHeader } from '../../../shared/page-header/page-header';
import { GoodsChoice, type GoodsOrder } from './goods-choice';
import { GoodsFilter } from './goods-filter';
import { KeywordBox } from '../../keyword-box';
import { StudioGoods } from './studio-goods';

type Query = Omit<ItemSearchQuery, 'pageNum' | 'pageSize'>;

/** The longest that a search covers the page, in ms. */
const PATIENCE = 8000;

/** A studio's goods of one sale mode, or of all, to sort, narrow and search. */
@Component({
  selector: 'app-studio-order-page',
  imports: [BackToTop, GoodsFilter, KeywordBox, IonContent, IonIcon, ListEnd, PageHeader, SortArrows, StudioGoods],
  templateUrl: './studio-order.page.html',
  styles: `
    .sort-bar {
      margin-bottom: var(--gap);
    }
    .sort-bar button:last-child {
      flex: 0 0 0.88rem;
    }
  `,
})
export default class StudioOrderPage {
  readonly companyId = input('');
  readonly priceMode = input('');
  readonly searchTerm = input('');

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly content = viewChild.required(IonContent);

  protected readonly columns: { order: GoodsOrder; caption: string }[] = [
    { order: 'salesOrder', caption: '销量' },
    { order: 'priceOrder', caption: '价格' },
    { order: 'cycleOrder', caption: '货期' },
  ];
  protected readonly keyword = signal('');
  protected readonly inLines = signal(false);
  /** What is shown was narrowed; the panel may have gone on since. */
  protected readonly isNarrowed = signal(false);
  /**
   * Not a signal: the filter panel changes the object in place, and a new one takes over with
   * another place.
   */
  protected choice = new GoodsChoice();
  protected readonly productList = new GoodsList<Query>(
    9,
    (pageNum, pageSize, query) => this.http.getData('product/item/itemsearch', { ...query, pageNum, pageSize }),
    'empty page',
  );

  constructor() {
    addIcons({ funnelOutline, gridOutline, listOutline });
    effect(() => {
      // The toolkit shows another studio, or another of its sale modes, on the same page.
      const query = this.place();
      // Read outside `untracked` like the place, so a new term in the route also starts the page
      // afresh.
      const searchTerm = this.searchTerm();
      untracked(() => {
        // A new object rather than `clear`, which would keep the order and the remembered
        // directions, and would send emptied filters.
        this.choice = new GoodsChoice();
        this.isNarrowed.set(false);
        this.keyword.set(searchTerm);
        // Goods of the former place mustn't stay in view while the new ones load; `list` leaves
        // them standing on purpose.
        this.productList.clear();
        void this.productList.restart({ ...query, ...(searchTerm && { searchTerm }) });
      });
    });
  }

  protected queryCondition(order?: GoodsOrder): void {
    // Comes first, since `productSearch` reads the order from the choice. A second tap on the same
    // key thus asks for the opposite direction.
    this.choice.sortBy(order);
    void this.productSearch('sort');
  }

  /** Lists anew by all that is chosen. */
  protected productSearch(actionType: 'sort' | 'filter'): Promise<void> {
    // An empty keyword is left out of the query altogether.
    const searchTerm = this.keyword();
    const flags = actionType === 'sort' ? { isSortFlag: true } : { isSortFlag: false, isSearch: true };
    return this.list({ ...(searchTerm && { searchTerm }), ...this.choice.query(), actionType, ...flags });
  }

  /** The goods stay until the others are here. */
  private async list(sought: Partial<Query>): Promise<void> {
    // Takes down the state of the choice as it is sent, so later taps in the panel don't alter it
    // until the next search.
    this.isNarrowed.set(this.choice.isNarrowed);
    const loading = this.dialogs.loading(PATIENCE);
    // The place is spread first, so a field of the same name in `sought` would win.
    const { success } = await this.productList.restart({ ...this.place(), ...sought });
    // `loading` is a promise of the function that ends the waiting, so it is awaited and then
    // called. This happens on success and on failure alike, before the scroll or the toast.
    (await loading)();
    if (success) void this.content().scrollToTop();
    else void this.dialogs.showToast('商品信息搜索失败！');
  }

  protected async goFindProductsPage(): Promise<void> {
    const { itemType, priceMode } = this.place();
    const query = { searchTerm: '', priceMode, itemType, pageNum: 1, pageSize: 9, actionType: 'filter' };
    // Waits for the search page to hand back a term; nothing on this page changes until then.
    const { searchTerm } = await this.pages.ask(
      '/company-info/studio/find-desine-studio',
      {
        companyType: 2,
        searchType: 'products',
        produts_params: JSON.stringify({ ...query, isClearFilter: true }),
        searchStr: 'studio_search',
        searchPage: 7,
      },
      'callBackTest',
    );
    this.keyword.set(searchTerm.trim());
    // Searching begins anew among all goods of the page.
    this.choice.sortBy(undefined);
    // Besides emptying the filter, this makes later queries send class, age and season as empty
    // strings where none is chosen. `clear` leaves the order alone, hence the line before it.
    this.choice.clear();
    // Unlike `productSearch` it sends the term even when it is empty, and nothing from the choice.
    await this.list({ searchTerm: this.keyword(), actionType: 'filter', isClearFilter: true });
  }

  private place(): Pick<Query, 'companyId' | 'itemType' | 'priceMode'> {
    const priceMode = this.priceMode();
    // The mode comes as a string and is made a number for the comparison: spot goods are item type
    // 2, anything else is 1.
    const itemType = Number(priceMode) === PriceMode.SPOT_GOODS ? 2 : 1;
    return { companyId: this.companyId(), itemType, priceMode };
  }
}
