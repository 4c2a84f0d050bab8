import type { ListedItem } from '../../../api/product';
import { type ApiResult, mapped } from '../../core/api-result';
import { PagedList } from '../lists/paged-list';
import { type ListingRow, toListingRow } from './listing-row';

/** Goods that arrive page by page, and whose prices follow when the viewer signs in. */
export class GoodsList<Query> extends PagedList<ListingRow, Query> {
  /** A signed-in viewer has been seen. */
  private isLogin = false;

  constructor(
    pageSize: number,
    ask: (pageNum: number, pageSize: number, query: Query) => Promise<ApiResult<ListedItem[]>>,
  ) {
    super(pageSize, async (pageNum, size, query) =>
      mapped(await ask(pageNum, size, query), (rows) => rows.map(toListingRow)),
    );
  }

  /**
   * For the moment when the page is about to be shown: after a sign-in elsewhere, the prices appear that were hidden,
   * and the hearts of what the viewer collected earlier fill.
   */
  async viewerIs(isLogin: boolean): Promise<void> {
    if (this.isLogin || !isLogin) return;
    this.isLogin = true;
    if (!this.rows.length) return;
    const { success, data } = await this.shownAgain();
    // The next time that the page is shown is another chance.
    if (!success) return void (this.isLogin = false);
    const fresh = new Map(data.map((row) => [nameOf(row), row]));
    this.rows = this.rows.map((row) => {
      const { showPrice, finalPrice, isCollection } = fresh.get(nameOf(row)) ?? row;
      return { ...row, showPrice, finalPrice, isCollection };
    });
  }

  /** Changes what is known of an item, wherever it stands by now. */
  change({ itemId }: ListingRow, changes: Partial<ListingRow>): void {
    this.rows = this.rows.map((row) => (row.itemId === itemId ? { ...row, ...changes } : row));
  }
}

const nameOf = ({ itemId, productId }: ListingRow) => `${itemId} ${productId}`;
