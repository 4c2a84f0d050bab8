import { Component, DestroyRef, type ElementRef, inject, Input, type OnInit, output, ViewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { funnelOutline } from 'ionicons/icons';
import { CollectAndFollow } from '../../shared/collecting/collect-and-follow';
import { ListEnd } from '../../shared/lists/list-end';
import { TapGuard } from '../../shared/tap-guard';
import { GoodsCard } from '../../shared/goods/goods-card';
import type { ListingRow } from '../../shared/goods/listing-row';
import { HomeStrip } from './home-strip';
import type { Listing } from './listing';
import type { SortKey } from './listing-query';

/**
 * The goods of a listing page under their sort bar; a tap opens one. What the page puts inside comes first; elements with the attribute
 * `chips` stand between sort bar and goods.
 */
@Component({
  selector: 'app-listing-grid',
  imports: [GoodsCard, HomeStrip, IonIcon, ListEnd],
  templateUrl: './listing-grid.html',
  styleUrl: './listing-grid.scss',
})
export class ListingGrid implements OnInit {
  @Input({ required: true }) listing!: Listing;
  @Input({ required: true }) place!: 'subject' | 'listing';
  @Input() sortable = true;
  /** Shows positions in the ranking. */
  @Input() ranked = false;
  /** A line on every card. */
  @Input() note = '';
  /** The picture above the goods: the strip of featured goods takes its colour. */
  @Input() picture?: string;
  readonly filter = output<void>();
  @ViewChild('start') private start!: ElementRef<HTMLElement>;

  protected readonly columns: { key: SortKey; caption: string }[] = [
    { key: 'sales', caption: '销量' },
    { key: 'time', caption: '上新' },
    { key: 'price', caption: '价格' },
  ];

  private readonly collection = inject(CollectAndFollow);
  private readonly router = inject(Router);
  private readonly destroyed = inject(DestroyRef);
  private readonly taps = new TapGuard();

  constructor() {
    addIcons({ funnelOutline });
  }

  ngOnInit(): void {
    this.listing.restarts.pipe(takeUntilDestroyed(this.destroyed)).subscribe(() => this.toStart());
  }

  protected goProductDetail(itemId: string): void {
    void this.taps.admit(() => this.router.navigate(['/product/productDetail'], { queryParams: { itemId } }));
  }

  protected async collectItem(row: ListingRow): Promise<void> {
    this.listing.goods.change(row, { isCollection: await this.collection.tapHeart(row) });
  }

  /** Back to the first of the goods, for buyers who are further down. */
  private async toStart(): Promise<void> {
    const start = this.start?.nativeElement;
    const content = start?.closest('ion-content');
    const scroller = await content?.getScrollElement();
    if (scroller && scroller.scrollTop > start.offsetTop) scroller.scrollTop = start.offsetTop;
  }
}
