import { effect, inject, untracked } from '@angular/core';
import { Subject } from 'rxjs';
import type { ListedItem } from '../../../api/product';
import { type ApiResult, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { GoodsList } from '../../shared/goods/goods-list';
import { ListingFilter } from './listing-filter';
import {
  type ListingQuery,
  listingQuery,
  type ListingRequest,
  type SortKey,
  type Sorting,
  typeSelete,
} from './listing-query';

/** The goods of a listing page, and what the buyer chose among them. For a field of the page. */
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
  /** The text under the last of the goods. */
  readonly endText: string = '已显示完所有数据';
  /** What the platform gets for the id of somebody who isn't signed in. */
  protected readonly visitor?: string;

  private readonly http = inject(HttpUtil);
  protected readonly dialogs = inject(Dialogs);

  /** `of` tells what the page shows: for another theme or kind the list begins anew, without any choice. */
  constructor(
    of: () => unknown,
    pageSize: number,
    private readonly request: (query: ListingQuery) => ListingRequest,
    ends?: 'short page' | 'empty page',
  ) {
    this.goods = new GoodsList(pageSize, (pageNum, size, query) => this.ask(pageNum, size, query), ends);
    effect(() => {
      of();
      untracked(() => this.reset());
    });
  }

  /** Loads the first page of what is chosen now. */
  showAllProduct(): void {
    this.query = listingQuery(this.filter, this.sorting, this.keyword);
    this.isFiltered = this.filter.isUsed;
    this.goods.clear();
    void this.goods.restart(this.query);
    this.restarts.next();
  }

  typeSelete(key: SortKey): void {
    this.sorting = typeSelete(this.sorting, key);
    this.showAllProduct();
  }

  /** Searches among these goods; without a keyword all of them are back. */
  searchItem(keyword?: string): void {
    this.keyword = keyword?.trim();
    this.showAllProduct();
  }

  /** The text in place of goods. */
  get emptyText(): string {
    if (this.isClosed) return '已显示完所有数据';
    const { keyword, goodsClass } = this.query;
    return keyword || goodsClass || this.isFiltered ? '没有找到符合条件的商品' : '即将上线，敬请期待!';
  }

  /** Forgets every choice. */
  protected begin(): void {
    this.filter = new ListingFilter();
    this.sorting = undefined;
  }

  private reset(): void {
    this.begin();
    this.keyword = undefined;
    this.showAllProduct();
  }

  protected async ask(pageNum: number, pageSize: number, query: ListingQuery): Promise<ApiResult<ListedItem[]>> {
    const { path, params } = this.request(query);
    const userId = this.http.viewer() || this.visitor;
    const page = await this.http.getData(path, { ...params, userId, collectFlag: true, pageNum, pageSize });
    this.isClosed = !page.success && page.data.errorCode === 'gateway_listaccess_companystate_busi';
    if (this.isClosed) return succeeded([]);
    if (!page.success && page.data.errorMessage === '请完善企业信息') void this.dialogs.showToast('请完善企业信息');
    return page;
  }
}
