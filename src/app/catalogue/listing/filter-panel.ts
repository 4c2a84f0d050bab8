import { Component, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { mapped } from '../../core/api-result';
import { loaded } from '../../shared/loading/loaded';
import { InputFilterDirective } from '../../shared/input/input-filter.directive';
import { SidePanel } from '../../shared/side-panel/side-panel';
import type { SpotGoodsClass } from '../../../api/commons';
import { StaticLists } from '../../shared/static-lists';
import type { Listing } from './listing';

interface ClassColumn {
  classes: SpotGoodsClass[];
  /** Value of the chosen one. */
  chosen: string;
  choose(entry: SpotGoodsClass): void;
}

/** Price range and class of goods, in a panel that slides over the page from the right. */
@Component({
  selector: 'app-filter-panel',
  imports: [FormsModule, InputFilterDirective, SidePanel],
  templateUrl: './filter-panel.html',
  styleUrls: ['../../shared/side-panel/choices.scss', './filter-panel.scss'],
})
export class FilterPanel {
  readonly listing = input.required<Listing>();
  readonly priceHeading = input('价位段');

  protected readonly bounds = [
    { name: 'priceDown', hint: '最低价' },
    { name: 'priceUp', hint: '最高价' },
  ] as const;
  protected isOpen = false;
  private readonly wasOpened = signal(false);
  /** The price inputs wait until the panel stands still: focus would push the sliding page aside. */
  protected isDisable = true;
  private readonly lists = inject(StaticLists);
  private readonly goodsClassList = loaded(
    () => this.wasOpened() || undefined,
    async () => mapped(await this.lists.classTree(), (classes) => classes.filter(({ state }) => Number(state) === 1)),
  );
  private opening?: ReturnType<typeof setTimeout>;

  /** The levels of classes, side by side: a choice in one fills the next. */
  protected get columns(): ClassColumn[] {
    const { filter } = this.listing();
    const columns: ClassColumn[] = [
      {
        classes: this.goodsClassList.value() ?? [],
        chosen: filter.firstClass,
        choose: (entry) => filter.getSecondClass(entry),
      },
      {
        classes: filter.secondClassList,
        chosen: filter.secondClass,
        choose: (entry) => filter.getThirdClass(entry),
      },
      {
        classes: filter.thirdClassList,
        chosen: filter.thirdClass,
        choose: (entry) => filter.getClass(entry),
      },
    ];
    return columns.filter(({ classes }) => classes.length);
  }

  /** Opens the panel. */
  getQueryStatic(): void {
    this.isOpen = true;
    this.opening = setTimeout(() => (this.isDisable = false), 500);
    this.wasOpened.set(true);
    // The platform hands the styles out along with the classes, though none can be chosen here.
    void this.lists.options('design_style');
    if (this.goodsClassList.failure()) void this.goodsClassList.reload();
  }

  /** What was chosen stays, and counts for the next list. */
  protected hiddenSelect(): void {
    clearTimeout(this.opening);
    this.isOpen = false;
    this.isDisable = true;
  }

  protected queryBrandByFilter(): void {
    this.listing().showAllProduct();
    this.hiddenSelect();
  }
}
