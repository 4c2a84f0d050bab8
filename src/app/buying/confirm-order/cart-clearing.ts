import { inject, Injectable } from '@angular/core';
import type { TruckGoods, TruckItem } from '../../../api/order';
import { EventBus } from '../../core/event-bus';
import { HttpUtil } from '../../core/http-util';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import type { OrderedItem } from './order-goods';

const CART_CHANGED = { isNeedReloadOrderCarData: true };

/** Takes out of the cart what was ordered from it. What has come there since the order was begun stays. */
@Injectable({ providedIn: 'root' })
export class CartClearing {
  private readonly http = inject(HttpUtil);
  private readonly events = inject(EventBus);
  private readonly flags = inject(ReturnFlags);

  async clear(items: OrderedItem[]): Promise<void> {
    const rows = items.flatMap(({ truckGoodsList }) => truckGoodsList).filter(({ goodsRowId }) => goodsRowId);
    if (!rows.length) return;
    const ordered = new Map(rows.map(({ goodsRowId, goodsAmount }) => [goodsRowId, goodsAmount]));
    // Whoever is quicker than the platform doesn't find it marked there, to be ordered once more.
    this.flags.leave(CART_CHANGED);
    const lines = await this.linesOf(items);
    const left = ({ goodsRowId, goodsAmount }: TruckGoods) => Number(goodsAmount) - (ordered.get(goodsRowId) ?? 0);
    const inCart = lines.flatMap(({ truckGoodsList }) => truckGoodsList ?? []);
    for (const row of inCart.filter((one) => ordered.has(one.goodsRowId) && left(one) > 0)) {
      const rest = { goodsRowId: row.goodsRowId!, goodsAmount: left(row) };
      await this.http.getData('order/ordertruck/changegoodsamont', rest);
    }
    const goodsRowIdList = inCart.filter((row) => left(row) <= 0).map(({ goodsRowId }) => goodsRowId!);
    const { success } = await this.http.getData('order/ordertruck/delgoodsrow', { goodsRowIdList });
    const truckIdList = lines.flatMap(({ truckId, truckGoodsList }) =>
      truckId && truckGoodsList?.every((row) => left(row) <= 0) ? truckId : [],
    );
    if (success && truckIdList.length) await this.http.getData('order/ordertruck/deltruck', { truckIdList });
    this.flags.leave(CART_CHANGED);
    this.events.publish('getmytruck');
  }

  /** The items as the cart has them now; as they were ordered where it can't be had. */
  private async linesOf(items: OrderedItem[]): Promise<Pick<TruckItem, 'truckId' | 'truckGoodsList'>[]> {
    const all = { userId: this.http.viewer(), itemId: '', pageNum: 1, pageSize: 10_000 };
    const { success, data } = await this.http.getData('order/ordertruck/getmytruck', all);
    if (!success) return items.map((item) => (item.isWhole ? item : { ...item, truckId: '' }));
    const truckIds = items.map(({ truckId }) => truckId);
    return data.flatMap(({ truckItemList }) => truckItemList ?? []).filter(({ truckId }) => truckIds.includes(truckId));
  }
}
