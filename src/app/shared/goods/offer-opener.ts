import { inject, Injectable } from '@angular/core';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { orderingRefusal } from './ordering-window';
import { prepared, type PreparedItem } from './prepared-item';

/** Fetches an item for the add-to-cart popup, for lists that sell at once. */
@Injectable({ providedIn: 'root' })
export class OfferOpener {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);

  /** The item as it is now, or nothing after the user was told why it can't be ordered. */
  async load(itemId: string): Promise<PreparedItem | undefined> {
    const { success, data } = await this.http.getData('product/spottradeditem/showitembyid', { itemId });
    const refusal = success ? orderingRefusal(data) : '商品状态异常';
    if (success && !refusal) return prepared(data);
    void this.dialogs.showToast(refusal);
    return undefined;
  }
}
