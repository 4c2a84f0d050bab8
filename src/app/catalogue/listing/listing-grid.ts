import { Component, DestroyRef, type ElementRef, inject, type OnInit, output, input, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { funnelOutline } from 'ionicons/icons';
import { Pages } from '../../core/pages';
import { ListEnd } from '../../shared/lists/list-end';
import { SortArrows } from '../../shared/lists/sort-arrows';
import { GoodsCard } from '../../shared/goods/goods-card';
import type { Loaded } from '../../shared/loading/loaded';
import { FoundTerm } from '../../shared/search-bar/found-term';
import { HomeStrip } from './home-strip';
import type { Listing } from './listing';
import type { SortKey } from './listing-query';

/**
 * The goods of a listing page under their sort bar; a tap opens one. What the page puts inside comes first; elements with
 * the attribute `chips` stand between sort bar and goods.
 */
@Component({
  selector: 'app-listing-grid',
  imports: [FoundTerm, GoodsCard, HomeStrip, IonIcon, ListEnd, SortArrows],
  templateUrl: './listing-grid.html',
  styleUrl: './listing-grid.scss',
})
export class ListingGrid implements OnInit {
  readonly listing = input.required<Listing>();
  readonly place = input.required<'subject' | 'listing' | 'storefront'>();
  readonly sortable = input(true);
  readonly columns = input<{ key: SortKey; caption: string }[]>([
    { key: 'sales', caption: '销量' },
    { key: 'time', caption: '上新' },
    { key: 'price', caption: '价格' },
  ]);
  /** Shows positions in the ranking. */
  readonly ranked = input(false);
  /** A line on every card. */
  readonly note = input('');
  /** The picture above the goods: the strip of featured goods takes its colour. */
  readonly picture = input<string>();
  /** What the page shows above the goods: where it couldn't be had, it is asked for again together with them. */
  readonly above = input<Loaded<unknown>>();
  /** Where back leads from an item that is loaded anew. */
  readonly backHref = input<string>();
  readonly filter = output<void>();
  private readonly start = viewChild.required<ElementRef<HTMLElement>>('start');

  private readonly pages = inject(Pages);
  private readonly destroyed = inject(DestroyRef);

  constructor() {
    addIcons({ funnelOutline });
  }

  ngOnInit(): void {
    this.listing()
      .restarts.pipe(takeUntilDestroyed(this.destroyed))
      .subscribe(() => this.toStart());
  }

  protected goProductDetail(itemId: string): void {
    void this.pages.open('/product/productDetail', { itemId, backHref: this.backHref() });
  }

  protected loadMore(): void {
    if (this.above()?.failure()) void this.above()?.reload();
    void this.listing().goods.next();
  }

  /** Back to the first of the goods, for buyers who are further down. */
  private async toStart(): Promise<void> {
    const start = this.start()?.nativeElement;
    const content = start?.closest('ion-content');
    const scroller = await content?.getScrollElement();
    if (scroller && scroller.scrollTop > start.offsetTop) scroller.scrollTop = start.offsetTop;
  }
}
