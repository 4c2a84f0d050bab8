import {
  afterNextRender,
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  NgZone,
  output,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown, chevronForward, trashOutline } from 'ionicons/icons';
import type { SpotGoodsClass } from '../../../api/commons';
import { type ApiResult, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { LoadState } from '../../shared/loading/load-state';
import { type Loaded, loaded, together } from '../../shared/loading/loaded';
import { LazyLoadBgDirective } from '../../shared/media/lazy-load-bg.directive';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { StaticLists } from '../../shared/static-lists';
import { newestThemes } from '../themes/theme-list';
import { GoodsSearchHistory } from './search-history';

/** Stands in for the picture of a class that has none. */
const CLASS_PICTURE = 'tmsr/000000000000000000000000/0/0001559541701.jpg';
/** The side bar's entry for the latest themes. */
const THEMES = 'hot-supplier';

/**
 * What there is to search: a side bar of clothing lines, and beside it their classes, under the latest themes and what was
 * searched before.
 */
@Component({
  selector: 'app-goods-classes',
  imports: [IonIcon, LazyLoadBgDirective, LoadState, ResizeImgFullDirective],
  templateUrl: './goods-classes.html',
  styleUrl: './goods-classes.scss',
})
export class GoodsClasses {
  /** Without themes, where an item is picked. */
  readonly picking = input(false, { transform: booleanAttribute });
  /** The class at the end, after those in which it lies. */
  readonly classChosen = output<SpotGoodsClass[]>();
  readonly termChosen = output<string>();
  readonly themeChosen = output<string>();
  private readonly pane = viewChild.required<ElementRef<HTMLElement>>('pane');

  private readonly http = inject(HttpUtil);
  private readonly lists = inject(StaticLists);
  private readonly zone = inject(NgZone);
  protected readonly history = inject(GoodsSearchHistory);

  protected readonly classPicture = CLASS_PICTURE;
  protected readonly themesEntry = THEMES;
  /** The clothing lines with their classes. */
  protected readonly bigClass = loaded(
    () => true,
    () => this.queryspotgoodsclass(),
  );
  /** Codes of the classes of which only the first few are seen. */
  protected readonly folded = new Set<string>();
  /** The side bar's marked entry. */
  protected parentId = '110000';
  protected readonly suppliers = this.besides(() =>
    this.http.getData('product/productsuppliermanagement/selectallsupplier', {
      pageNum: 1,
      pageSize: 4,
      sevenItemFlag: true,
      appSearchFlag: true,
    }),
  );
  protected readonly newest = this.besides(() => newestThemes(this.http));
  protected readonly state = together(this.bigClass, this.suppliers, this.newest);
  protected readonly hasSuppliers = computed(() => !!this.suppliers.value()?.length);
  protected readonly lastestThemeList = computed(
    () => this.newest.value()?.filter(({ themeBanner }) => themeBanner) ?? [],
  );
  /** The pane moves because of a tap in the side bar, which has marked its entry itself. */
  private isSelectItem = false;

  /** Its room is kept: what comes late must not push what the user is about to tap. */
  protected readonly isAwaited = ({ value, loading }: Loaded<unknown>): boolean => loading() && value() === undefined;

  constructor() {
    addIcons({ chevronDown, chevronForward, trashOutline });
    afterNextRender(() =>
      this.zone.runOutsideAngular(() =>
        this.pane().nativeElement.addEventListener('scroll', () => this.markSection(), { passive: true }),
      ),
    );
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
