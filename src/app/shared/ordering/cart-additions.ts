import { inject, Injectable } from '@angular/core';
import type { TruckAddition, TruckGoods, TruckItem } from '../../../api/order';
import { type ApiResult, mapped, type Refused } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { compactSpec } from '../goods/spec-text';

/** The rows that the cart has of an item. */
export const rowsInCart = (cart: TruckItem[], itemId: string): TruckGoods[] =>
  cart.filter((item) => item.itemId === itemId).flatMap(({ truckGoodsList }) => truckGoodsList ?? []);

/** Whether the cart has so much more of it than before. */
const has = (now: TruckItem[], before: TruckItem[], { itemId, truckGoodsList }: TruckAddition): boolean =>
  truckGoodsList.every(({ productStandard, goodsAmount }) => {
    const [piecesNow, piecesBefore] = [now, before].map((cart) =>
      rowsInCart(cart, itemId)
        .filter((row) => compactSpec(row.productStandard) === compactSpec(productStandard))
        .reduce((sum, row) => sum + Number(row.goodsAmount), 0),
    );
    return piecesNow >= piecesBefore + Number(goodsAmount);
  });

/** Puts goods into the cart, and nothing twice: what an earlier try has put there without an answer counts. */
@Injectable({ providedIn: 'root' })
export class CartAdditions {
  private readonly http = inject(HttpUtil);
  /** The items that are in the cart of additions that have failed in part, by what was to be added. */
  private readonly begun = new Map<string, Set<string>>();

  /**
   * Gives the latest refusal, if there was any, and whether others have gone into the cart all the same. What is written in
   * a form of its own says so by `of`; else it is one thing to add to an item, wherever that is done.
   */
  async add(additions: TruckAddition[], of?: object): Promise<{ refusal?: Refused; hasAdded: boolean }> {
    const cart = await this.inCart(additions.length === 1 ? additions[0].itemId : '');
    const name = JSON.stringify(additions);
    const added = this.begun.get(name) ?? new Set();
    let refusal: Refused | undefined;
    let hasAdded = false;
    const addOne = async (addition: TruckAddition): Promise<void> => {
      const { itemId, truckGoodsList } = addition;
      if (added.has(itemId) && (!cart.success || has(cart.data, [], addition))) return;
      const known = [cart];
      const reply = await this.http.doOnce('order/ordertruck/addordertruck', addition, {
        of: of ?? `cart ${itemId}`,
        says: truckGoodsList.map(({ productStandard, goodsAmount }) => [productStandard, goodsAmount]),
        see: async () => known.pop() ?? this.inCart(itemId),
        made: (sent, now, before) => has(now, before, sent),
        corrected: 'add',
        unseen: null,
      });
      if (!reply.success) refusal = reply;
      else {
        added.add(itemId);
        hasAdded = true;
      }
    };
    await Promise.all(additions.map(addOne));
    if (refusal && added.size) this.begun.set(name, added);
    else this.begun.delete(name);
    return { refusal, hasAdded };
  }

  /** What lies in the cart of this item, or all of it. */
  async inCart(itemId: string): Promise<ApiResult<TruckItem[]>> {
    const all = { userId: this.http.viewer(), itemId, pageNum: 1, pageSize: 10_000 };
    return mapped(await this.http.getData('order/ordertruck/getmytruck', all), (sellers) =>
      sellers.flatMap(({ truckItemList }) => truckItemList ?? []),
    );
  }
}
