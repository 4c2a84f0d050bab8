import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { ResizeImgDirective } from '../media/resize-img.directive';
import { HadSaleOutModule } from '../widgets/had-sale-out';
import { type GoodsCardPlace, goodsCardText } from './goods-card-text';
import { isCollected, type ListingRow } from './listing-row';
import { TappedGoods } from './tapped-goods';

/** An item on sale, for grids of two in a row (`goods-grid`). A tap on it belongs to the page. */
@Component({
  selector: 'app-goods-card',
  imports: [HadSaleOutModule, ResizeImgDirective],
  templateUrl: './goods-card.html',
  styleUrl: './goods-card.scss',
  host: { class: 'goods', role: 'link', '(click)': 'remember()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GoodsCard {
  readonly row = input.required<ListingRow>();
  /** The kind of page: what a card says differs a little between them. */
  readonly place = input.required<GoodsCardPlace>();
  /** Its position in a ranking, from 1. */
  readonly rank = input(0);
  /** A line under the price. */
  readonly note = input('');
  /** The heart was tapped. */
  readonly collect = output<void>();

  protected readonly text = computed(() => goodsCardText(this.row(), this.place()));
  protected readonly isCollected = computed(() => isCollected(this.row()));
  private readonly picture = viewChild.required<ElementRef<HTMLImageElement>>('picture');
  private readonly tapped = inject(TappedGoods);

  protected remember(): void {
    this.tapped.remember(this.row(), this.picture().nativeElement.currentSrc);
  }
}
