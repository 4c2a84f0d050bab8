import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { ListedItem } from '../../../api/product';
import { type ApiResult, mapped } from '../../core/api-result';
import { CollectAndFollow } from '../collecting/collect-and-follow';
import type { ListEnding } from '../lists/paged-list';
import { ViewersList } from '../lists/viewers-list';
import { isCollected, type ListingRow, toListingRow } from './listing-row';

/** Goods that arrive page by page, with the prices and hearts of whoever is looking. For a field of a component. */
export class GoodsList<Query> extends ViewersList<ListingRow, Query> {
  private readonly collection = inject(CollectAndFollow);
  /** What the user has changed himself, here or on another page, in turn. */
  private readonly hearts: Pick<ListingRow, 'itemId' | 'isCollection'>[];

  constructor(
    pageSize: number,
    ask: (pageNum: number, pageSize: number, query: Query) => Promise<ApiResult<ListedItem[]>>,
    ends?: ListEnding,
  ) {
    const hearts: GoodsList<Query>['hearts'] = [];
    super(
      pageSize,
      async (...page) => {
        const known = hearts.length;
        const answer = await ask(...page);
        // It may tell how things were before the latest taps.
        const tapped = new Map(hearts.slice(known).map((heart) => [heart.itemId, heart]));
        return mapped(answer, (rows) => rows.map((row) => ({ ...toListingRow(row), ...tapped.get(row.itemId) })));
      },
      ({ itemId, productId }) => `${itemId} ${productId}`,
      ends,
    );
    this.hearts = hearts;
    this.collection.changes.pipe(takeUntilDestroyed()).subscribe(({ id, isOn }) => this.show(id, isOn));
  }

  /** A tap on a heart, which fills at once and goes back where that is refused. */
  async collectItem(item: ListingRow): Promise<void> {
    const { itemId } = item;
    let shown = isCollected(item);
    const isOn = await this.collection.tapHeart(item, (isOn) => this.show(itemId, (shown = isOn)));
    if (isOn !== shown) this.show(itemId, isOn);
  }

  private show(itemId: string, isCollection: boolean): void {
    this.hearts.push({ itemId, isCollection });
    this.rows = this.rows.map((row) => (row.itemId === itemId ? { ...row, isCollection } : row));
  }
}
