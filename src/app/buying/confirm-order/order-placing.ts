import { inject, Injectable } from '@angular/core';
import type { SentOrder, SpotOrderSubmission } from '../../../api/order';
import { type ApiResult, failed, mayBeDone, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { atHand } from '../../core/own-storage';
import { Pages } from '../../core/pages';
import { pause } from '../../core/pause';
import { reasonOf, UNREACHABLE } from '../../core/reason-of';
import { OrderHandOver } from '../../shared/ordering/order-hand-over';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { pick } from '../../shared/pick';
import { readJson } from '../../shared/text/json';
import { ReceiptAddresses } from '../addresses/receipt-addresses';
import { wayOut } from '../payment/way-out';
import { CartClearing } from './cart-clearing';
import { itemsOf } from './order-goods';
import type { OrderInHand } from './order-in-hand';

/** Time to see that nothing is left to pay. */
const READ_FOR = 2000;
/** So many of the latest orders are looked at, beside those that a submission makes. */
const LATEST = 20;
/** The screen is covered no longer than that. */
const LONGEST = 60_000;

/**
 * An order that was sent, and not refused. It outlives the page, which may be loaded anew before the answer comes: what is
 * new among the buyer's latest orders then is what it has made.
 */
interface Sending {
  name: string;
  /** The latest ones before. Missing where the platform doesn't list them. */
  orderIds?: string[];
  /** What its buyer wanted: he may have corrected it since, and reads no "done" for that. */
  wishes: string;
}
const SENDING = 'ordersBefore';

interface Placement {
  order: OrderInHand;
  submission: SpotOrderSubmission;
  fromwhere?: 'orderDetail' | 'orderList';
}

/** Has the platform make the orders, and leads on from them. Nothing is ordered twice, whatever is tapped or lost. */
@Injectable()
export class OrderPlacing {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly flags = inject(ReturnFlags);
  private readonly cart = inject(CartClearing);
  private readonly addresses = inject(ReceiptAddresses);
  private readonly handOver = inject(OrderHandOver);

  readonly work = new OneAtATime();
  /** Stay here while the page that follows can't be had. */
  private placed?: { name: string; orders: SentOrder[] };
  private done?: string;

  /** It is made, or may be. */
  isDone({ name }: OrderInHand): boolean {
    return this.done === name;
  }

  /** False when the platform has refused: it may reckon with other prices, another freight or balance by now. */
  async place(placement: Placement): Promise<boolean> {
    const { order, submission } = placement;
    if (this.placed?.name === order.name) return this.goOn(placement, this.placed.orders);
    const uncover = await this.dialogs.loading(LONGEST);
    const reply = await this.send(order, submission);
    if (mayBeDone(reply)) {
      this.done = order.name;
      this.handOver.ordered(order);
    }
    if (reply.success && reply.data.length) {
      this.placed = { name: order.name, orders: reply.data };
      void this.cart.clear(itemsOf(order.goods));
      if (!unpaid(reply.data).length) await pause(READ_FOR);
    }
    uncover();
    if (this.placed?.name === order.name) return this.goOn(placement, this.placed.orders);
    if (reply.success || mayBeDone(reply)) return this.leadToOrders(placement);
    this.flags.leave({ isNeedReloadOrderCarData: true });
    // Whose session has just ended is asked to sign in again, and needs no second message.
    if (!this.http.signInPrompt.busy()) await this.tell(reasonOf(reply, '提交失败', UNREACHABLE), '确定');
    return false;
  }

  private async goOn({ fromwhere }: Placement, orders: SentOrder[]): Promise<true> {
    const road = { fromwhere, sourcePage: 'ConfirmOrderPage' };
    const { flags, toDetail } = wayOut(road);
    this.flags.leave(flags);
    if (!this.isOpen) {
      await this.dialogs.showToast('订单已提交，请到我的订单中查看');
    } else if (unpaid(orders).length) {
      // In the place of this page: no way back leads to goods that are ordered already.
      await this.pages.replace('/place-order/spot-payment', { ...road, orderData: unpaid(orders) });
    } else if (toDetail) {
      // The page below shows the order that lapsed, and offers to make it again.
      await this.pages.replace('/my-order/order-detail', { orderId: orders[0].orderId });
    } else await (fromwhere ? this.pages.back() : this.pages.replace('/my-order/order-list', { state: '全部' }));
    return true;
  }

  /** Nobody knows whether there are orders now: the buyer looks before he orders again. */
  private async leadToOrders({ fromwhere }: Placement): Promise<true> {
    this.flags.leave({ shouldRefreshList: true, isNeedReloadOrderCarData: true });
    await this.tell('没有收到平台的回复，订单可能已经提交。请先查看我的订单，以免重复下单。', '查看订单');
    if (!this.isOpen) return true;
    await (fromwhere === 'orderList'
      ? this.pages.back()
      : this.pages.replace('/my-order/order-list', { state: '全部' }));
    return true;
  }

  private async send({ name }: OrderInHand, submission: SpotOrderSubmission): Promise<ApiResult<SentOrder[]>> {
    const sent = readJson<Sending>(atHand.read(SENDING));
    const wishes = wishesOf(submission);
    if (sent?.name === name) {
      const latest = await this.latestOrders(submission);
      const made = latest.success && sent.wishes === wishes && madeOf(submission, latest.data, sent.orderIds);
      // It may be on its way still.
      return made ? succeeded(made) : failed();
    }
    const reply = await this.http.doOnce('order/spotorder/addspotorder', submission, {
      of: name,
      see: async (before?: SentOrder[]) => {
        const latest = await this.latestOrders(submission);
        // Where only the list of orders fails, it goes out. A gateway whose platform is away answers everything so.
        if (!latest.success && latest.isAnswered && !(await this.addresses.list()).success) return failed();
        const orderIds = latest.success ? idsOf(latest.data) : undefined;
        // Without a line nothing leaves.
        if (!before && (latest.success || latest.isAnswered || !mayBeDone(latest)))
          atHand.write(SENDING, JSON.stringify({ name, orderIds, wishes } satisfies Sending));
        return latest;
      },
      made: (_, now, before) => madeOf(submission, now, idsOf(before)),
      isSlow: true,
      unseen: null,
    });
    if (!mayBeDone(reply)) atHand.remove(SENDING);
    return reply;
  }

  private latestOrders({ orderList }: SpotOrderSubmission): Promise<ApiResult<SentOrder[]>> {
    const { userId = '', companyId = '' } = this.http.getUserAccess() ?? {};
    const page = { pageNum: 1, pageSize: LATEST + orderList.length };
    const query = { userId, companyId, orderState: '', afterSaleState: '', ...page };
    return this.http.getData('order/spotorder/querymyorderlist', query);
  }

  private async tell(message: string, ok: string): Promise<void> {
    const alert = await this.dialogs.alert({ message, buttons: [ok], backdropDismiss: false });
    await alert.onDidDismiss();
  }

  private get isOpen(): boolean {
    return this.pages.isOpen('/place-order/confirm-order');
  }
}

/** Where the goods go, how, and what the sellers are told. */
const wishesOf = (submission: SpotOrderSubmission): string =>
  JSON.stringify([
    pick(submission, ['province', 'city', 'region', 'address', 'addressee', 'contactPhone']),
    submission.orderList.map((order) => pick(order, ['freightOption', 'buyLeaveWord'])),
  ]);

const idsOf = (orders: SentOrder[]): string[] => orders.map(({ orderId }) => orderId);

/** What a submission has made among the latest orders; false unless all of it is there. */
function madeOf({ orderList }: SpotOrderSubmission, latest: SentOrder[], before?: string[]): SentOrder[] | false {
  const isNew = latest.filter(({ orderId }) => before && !before.includes(orderId));
  const made = orderList.flatMap(
    ({ sellCompanyId, orderSumAmount }) =>
      isNew.find((one) => one.sellCompanyId === sellCompanyId && Number(one.orderSumAmount) === orderSumAmount) ?? [],
  );
  return made.length === orderList.length && made;
}

/**
 * Those for which something is left to pay, at the platform's own prices. Coupons may have paid for one seller's goods
 * alone: nobody can be asked to pay that order with the others.
 */
const unpaid = (orders: SentOrder[]) => orders.filter(({ dealPrice }) => Number(dealPrice) !== 0);
