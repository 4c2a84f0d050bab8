import { inject, Injectable } from '@angular/core';
import type { TruckAddition, TruckGoods } from '../../../../api/order';
import type { Refused } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { EventBus } from '../../../core/event-bus';
import { HttpUtil } from '../../../core/http-util';
import { reasonOf } from '../../../core/reason-of';
import { CartAdditions, rowsInCart } from '../cart-additions';
import { ReturnFlags } from '../return-flags';
import type { CartEditDiff } from './cart-edit-diff';
import type { Orderable } from './chosen-goods';

/** Puts goods into the cart and changes what lies there. Tells the user how it went. */
@Injectable({ providedIn: 'root' })
export class CartWrites {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly events = inject(EventBus);
  private readonly flags = inject(ReturnFlags);
  private readonly additions = inject(CartAdditions);

  /** True when the goods are in the cart. */
  async addToCart(item: Orderable, rows: TruckGoods[]): Promise<boolean> {
    if (!(await this.addOrderRow(item, rows, { truckInviteList: [], refreshDateFlag: true }))) return false;
    // The cart tab loads anew when it is shown next.
    this.flags.leave({ isNeedReloadOrderCarData: true });
    void this.dialogs.showToast('已加入订货车');
    this.events.publish('getmytruck');
    return true;
  }

  /** Changes, then deletes, then adds rows, and notes in `saved` what is done. False when something failed: it stops there. */
  async changeOrder(item: Orderable, edit: CartEditDiff, saved: CartEditDiff): Promise<boolean> {
    const changed = await this.changeOrderRows(edit.change);
    saved.change.push(...changed);
    if (changed.length < edit.change.length) return false;
    if (edit.delete.length && !(await this.deleteOrderRow(edit.delete))) return false;
    saved.delete.push(...edit.delete);
    if (edit.add.length && !(await this.addOrderRow(item, edit.add, {}, saved))) return false;
    saved.add.push(...edit.add);
    return true;
  }

  /** The rows that the cart has of an item by now. Nothing where they can't be had. */
  async rowsOf({ itemId }: Orderable): Promise<TruckGoods[] | undefined> {
    const { success, data } = await this.additions.inCart(itemId);
    return success ? rowsInCart(data, itemId) : undefined;
  }

  /** Takes the whole item out of the cart. */
  async deleteItem(truckId: string): Promise<boolean> {
    const reply = await this.http.getData('order/ordertruck/deltruck', { truckIdList: [truckId] });
    void this.dialogs.showToast(reply.success ? '删除成功!' : reasonOf(reply, FAILED));
    return reply.success;
  }

  /** The rows that have changed. */
  private async changeOrderRows(rows: TruckGoods[]): Promise<TruckGoods[]> {
    const replies = await Promise.all(
      rows.map(({ goodsRowId, goodsAmount }) =>
        this.http.getData('order/ordertruck/changegoodsamont', { goodsRowId: goodsRowId!, goodsAmount }),
      ),
    );
    const refused = replies.find((reply) => !reply.success);
    if (refused) void this.dialogs.showToast(reasonOf(refused, FAILED));
    return rows.filter((_, index) => replies[index].success);
  }

  private async deleteOrderRow(rows: TruckGoods[]): Promise<boolean> {
    const goodsRowIdList = rows.map(({ goodsRowId }) => goodsRowId!);
    const reply = await this.http.getData('order/ordertruck/delgoodsrow', { goodsRowIdList });
    if (!reply.success) void this.dialogs.showToast(reasonOf(reply, FAILED));
    return reply.success;
  }

  private async addOrderRow(
    item: Orderable,
    truckGoodsList: TruckGoods[],
    more: Pick<TruckAddition, 'truckInviteList' | 'refreshDateFlag'> = {},
    of?: object,
  ): Promise<boolean> {
    const user = this.http.getUserAccess();
    const addition = {
      userId: user?.userId ?? '',
      companyId: user?.companyId ?? '',
      itemId: item.itemId,
      itemCompanyId: sellerOf(item),
      priceMode: item.priceMode,
      goodsClass: goodsClassOf(item),
      truckGoodsList,
      ...more,
    };
    const { refusal } = await this.additions.add([addition], of);
    if (refusal) void this.dialogs.showToast(reasonNotAdded(refusal));
    return !refusal;
  }
}

const FAILED = '操作失败!';

export const reasonNotAdded = (refusal: Refused): string =>
  refusal.data.errorCode === 'truck_rowoverflow_error_busi' ? '订货车已满！' : reasonOf(refusal, '提交失败');

/** On an item of the cart `companyId` is the buyer. */
const sellerOf = ({ itemCompanyId, goodsCompanyId, companyId = '' }: Orderable): string =>
  itemCompanyId || goodsCompanyId || companyId;

/** The finest class. Orders know men's wear by its longer name. */
function goodsClassOf({ goodClassStr }: Orderable): string {
  const finest = goodClassStr.split(',')[2] ?? '';
  return finest === '男' ? '男装' : finest;
}
