import { booleanAttribute, Component, inject, input, output, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import type { SpotGoodsClass } from '../../../api/commons';
import type { ListedItem } from '../../../api/product';
import type { ApiResult } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { GoodsCard } from '../../shared/goods/goods-card';
import { GoodsList } from '../../shared/goods/goods-list';
import type { ListingRow } from '../../shared/goods/listing-row';
import { BackToTop } from '../../shared/lists/back-to-top';
import { ListEnd } from '../../shared/lists/list-end';
import { PhoneBackDirective } from '../../shared/phone-back.directive';
import { SearchBar } from '../../shared/search-bar/search-bar';
import { GoodsClasses } from './goods-classes';
import { GoodsSearchHistory } from './search-history';

interface Query {
  searchTerm: string;
  goodsClass?: string;
}

/**
 * Finds goods by class or by keyword. Fills a page, header included: the search tab, or with `picking` one on which an
 * item is picked for another page.
 */
@Component({
  selector: 'app-goods-search',
  imports: [BackToTop, GoodsCard, GoodsClasses, IonContent, IonHeader, ListEnd, PhoneBackDirective, SearchBar],
  templateUrl: './goods-search.html',
  styleUrl: './goods-search.scss',
  host: { class: 'ion-page' },
})
export class GoodsSearch {
  readonly picking = input(false, { transform: booleanAttribute });
  readonly chosen = output<ListingRow>();
  readonly themeChosen = output<string>();
  /** Back was tapped while picking. */
  readonly leave = output<void>();
  private readonly results = viewChild<IonContent>('results');

  private readonly http = inject(HttpUtil);
  private readonly history = inject(GoodsSearchHistory);

  protected keyword = '';
  /** The classes are shown, not what was found. */
  protected isSearch = true;
  protected readonly data = new GoodsList<Query>(10, (pageNum, pageSize, query) => this.ask(pageNum, pageSize, query));
  /** Names of the class that was searched and of those above it. */
  protected classNames: string[] = [];

  protected back(): void {
    if (this.picking()) this.leave.emit();
    else this.isSearch = true;
  }

  /** Searches all classes for what stands in the search field. */
  protected searchKeyword(keyword = this.keyword): void {
    this.keyword = keyword.trim();
    if (this.keyword) this.history.add(this.keyword);
    this.getList({ searchTerm: this.keyword });
  }

  /** Searches the last one of these classes: each lies in the one before. */
  protected searchClass(classes: SpotGoodsClass[]): void {
    this.keyword = '';
    this.getList({ searchTerm: '', goodsClass: classes.at(-1)!.value }, classes);
  }

  private getList(query: Query, classes: SpotGoodsClass[] = []): void {
    this.classNames = classes.map(({ name }) => name);
    this.isSearch = false;
    this.data.clear();
    void this.data.restart(query);
    void this.results()?.scrollToTop();
  }

  private ask(pageNum: number, pageSize: number, { searchTerm, goodsClass }: Query): Promise<ApiResult<ListedItem[]>> {
    return this.http.getData('product/spottradeditem/itemsearch', {
      searchTerm,
      ...(goodsClass && { goodsClass }),
      productPayOrder: 'DECREASE',
      itemType: 2,
      pageNum,
      pageSize,
      collectFlag: true,
      userId: this.http.getUserAccess()?.userId ?? '',
    });
  }
}
