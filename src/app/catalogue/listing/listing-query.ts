import type { ListingFilter } from './listing-filter';

export type SortKey = 'sales' | 'time' | 'price';

export interface Sorting {
  key: SortKey;
  ascending: boolean;
}

/** The order after a tap on `key`: descending first, then the other way round with every further tap. */
export const typeSelete = (sorting: Sorting | undefined, key: SortKey): Sorting => ({
  key,
  ascending: sorting?.key === key && !sorting.ascending,
});

/** What a list was asked for. It stays as it was while its pages arrive, whatever is chosen meanwhile. */
export interface ListingQuery {
  sorting?: Sorting;
  goodsClass: string;
  priceDown: number | string | null;
  priceUp: number | string | null;
  /** Present once a search was started, also when it is empty. */
  keyword?: string;
}

/** The call that lists what a query asks for, without page and viewer. */
export interface ListingRequest {
  path: 'product/itemtheme/queryitmelist' | 'product/spottradeditem/itemsearch';
  params: object;
}

export const listingQuery = (filter: ListingFilter, sorting?: Sorting, keyword?: string): ListingQuery => ({
  sorting,
  goodsClass: filter.classValue,
  // An input that was emptied sets no bound.
  priceDown: filter.priceDown === '' ? null : filter.priceDown,
  priceUp: filter.priceUp === '' ? null : filter.priceUp,
  keyword,
});

const themeColumns: Record<SortKey, string> = { sales: 'scan_num', time: 'item_display_start', price: 'show_price' };

/** The order as the lists of a theme take it, such as "scan_num desc"; empty for the platform's own order. */
export const orderParam = (sorting?: Sorting): string =>
  sorting ? `${themeColumns[sorting.key]} ${sorting.ascending ? 'asc' : 'desc'}` : '';
