import { inject, Injectable } from '@angular/core';
import type { EvaluationEntry } from '../../../api/after-sale';
import { CouponType } from '../../../api/marketing';
import type { SpotItem } from '../../../api/product';
import { mayBeDone } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { EventBus } from '../../core/event-bus';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { OFF_SHELF } from '../../shared/goods/ordering-window';
import { OpenChat } from '../../shared/messages/open-chat';
import { CartAdditions } from '../../shared/ordering/cart-additions';
import { reasonNotAdded } from '../../shared/ordering/join-ordercard/cart-writes';
import { OrderHandOver } from '../../shared/ordering/order-hand-over';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { additionsOf, orderAgain, rowsByItem } from './order-again';
import type { OrderAction, OrderViewer, RowAction } from './order-buttons';
import { firstPicture, storedPicture } from './order-texts';
import { refundStep } from './refund-step';
import type { ShownOrder, ShownRow } from './shown-order';

/** Time to read a first toast before the next takes its place. */
const READ_FOR = 1500;

/** Where an action was chosen. */
export interface ActionPlace extends OrderViewer {
  /** The order's place in the list below or here: the list looks there for what has changed. */
  index?: string | number;
}

/** How other pages are told where the buyer comes from. */
const roads = {
  detail: { sourcePage: 'OrderDetailPage', fromwhere: 'orderDetail' },
  list: { sourcePage: 'OrderList4BuyerPage', fromwhere: 'orderList' },
} as const;

/** The page of an order asks for its new address itself, and the seller's list looks up suppliers. */
type Action = Exclude<OrderAction | RowAction, 'modifyAddress' | 'supplier'>;

/** What buyers and sellers do with an order, from its page and from the lists. Each of them provides its own. */
@Injectable()
export class OrderActions {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly events = inject(EventBus);
  private readonly flags = inject(ReturnFlags);
  private readonly chat = inject(OpenChat);
  private readonly handOver = inject(OrderHandOver);
  private readonly additions = inject(CartAdditions);
  private readonly work = new OneAtATime();

  /** Does what a button says, once for a double tap. True when the order is another one now, or gone. */
  async act(action: Action, order: ShownOrder, at: ActionPlace, row?: ShownRow): Promise<boolean> {
    return !!(await this.work.run(() => this.start(action, order, at, row)));
  }

  /** Writes to the other side, with the order at hand. */
  goWebChat(order: ShownOrder, side: OrderViewer['side']): Promise<void> {
    const partner =
      side === 'buyer'
        ? { companyId: order.sellCompanyId, companyName: order.sellCompanyName }
        : {
            companyId: order.buyCompanyId,
            companyName: order.buyCompanyName || order.buyerPhone,
            userId: order.userId,
          };
    const { orderId, itemName = '', orderSumAmount, sumPrice } = order;
    const card = { orderId, userType: side, name: itemName, sunAmount: orderSumAmount, sumPrice };
    return this.chat.openChat(partner, { order: { ...card, avatar: firstPicture(order.briefPath) } });
  }

  /** Has the buyer choose another address. True once the platform was asked: it may say that the order has changed. */
  async modifyAddress({ orderId }: ShownOrder): Promise<boolean> {
    const { data } = await this.pages.ask('/my-address/my-address-select', {}, 'myAddressSelectCallback');
    const { province, city, region, addressee, contactPhone, address } = data ?? {};
    if (!addressee || !contactPhone || !address) return false;
    const reply = await this.http.getData('order/spotorder/changeaddress', {
      ...{ province, city, region, addressee, contactPhone, address },
      userId: this.http.viewer(),
      zipCode: '000000',
      orderId,
    });
    await this.dialogs.showToast(reply.success ? '修改成功' : reasonOf(reply, '修改失败'));
    return true;
  }

  private async start(action: Action, order: ShownOrder, at: ActionPlace, row?: ShownRow): Promise<boolean | void> {
    const { orderId } = order;
    const { side: userType, index } = at;
    const ofRow = { orderId, rowId: row?.rowId };
    const { sourcePage, fromwhere } = roads[at.place];

    switch (action) {
      case 'cancelOrder':
        return this.pages.open('/my-order/order-cancel', {
          orderData: order,
          refreshIndex: index,
          sourcePage,
        });
      case 'confirmReceipt':
        return this.pages.open('/my-order/confirm-receipt', { orderData: order, spliceIndex: index });
      case 'paymentFeedback':
        return this.pages.open('/my-order/payment-feedback', { orderData: order, spliceIndex: index });
      case 'delivery':
        return this.pages.open('/my-order/order-delivery', { orderId, spliceIndex: index });
      case 'exchange':
        return this.pages.open('/my-order/order-exchange', { ...ofRow, userType: 'seller', spliceIndex: index });
      // As "seller" it shows the records of every row, however it was sold.
      case 'afterSaleDetail':
        return this.pages.open('/my-order/oreder-after-sale', { ...ofRow, userType: 'seller' });
      case 'showPayment':
        return this.pages.open('/place-order/spot-payment', this.paymentRoad(order, at));
      case 'showPayInfo':
        return this.pages.open('/place-order/bank-transfer', { ...this.paymentRoad(order, at), readonly: true });
      case 'doEvaluation':
        return this.doEvaluation(order, index);
      case 'refund': {
        const isDirect = userType === 'seller' && at.place === 'list';
        const step = isDirect ? '/my-order/order-refund' : refundStep(order, userType, row);
        if (typeof step === 'object') return this.dialogs.showToast(step.refusal);
        const query = { ...ofRow, userType, spliceIndex: index };
        return this.pages.open(step, query);
      }
      case 'logistics':
        return this.logistics(orderId, at);
      case 'deleteOrder':
        return this.deleteOrder(orderId);
      case 'addOrderCar':
        return this.addOrderCar(order);
      case 'reSubmitOrder':
        return this.reSubmitOrder(order, fromwhere);
    }
  }

