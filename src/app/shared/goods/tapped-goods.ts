import { Injectable } from '@angular/core';
import type { SpotItem } from '../../../api/product';
import type { ListingRow } from './listing-row';
import { type PreparedItem, prepared } from './prepared-item';

/** What a list knew of the item that was tapped last. */
interface TappedItem {
  item: PreparedItem;
  /** The address of its picture, which the browser has already. */
  picture: string;
}

/** The item that was tapped last in a list. Its own page shows what is known of it until the rest has come. */
@Injectable({ providedIn: 'root' })
export class TappedGoods {
  private last?: { row: ListingRow; picture: string };

  remember(row: ListingRow, picture: string): void {
    this.last = { row, picture };
  }

  /** Nothing for an item that the user didn't come to by a list. */
  find(itemId: string | undefined): TappedItem | undefined {
    if (!this.last || this.last.row.itemId !== itemId) return undefined;
    const { row, picture } = this.last;
    return { item: prepared<SpotItem>({ ...row, finePaths: row.briefPath }), picture };
  }
}
