import { inject } from '@angular/core';
import { Subject } from 'rxjs';
import type { ListedItem } from '../../../api/product';
import { type ApiResult, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { GoodsList } from '../../shared/goods/goods-list';
import { ListingFilter } from './listing-filter';
import { type ListingQuery, listingQuery, type SortKey, type Sorting, typeSelete } from './listing-query';

interface ListingRequest {
  path: 'product/itemtheme/queryitmelist' | 'product/spottradeditem/itemsearch';
  params: object;
}

/** The goods of a listing page, and what the buyer chose among them. Made in a field of the page. */
export class Listing {
  filter = new ListingFilter();
  readonly goods: GoodsList<ListingQuery>;
  /** Tells when a list starts anew. */
  readonly restarts = new Subject<void>();
  sorting?: Sorting;
  /** Once a search was started, every later list is narrowed by it. */
  keyword?: string;
  /** What the shown goods were asked for; the panel may have gone on since. */
  query = listingQuery(this.filter);
  isFiltered = false;
  /** The platform lets companies in the viewer's state see no goods. */
  isClosed = false;

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);

  constructor(
    pageSize: number,
    private readonly request: (query: ListingQuery) => ListingRequest,
  ) {
    this.goods = new GoodsList(pageSize, (pageNum, size, query) => this.ask(pageNum, size, query));
  }

  /** Loads the first page of what is chosen now. */
  showAllProduct(): void {
    this.query = listingQuery(this.filter, this.sorting, this.keyword);
    this.isFiltered = this.filter.isUsed;
    this.goods.clear();
    void this.goods.restart(this.query);
    this.restarts.next();
  }

  /** Starts over without any choice, for a page that shows something else now. */
  reset(): void {
    this.filter = new ListingFilter();
    this.sorting = this.keyword = undefined;
    this.showAllProduct();
  }

  typeSelete(key: SortKey): void {
    this.sorting = typeSelete(this.sorting, key);
    this.showAllProduct();
  }

  /** For the moment when the page is about to be shown. */
  enter(): void {
    void this.goods.viewerIs(this.http.isLogin());
  }

  private async ask(pageNum: number, pageSize: number, query: ListingQuery): Promise<ApiResult<ListedItem[]>> {
    const { path, params } = this.request(query);
    const page = await this.http.getData(path, { ...params, pageNum, pageSize });
    if (page.success) return page;
    if (page.data.errorMessage === '请完善企业信息') void this.dialogs.toast('请完善企业信息');
    this.isClosed = page.data.errorCode === 'gateway_listaccess_companystate_busi';
    return this.isClosed ? succeeded([]) : page;
  }
}
