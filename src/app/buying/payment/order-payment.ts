import { computed, Directive, inject, input } from '@angular/core';
import type { SentOrder } from '../../../api/order';
import { backWithout } from '../../core/back-without';
import type { ApiResult } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import type { OnlineWay } from './payment-apps';
import { PaymentStep } from './payment-step';
import { wayOut } from './way-out';

/** Time to read that the payment is done. */
const READ_FOR = 1500;

/** What the pages on which orders are paid have in common. They provide the `PaymentStep`. */
@Directive()
export abstract class OrderPayment {
  /** The orders to pay. */
  readonly orderData = input([], { transform: (name?: string) => handedOver<SentOrder[]>(name) ?? [] });
  readonly sourcePage = input<string>();
  readonly fromwhere = input<string>();
  readonly refreshIndex = input<string>();

  protected readonly payment = inject(PaymentStep);
  protected readonly pages = inject(Pages);
  protected readonly dialogs = inject(Dialogs);
  private readonly flags = inject(ReturnFlags);
  private readonly leaving = new OneAtATime();

  protected readonly orderIdList = computed(() => this.orderData().map(({ orderId }) => orderId));
  /** How the buyer came here, for the page that he may go on to. */
  protected readonly road = computed(() => ({
    sourcePage: this.sourcePage(),
    fromwhere: this.fromwhere(),
    refreshIndex: this.refreshIndex(),
  }));
  protected readonly wayOut = computed(() => wayOut(this.road()));

  constructor() {
    backWithout(this.orderData);
  }

  protected get isPaid(): boolean {
    return this.payment.isPaid(this.orderIdList().join());
  }

  /** Pays in another app and goes on to the orders. */
  protected async payInApp(
    way: OnlineWay,
    prepare: (userIp: string) => Promise<ApiResult<unknown>>,
    saysWhy = false,
  ): Promise<void> {
    const subject = this.orderIdList().join();
    // The pages below have to know even if the buyer goes back by himself.
    const tell = () => this.flags.leave(this.wayOut().flags);
    if (await this.payment.pay({ subject, way, prepare, saysWhy }, READ_FOR, tell)) await this.hideModal();
    // It may be paid all the same, here or on another phone, or over.
    else tell();
  }

  /**
   * Goes on from an order that is paid already: in an app for which the phone has thrown this page away, or on another
   * phone. Not while the buyer is paying, nor where he has left.
   */
  protected async goOnPaid(orderId: string, message: string): Promise<void> {
    await this.payment.work.run(() => {
      if (!this.payment.isSeen || orderId !== this.orderIdList()[0]) return;
      void this.dialogs.showToast(message);
      return this.hideModal();
    });
  }

  /** Shows the order, or all of them: on the page below that the buyer comes from, or in the place of this one. */
  protected async hideModal(): Promise<void> {
    await this.leaving.run(async () => {
      if (!this.payment.isSeen) return;
      const { flags, toDetail, isBelow } = this.wayOut();
      const [orderId] = this.orderIdList();
      this.flags.leave(flags);
      // The cashier below it goes, too: it asks for the whole sum.
      if (!isBelow && this.pages.isOpen('/place-order/bank-transfer'))
        await this.pages.backTo('/place-order/spot-payment', { orderData: this.orderData() });
      if (toDetail && isBelow) return this.pages.backTo('/my-order/order-detail', { orderId });
      if (toDetail) return this.pages.replace('/my-order/order-detail', { orderId });
      // Below it may show another tab.
      if (isBelow) await this.pages.backTo('/my-order/order-list');
      await this.pages.replace('/my-order/order-list', { state: '全部' });
    });
  }
}