  private paymentRoad(order: ShownOrder, { place, index }: ActionPlace) {
    return {
      orderData: [order],
      refreshIndex: index,
      offsetDeposit: order.offsetDeposit,
      ...roads[place],
    };
  }

  private async doEvaluation(order: ShownOrder, refreshIndex: ActionPlace['index']): Promise<void> {
    const { sellCompanyId, sellCompanyName, orderId, orderRowList } = order;
    const entries = orderRowList
      .filter((row, place) => row.itemId !== orderRowList[place - 1]?.itemId)
      .map(({ itemName, briefPath, itemId, productId }): EvaluationEntry => ({
        ...{ itemName, briefPath: storedPicture(briefPath), itemId, productId },
        ...{ scoreQuality: 5, evaluationContent: '', evaluationClass: 1, evaluationPic: '' },
      }));
    const query = { sellCompanyId, sellCompanyName, orderId, refreshIndex, orderList: entries };
    await this.pages.open('/my-order/order-evaluation', query);
  }

  private async logistics(orderId: string, { side: userType, index: refreshIndex }: ActionPlace): Promise<void> {
    const isHere = this.pages.mark();
    const reply = await this.dialogs.covered(() => this.http.getData('order/order/queryorderlogistics', { orderId }));
    if (!isHere()) return;
    if (!reply.success) return this.dialogs.showToast(reasonOf(reply));
    const { logistics, orderLogistics, orderState } = reply.data;
    if (!logistics?.length) return this.dialogs.showToast('该订单还未发货');
    const shown = { orderLogistics: orderLogistics ?? [], refreshIndex, userType, orderState };
    await (logistics.length > 1
      ? this.pages.open('/my-order/logistics-info', { ...shown, logistics })
      : this.pages.open('/my-order/logistics-detail', { ...shown, logisticsData: logistics[0] }));
  }

  private async deleteOrder(orderId: string): Promise<boolean> {
    if (!(await this.dialogs.confirm({ message: '确定要删除吗？', short: true, ok: '确认' }))) return false;
    const reply = await this.dialogs.covered(() => this.http.getData('order/spotorder/delorder', { orderId }));
    await this.dialogs.showToast(reply.success ? '删除成功' : reasonOf(reply));
    return reply.success;
  }

  /** Puts the goods of an order that lapsed back into the cart. */
  private async addOrderCar(order: ShownOrder): Promise<void> {
    const { userId = '', companyId = '' } = this.http.getUserAccess() ?? {};
    const additions = additionsOf(order, { userId, companyId });
    const { refusal, hasAdded } = await this.dialogs.covered(() => this.additions.add(additions));
    // Some of it may be there all the same.
    this.flags.leave({ isNeedReloadOrderCarData: true });
    this.events.publish('getmytruck');
    if (hasAdded || !refusal) await this.dialogs.showToast('已加入订货车');
    if (!refusal) return;
    const sayRest = () => this.dialogs.showToast(reasonNotAdded(refusal));
    // Part of it is there: that can be read first.
    if (hasAdded) setTimeout(() => void sayRest(), READ_FOR);
    else await sayRest();
  }

  /** Leads to the confirmation of the same order, at today's offers. */
  private async reSubmitOrder(order: ShownOrder, fromwhere: 'orderDetail' | 'orderList'): Promise<void> {
    const isHere = this.pages.mark();
    await this.dialogs.covered(async () => {
      const offers: SpotItem[] = [];
      for (const [{ itemId }] of rowsByItem(order)) {
        const reply = await this.http.getData('product/spottradeditem/showitembyid', { itemId });
        // What the network keeps away isn't off the shelf: the order would lack it unnoticed.
        if (!reply.success && mayBeDone(reply)) return this.dialogs.showToast(reasonOf(reply));
        if (reply.success && Number(reply.data.itemState) !== OFF_SHELF) offers.push(reply.data);
      }
      if (!offers.length) return this.dialogs.showToast('提交失败!该订单的商品可能已经下架了。');
      const again = orderAgain(order, offers, this.http.getUserAccess()?.companyId ?? '');
      const prepared = await this.handOver.prepare([again], CouponType.CASH_COUPON);
      if (isHere()) await this.handOver.confirm(prepared, { fromwhere });
    });
  }
}
