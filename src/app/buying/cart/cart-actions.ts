/*
 * Carries out what the user wants done with cart items: delete them, move them to the collection,
 * clear those that are off the shelves, or go on to ordering. Each action takes its items from the
 * cart at the tap and runs through one shared `work`, whose `busy` is public. Deleting goes to the
 * platform first, and the cart on the screen follows only after success.
 */
import { inject, Injectable } from '@angular/core';
import { Dialogs } from '../../core/dialogs';
import { EventBus } from '../../core/event-bus';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { collectableGoods } from '../../shared/collecting/collect-and-follow';
import { OrderHandOver } from '../../shared/ordering/order-hand-over';
import { Cart } from './cart';
import { markedGoods, orderRefusal } from './cart-order';
import type { TruckItemView } from './truck-item-view';

/**
 * The keys are also the names of the private methods that `showAlert` calls through `this[kind]`,
 * so a key and its method must be renamed together.
 */
const questions = {
  delete: '确定要删除吗？',
  move: '确定要移到收藏夹吗？',
  deleteOffShelves: '确定要清空吗？',
};

/** For a message with the name of a product in it. */
const READING_TIME = 4000;

/** What becomes of the marked items: they are deleted, collected or ordered. One thing at a time. */
@Injectable()
export class CartActions {
  private readonly cart = inject(Cart);
  private readonly http = inject(HttpUtil);
  private readonly events = inject(EventBus);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly handOver = inject(OrderHandOver);
  private readonly work = new OneAtATime();
  readonly busy = this.work.busy;

  /** Asks first. */
  async showAlert(kind: keyof typeof questions): Promise<void> {
    // Those that are meant, also when the list comes anew meanwhile, without marks.
    const items = kind === 'deleteOffShelves' ? this.cart.offShelvesData() : this.cart.marked();
    if (!items.length) return this.dialogs.showToast('请选择要操作的商品!');
    // The outcome is returned as text and shown after the work has ended. An empty text, as after
    // a refusal or a successful move, shows nothing.
    const message = await this.work.run(async () => {
      const isMeant = await this.dialogs.confirm({ message: questions[kind], short: true });
      return isMeant ? this[kind](items) : '';
    });
    if (message) await this.dialogs.showToast(message);
  }

  /** Leads to the page where the marked items are ordered, with the coupons that save most. */
  async confirmOrder(): Promise<void> {
    const marked = this.cart.marked();
    // Checked before any work begins, so a refused order costs no request.
    const refusal = orderRefusal(marked);
    if (refusal) return this.dialogs.showToast(refusal);
    await this.work.run(async () => {
      // Taps that follow change nothing of this order.
      const preparing = this.handOver.prepare(markedGoods(this.cart.data()));
      // Both are started before either is awaited, so the check for outdated items doesn't wait
      // for the order to be prepared.
      const [order, outdated] = await Promise.all([preparing, this.cart.outdated(marked)]);
      // The user may have left the cart meanwhile, and then gets neither the order page nor the
      // message.
      if (!this.pages.isOpen('/tabs/order-card-new')) return;
      if (!outdated.length) return this.handOver.confirm(order);
      // The message names the first outdated product. With three outdated, the name is followed by
      // the count 3, which includes the named one.
      const [{ productName }] = outdated;
      const others = outdated.length > 1 ? `等${outdated.length}款商品` : '';
      await this.dialogs.showToast(`“${productName}”${others}已更新，请核对后再结算`, READING_TIME);
    });
  }

  private async delete(items: TruckItemView[]): Promise<string> {
    return (await this.deleteItem(items)) ? '操作成功' : '操作失败';
  }

  private async move(items: TruckItemView[]): Promise<string> {
    const { userId = '', companyId = '' } = this.http.getUserAccess() ?? {};
    const { success } = await this.http.getData('commons/collection/dobatchcollection', {
      userId,
      companyId,
      beColIdStr: items.map(({ itemId }) => itemId).join(','),
      targetUrl: 'ProductDetailComponent',
      collectionType: 1,
      collectionState: 1,
      remarksStr: items.map(
        (item) => collectableGoods({ ...item, showPrice: item.priceList?.[0]?.priceValue ?? item.showPrice }).remarks,
      ),
    });
    // Collecting comes before deleting, so a failure here leaves the cart untouched. If only the
    // deletion fails, the items are collected all the same.
    if (!success) return '抱歉，操作失败了!';
    return (await this.deleteItem(items)) ? '' : '操作失败';
  }

  private async deleteOffShelves(items: TruckItemView[]): Promise<string> {
    return (await this.deleteTruck(items)) ? '操作成功' : '抱歉，操作失败了!';
  }

  /**
   * Deletes in two steps, first the goods rows and then the items that held them. The second step
   * is left out if the first fails.
   */
  private async deleteItem(items: TruckItemView[]): Promise<boolean> {
    const goodsRowIdList = items.flatMap(({ truckGoodsList }) => truckGoodsList.map(({ goodsRowId }) => goodsRowId!));
    // None are left where an earlier try broke off halfway.
    if (goodsRowIdList.length) {
      const { success } = await this.http.getData('order/ordertruck/delgoodsrow', { goodsRowIdList });
      if (!success) return false;
    }
    const isDone = await this.deleteTruck(items);
    // The rows may be gone on the platform while their items remain, so the cart is fetched anew
    // to show what is really there.
    if (!isDone) void this.cart.getmytruck();
    return isDone;
  }

  /**
   * Also used alone for items that are off the shelves, whose rows are not deleted separately.
   */
  private async deleteTruck(items: TruckItemView[]): Promise<boolean> {
    const { success } = await this.http.getData('order/ordertruck/deltruck', {
      truckIdList: items.map(({ truckId }) => truckId!),
    });
    if (success) this.cart.remove(items);
    // Published after a failure too. CartClasses reloads its classes and totals on it.
    this.events.publish('getmytruck');
    return success;
  }
}
