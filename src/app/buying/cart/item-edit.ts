import { inject, Injectable, signal } from '@angular/core';
import { PriceMode } from '../../../api/product';
import { Dialogs } from '../../core/dialogs';
import { EventBus } from '../../core/event-bus';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { type Prepared, prepared } from '../../shared/goods/prepared-item';
import { isSoldBy } from '../../shared/goods/price-mode';
import type { CartEditDiff } from '../../shared/ordering/join-ordercard/join-ordercard.component';
import { Cart } from './cart';
import type { TruckItemView } from './truck-item-view';

/** Has the pieces of an item changed in the popup that also puts them into the cart. */
@Injectable()
export class ItemEdit {
  private readonly cart = inject(Cart);
  private readonly http = inject(HttpUtil);
  private readonly events = inject(EventBus);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly opening = new OneAtATime();

  /** What the popup is open for. */
  readonly sizedata = signal<Prepared<TruckItemView> | undefined>(undefined);
  private item!: TruckItemView;

  async addToCart(item: TruckItemView): Promise<void> {
    await this.opening.run(async () => {
      const offer = isSoldBy(PriceMode.SPEC_PRICE, item) ? await this.withLatestPrices(item) : item;
      if (!offer || !this.pages.isOpen('/tabs/order-card-new')) return;
      this.item = item;
      this.sizedata.set(withoutIdleStock(prepared(offer)));
    });
  }

  /** Takes over what the popup has done on the platform. */
  closeJoinOrdercard(payload: 'close' | 'delete' | CartEditDiff): void {
    this.sizedata.set(undefined);
    if (payload === 'close') return;
    if (payload === 'delete') this.cart.remove([this.item]);
    else void this.cart.reloadItem(this.item, payload);
    this.events.publish('getmytruck');
  }

  private async withLatestPrices(item: TruckItemView): Promise<TruckItemView | undefined> {
    const { success, data } = await this.http.getData('product/spottradeditem/showitembyid', { itemId: item.itemId });
    if (success) return { ...item, extJson: data.extJson };
    void this.dialogs.showToast('商品状态异常');
    return undefined;
  }
}

/** Of a single spec the popup would hold the user to the stock, also where that limits no order. */
function withoutIdleStock<Item extends Prepared<TruckItemView>>(item: Item): Item {
  if (item.itemStandardLength !== 1 || Number(item.inventoryLimit) === 2) return item;
  const sizeArray = item.sizeArray.map((group) => ({
    ...group,
    subSize: group.subSize.map((entry) => ({ ...entry, inventoryAmount: '' })),
  }));
  return { ...item, sizeArray };
}
