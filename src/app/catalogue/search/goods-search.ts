import {
  afterNextRender,
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  inject,
  NgZone,
  input,
  output,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown, chevronForward, trashOutline } from 'ionicons/icons';
import type { SpotGoodsClass } from '../../../api/commons';
import type { ListedItem } from '../../../api/product';
import { type ApiResult, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { BackToTop } from '../../shared/lists/back-to-top';
import { ListEnd } from '../../shared/lists/list-end';
import { LoadState } from '../../shared/loading/load-state';
import { type Loaded, loaded, together } from '../../shared/loading/loaded';
import { LazyLoadBgDirective } from '../../shared/media/lazy-load-bg.directive';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PhoneBackDirective } from '../../shared/phone-back.directive';
import { SearchBar } from '../../shared/search-bar/search-bar';
import { StaticLists } from '../../shared/static-lists';
import { GoodsCard } from '../../shared/goods/goods-card';
import { GoodsList } from '../../shared/goods/goods-list';
import type { ListingRow } from '../../shared/goods/listing-row';
import { newestThemes } from '../themes/theme-list';
import { GoodsSearchHistory } from './search-history';

interface Query {
  searchTerm: string;
  goodsClass?: string;
}

/** Stands in for the picture of a class that has none. */
const CLASS_PICTURE = 'tmsr/000000000000000000000000/0/0001559541701.jpg';
/** The side bar's entry for the latest themes. */
const THEMES = 'hot-supplier';

/**
 * Finds goods by class or by keyword. Fills a page, header included: the search tab, or with `picking` one on which an
 * item is picked for another page.
 */
@Component({
  selector: 'app-goods-search',
  imports: [
    BackToTop,
    GoodsCard,
    IonContent,
    IonHeader,
    IonIcon,
    LazyLoadBgDirective,
    ListEnd,
    LoadState,
    PhoneBackDirective,
    ResizeImgFullDirective,
    SearchBar,
  ],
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
  private readonly pane = viewChild.required<ElementRef<HTMLElement>>('pane');
  private readonly results = viewChild<IonContent>('results');

  private readonly http = inject(HttpUtil);
  private readonly history = inject(GoodsSearchHistory);
  private readonly lists = inject(StaticLists);
  private readonly zone = inject(NgZone);

  protected readonly classPicture = CLASS_PICTURE;
  protected readonly themesEntry = THEMES;
  protected keyword = '';
  protected searchHistory: string[] = [];
  /** The classes are shown, not what was found. */
  protected isSearch = true;
  /** The clothing lines with their classes. */
  protected readonly bigClass = loaded(
    () => true,
    () => this.queryspotgoodsclass(),
  );
  /** Codes of the classes of which only the first few are seen. */
  protected readonly folded = new Set<string>();
  /** The side bar's marked entry. */
  protected parentId = '110000';
  private readonly suppliers = this.besides(() =>
    this.http.getData('product/productsuppliermanagement/selectallsupplier', {
      pageNum: 1,
      pageSize: 4,
      sevenItemFlag: true,
      appSearchFlag: true,
    }),
  );
  private readonly newest = this.besides(() => newestThemes(this.http));
  protected readonly state = together(this.bigClass, this.suppliers, this.newest);
  protected readonly hasSuppliers = computed(() => !!this.suppliers.value()?.length);
  protected readonly lastestThemeList = computed(
    () => this.newest.value()?.filter(({ themeBanner }) => themeBanner) ?? [],
  );
  protected readonly data = new GoodsList<Query>(10, (pageNum, pageSize, query) => this.ask(pageNum, pageSize, query));
  /** Names of the class that was searched and of those above it. */
  protected classNames: string[] = [];
  /** The pane moves because of a tap in the side bar, which has marked its entry itself. */
  private isSelectItem = false;

  constructor() {
    addIcons({ chevronDown, chevronForward, trashOutline });
    this.prepareSearch();
    afterNextRender(() =>
      this.zone.runOutsideAngular(() =>
        this.pane().nativeElement.addEventListener('scroll', () => this.markSection(), { passive: true }),
      ),
    );
  }

  protected prepareSearch(): void {
    this.searchHistory = this.history.terms();
  }

  protected delAll(): void {
    this.history.clear();
    this.searchHistory = [];
  }

  protected back(): void {
    if (this.picking()) this.leave.emit();
    else this.isSearch = true;
  }

  /** Searches all classes for what stands in the search field. */
  protected searchKeyword(keyword = this.keyword): void {
    this.keyword = keyword.trim();
    if (this.keyword) this.history.add(this.keyword);
    this.prepareSearch();
    this.getList({ searchTerm: this.keyword });
  }

  /** Searches the last one of these classes: each lies in the one before. */
  protected searchClass(...classes: SpotGoodsClass[]): void {
    this.keyword = '';
    this.getList({ searchTerm: '', goodsClass: classes.at(-1)!.value }, classes);
  }

  protected toggleFold({ value }: SpotGoodsClass): void {
    if (!this.folded.delete(value)) this.folded.add(value);
  }

  /** Brings a section of the classes to the top. */
  protected itemSelected(value: string): void {
    this.parentId = value;
    this.isSelectItem = true;
    const section = this.sections().find(({ dataset }) => dataset['value'] === value);
    this.pane().nativeElement.scrollTop = section?.offsetTop ?? 0;
    setTimeout(() => (this.isSelectItem = false), 500);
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

  private async queryspotgoodsclass(): Promise<ApiResult<SpotGoodsClass[]>> {
    return mapped(await this.lists.classTree(), ([first, second, third, ...others]) =>
      // The shop window's order: women's, children's, men's wear.
      [first, third, second, ...others].filter((line) => Number(line?.state) === 1),
    );
  }

  /** What stands beside the classes, and not where an item is picked. */
  private besides<T>(ask: () => Promise<ApiResult<T>>): Loaded<T> {
    return loaded(() => !this.picking() || undefined, ask);
  }

  /** Marks in the side bar the section that the pane shows. */
  private markSection(): void {
    if (this.isSelectItem) return;
    const { scrollTop, clientHeight } = this.pane().nativeElement;
    const reached = this.sections().findLast(({ offsetTop }) => offsetTop <= scrollTop + clientHeight / 3);
    const value = (reached ?? this.sections()[0])?.dataset['value'];
    if (value && value !== this.parentId) this.zone.run(() => (this.parentId = value));
  }

  private sections(): HTMLElement[] {
    return [...this.pane().nativeElement.querySelectorAll<HTMLElement>('section[data-value]')];
  }
}
