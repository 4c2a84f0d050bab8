import { inject } from '@angular/core';
import type { ListedItem } from '../../../api/product';
import { type ApiResult, mapped } from '../../core/api-result';
import { CollectAndFollow } from '../collecting/collect-and-follow';
import { ViewersList } from '../lists/viewers-list';
import { type ListingRow, toListingRow } from './listing-row';

/** Goods that arrive page by page, with the prices and hearts of whoever is looking. For a field of a component. */
export class GoodsList<Query> extends ViewersList<ListingRow, Query> {
  private readonly collection = inject(CollectAndFollow);

  constructor(
    pageSize: number,
    ask: (pageNum: number, pageSize: number, query: Query) => Promise<ApiResult<ListedItem[]>>,
  ) {
    super(
      pageSize,
      async (...page) => mapped(await ask(...page), (rows) => rows.map(toListingRow)),
      ({ itemId, productId }) => `${itemId} ${productId}`,
    );
  }

  /** A tap on a heart. The item may stand elsewhere in the list by the time of the answer. */
  async collectItem(item: ListingRow): Promise<void> {
    const isCollection = await this.collection.tapHeart(item);
    this.rows = this.rows.map((row) => (row.itemId === item.itemId ? { ...row, isCollection } : row));
  }
}
