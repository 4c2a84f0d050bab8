import { Component, computed, inject, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { addIcons } from 'ionicons';
import { chevronBack } from 'ionicons/icons';
import { type ApiResult, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { Tick } from '../../shared/forms/tick';
import { ListEnd } from '../../shared/lists/list-end';
import { PagedList } from '../../shared/lists/paged-list';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { PhoneBackDirective } from '../../shared/phone-back.directive';
import { OrderLook } from './order-look';
import { OrderRows } from './order-rows';
import { OrderSummary } from './order-summary';
import { partnerName } from './order-texts';
import { type Confirmation, isReceived, mayHaveChanged, ReceiptPassword } from './receipt-password';
import { type ShownOrder, shownOrder } from './shown-order';

const VIEW = { side: 'buyer', place: 'list' } as const;

/**
 * Over the buyer's list: all orders that wait to be received, to be confirmed together. `open(order)` begins with the
 * one whose button was tapped.
 */
@Component({
  selector: 'app-batch-receipt',
  imports: [IonIcon, IonModal, ListEnd, OrderRows, OrderSummary, PhoneBackDirective, ReceiptPassword, Tick],
  templateUrl: './batch-receipt.html',
  styleUrl: './batch-receipt.scss',
})
export class BatchReceipt {
  private readonly http = inject(HttpUtil);
  private readonly flags = inject(ReturnFlags);
  private readonly look = inject(OrderLook);
  protected readonly pressed = signal<ShownOrder | undefined>(undefined);
  /** The ids of the chosen orders, in the order in which they were chosen. */
  protected readonly chosen = signal<string[]>([]);
  protected readonly isShowComfirmWindow = signal(false);
  protected readonly waiting = new PagedList<ShownOrder>(
    10,
    async (pageNum, pageSize) => {
      const { userId = '', companyId = '' } = this.http.getUserAccess() ?? {};
      const request = { companyId, userId, pageNum, pageSize, orderState: '3' };
      return mapped(await this.http.getData('order/spotorder/querymyorderlist', request), (orders) =>
        orders.map((order) => shownOrder(order, VIEW)),
      );
    },
    'short page',
    ({ orderId }) => orderId,
  );
  /** The pressed one comes first, whether it is among those that are here or not. */
  protected readonly orders = computed(() => {
    const pressed = this.pressed();
    return pressed ? [pressed, ...this.waiting.rows.filter(({ orderId }) => orderId !== pressed.orderId)] : [];
  });
  private isDone = false;
  protected readonly view = VIEW;
  protected readonly partnerName = partnerName;

  constructor() {
    addIcons({ chevronBack });
  }

  open(order: ShownOrder): void {
    this.isDone = false;
    this.pressed.set(order);
    this.chosen.set([order.orderId]);
    this.waiting.clear();
    void this.waiting.restart();
  }

  protected close(): void {
    this.pressed.set(undefined);
  }

  /** First the question, then the list: the toolkit hides the page from screen readers for good when both go at once. */
  protected leave(): void {
    this.isDone = true;
    this.isShowComfirmWindow.set(false);
  }

  protected questionClosed(): void {
    this.isShowComfirmWindow.set(false);
    if (this.isDone) this.close();
  }

  protected addToReceiptList({ orderId }: ShownOrder): void {
    this.chosen.update((ids) => (ids.includes(orderId) ? ids.filter((id) => id !== orderId) : [...ids, orderId]));
  }

  /** The first of its goods stands for an order. */
  protected firstRow(order: ShownOrder): ShownOrder {
    return { ...order, orderRowList: order.orderRowList.slice(0, 1) };
  }

  protected readonly confirmAll = async (confirmation: Confirmation): Promise<ApiResult<unknown>> => {
    const orderIdArray = this.chosen();
    const receipt = { userId: this.http.viewer(), orderIdArray, ...confirmation };
    const reply = await this.http.doOnce(
      'order/spotorder/confirmgoodsreceiptarray',
      receipt,
      this.look.for(orderIdArray, isReceived),
    );
    // The list lies right below. Without a line it couldn't be had either, and would say so in place of what the user reads.
    const isUnseen = !reply.success && reply.isUnknown;
    if (mayHaveChanged(reply) && !isUnseen) this.flags.leave({ shouldRefreshList: true });
    return reply;
  };
}
