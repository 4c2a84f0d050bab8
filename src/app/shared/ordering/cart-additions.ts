import { inject, Injectable } from '@angular/core';
import type { TruckAddition } from '../../../api/order';
import { type ApiResult, mapped, mayBeDone, type Refused } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { compactSpec } from '../goods/spec-text';

/** Pieces by item and combination of specs. */
type Pieces = ReadonlyMap<string, number>;

const keyOf = (itemId: string, spec: string) => `${itemId} ${compactSpec(spec)}`;

/** Whether the cart has so much more of it than before. */
const has = (now: Pieces, before: Pieces, { itemId, truckGoodsList }: TruckAddition): boolean =>
  truckGoodsList.every(({ productStandard, goodsAmount }) => {
    const key = keyOf(itemId, productStandard);
    return (now.get(key) ?? 0) >= (before.get(key) ?? 0) + Number(goodsAmount);
  });

/** Puts goods into the cart, and nothing twice: what an earlier try has put there without an answer counts. */
@Injectable({ providedIn: 'root' })
export class CartAdditions {
  private readonly http = inject(HttpUtil);
  /** What the cart had before additions that have failed, by what was to be added. */
  private readonly begun = new Map<string, Pieces>();

  /** Gives the latest refusal, if there was any, and whether others have gone into the cart all the same. */
  async add(additions: TruckAddition[]): Promise<{ refusal?: Refused; hasAdded: boolean }> {
    const itemId = additions.length === 1 ? additions[0].itemId : '';
    const now = await this.inCart(itemId);
    if (!now.success) return { refusal: now, hasAdded: false };
    const name = JSON.stringify(additions);
    const before = this.begun.get(name) ?? now.data;
    const missing = additions.filter((addition) => !has(now.data, before, addition));
    const replies: ApiResult<unknown>[] = [];
    for (const addition of missing) {
      const look = async () => mapped(await this.inCart(itemId), (pieces) => has(pieces, before, addition));
      replies.push(await this.http.doOnce('order/ordertruck/addordertruck', addition, look));
    }
    const refusal = replies.findLast((reply) => !reply.success);
    if (refusal && (replies.some(mayBeDone) || missing.length < additions.length)) this.begun.set(name, before);
    else this.begun.delete(name);
    return { refusal, hasAdded: replies.some(({ success }) => success) };
  }

  private async inCart(itemId: string): Promise<ApiResult<Pieces>> {
    const all = { userId: this.http.viewer(), itemId, pageNum: 1, pageSize: 10_000 };
    return mapped(await this.http.getData('order/ordertruck/getmytruck', all), (sellers) => {
      const items = sellers.flatMap(({ truckItemList }) => truckItemList ?? []);
      const pieces = items.flatMap((item) =>
        (item.truckGoodsList ?? []).map((row): [string, number] => [
          keyOf(item.itemId, row.productStandard),
          Number(row.goodsAmount),
        ]),
      );
      return new Map(pieces);
    });
  }
}
