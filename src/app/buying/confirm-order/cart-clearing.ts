import { inject, Injectable } from '@angular/core';
import type { TruckGoods, TruckItem } from '../../../api/order';
import { type ApiResult, mayBeDone } from '../../core/api-result';
import { EventBus } from '../../core/event-bus';
import { HttpUtil } from '../../core/http-util';
import { networkOr } from '../../core/session/renewal';
import { compactSpec } from '../../shared/goods/spec-text';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import type { OrderedItem } from './order-goods';

const CART_CHANGED = { isNeedReloadOrderCarData: true };
/** Where the phone doesn't tell that the network is back. */
const ASK_AGAIN_AFTER = 5000;

type Line = Pick<TruckItem, 'truckId' | 'truckGoodsList'>;

/** Takes out of the cart what was ordered from it. What has come there since the order was begun stays. */
@Injectable({ providedIn: 'root' })
export class CartClearing {
  private readonly http = inject(HttpUtil);
  private readonly events = inject(EventBus);
  private readonly flags = inject(ReturnFlags);

  async clear(goods: OrderedItem[]): Promise<void> {
    const items = goods.filter(({ truckId }) => truckId);
    if (!items.length) return;
    // Whoever is quicker than the platform doesn't find it marked there, to be ordered once more.
    this.flags.leave(CART_CHANGED);
    const lines = await this.linesOf(items);
    const rows = items.flatMap((item) => withIds(item, lines)).filter(({ goodsRowId }) => goodsRowId);
    const ordered = new Map(rows.map(({ goodsRowId, goodsAmount }) => [goodsRowId, goodsAmount]));
    const left = ({ goodsRowId, goodsAmount }: TruckGoods) => Number(goodsAmount) - (ordered.get(goodsRowId) ?? 0);
    const inCart = lines.flatMap(({ truckGoodsList }) => truckGoodsList ?? []);
    for (const row of inCart.filter((one) => ordered.has(one.goodsRowId) && left(one) > 0)) {
      const rest = { goodsRowId: row.goodsRowId!, goodsAmount: left(row) };
      await this.answered(() => this.http.getData('order/ordertruck/changegoodsamont', rest));
    }
    const goodsRowIdList = inCart.filter((row) => left(row) <= 0).map(({ goodsRowId }) => goodsRowId!);
    const known = [lines];
    await this.answered(async () => {
      // While an earlier try had no answer, another size of the same item may have come there.
      const now = known.pop() ?? (await this.linesOf(items));
      const reply = await this.http.getData('order/ordertruck/delgoodsrow', { goodsRowIdList });
      const truckIdList = now.flatMap(({ truckId, truckGoodsList }) =>
        truckId && truckGoodsList?.every(({ goodsRowId }) => goodsRowIdList.includes(goodsRowId!)) ? truckId : [],
      );
      if (!reply.success || !truckIdList.length) return reply;
      return this.http.getData('order/ordertruck/deltruck', { truckIdList });
    });
    this.flags.leave(CART_CHANGED);
    this.events.publish('getmytruck');
  }

  /** The items as the cart has them now; as they were ordered where it can't be had. */
  private async linesOf(items: OrderedItem[]): Promise<Line[]> {
    const all = { userId: this.http.viewer(), itemId: '', pageNum: 1, pageSize: 10_000 };
    const { success, data } = await this.answered(() => this.http.getData('order/ordertruck/getmytruck', all));
    if (!success) return items.map((item) => (item.isWhole ? item : { ...item, truckId: '' }));
    const truckIds = items.map(({ truckId }) => truckId);
    return data.flatMap(({ truckItemList }) => truckItemList ?? []).filter(({ truckId }) => truckIds.includes(truckId));
  }

  /** Asks until there is an answer: what stays in the cart is ordered once more. Ends with the buyer's session. */
  private async answered<T>(ask: () => Promise<ApiResult<T>>): Promise<ApiResult<T>> {
    const buyer = this.http.viewer();
    const reply = await ask();
    if (reply.success || reply.isAnswered || !mayBeDone(reply)) return reply;
    await networkOr(ASK_AGAIN_AFTER);
    return this.http.viewer() === buyer ? this.answered(ask) : new Promise(() => undefined);
  }
}

/** What is ordered of an item. A size that was just added to it has its id in the cart alone. */
const withIds = ({ truckId, truckGoodsList }: OrderedItem, lines: Line[]): TruckGoods[] =>
  truckGoodsList.map((row) => {
    const standard = compactSpec(row.productStandard);
    const inCart = lines.find((line) => line.truckId === truckId)?.truckGoodsList;
    const known = inCart?.find(({ productStandard }) => compactSpec(productStandard) === standard);
    return { ...row, goodsRowId: row.goodsRowId || known?.goodsRowId };
  });
