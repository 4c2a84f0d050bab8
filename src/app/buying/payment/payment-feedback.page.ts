/*
 * Lets a buyer report a bank transfer: he picks the day and a picture of the receipt, and the page
 * stores the picture, sends a voucher for the payment that is still to come, and closes. The order
 * is loaded by the id that the page below hands over, and what was loaded decides the state shown
 * and whether the button can be pressed. Sending runs one at a time and ends by leaving flags for
 * the pages below, whether the platform took the voucher or not.
 */
import { Component, computed, inject, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { OrderState, PayState, type SentOrder } from '../../../api/order';
import { backWithout } from '../../core/back-without';
import { BelongType } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { failureOf } from '../../core/reason-of';
import { holdsInput } from '../../core/unsaved-input';
import { DateField } from '../../shared/forms/date-field';
import { field, problemOf } from '../../shared/forms/field';
import { FormUploads } from '../../shared/forms/form-uploads';
import { Forms } from '../../shared/forms/forms';
import { LoadState } from '../../shared/loading/load-state';
import { ImgOneSelectComponent } from '../../shared/media/pickers/img-one-select.component';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { PageHeader } from '../../shared/page-header/page-header';
import { addDate, getDate } from '../../shared/text/dates';
import { loadedOrder } from '../orders/loaded-order';
import { stateTexts } from '../orders/order-codes';
import { OrderLook } from '../orders/order-look';
import type { ShownOrder } from '../orders/shown-order';
import { transferIdOf } from './transfer';

/** The user has time to read that it was sent. */
const CLOSE_AFTER = 2000;
/** So many days back a transfer can be reported. */
const EARLIEST = 20;

/** A buyer tells that he has made the bank transfer for an order, with the bank's receipt. */
@Component({
  selector: 'app-payment-feedback',
  imports: [DateField, ImgOneSelectComponent, IonContent, LoadState, PageHeader, Forms],
  template: `
    <app-page-header title="已转账付款反馈" />
    <ion-content>
      <app-load-state shape="form" [of]="order" />
      <p class="note">买方通过银行转账方式付款，请反馈，以便快速确认到账</p>
      <form id="feedback" class="form" [formGroup]="form" (ngSubmit)="submit()">
        <div class="field">
          <label>订单状态</label><span>{{ state() }}</span>
        </div>
        <div class="field">
          <label>付款日期</label><app-date-field formControlName="payDate" [min]="minDate" [max]="maxDate" />
        </div>
        <div class="field wide"><label>上传转账底单</label><img_one_select formControlName="voucherPath" /></div>
      </form>
    </ion-content>
    <div class="dock">
      <button class="button full" form="feedback" [disabled]="!isAwaited() || sending.busy()">提交</button>
    </div>
  `,
  styles: `
    img_one_select {
      width: 2.8rem;
      height: 2.8rem;
    }
  `,
})
export default class PaymentFeedbackPage {
  /** The order as the page below knows it: its payments may be others by now. */
  readonly orderData = input(undefined, { transform: handedOver<SentOrder> });
  /** The order's place in the list below. */
  readonly spliceIndex = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly flags = inject(ReturnFlags);
  private readonly uploads = inject(FormUploads);
  private readonly look = inject(OrderLook);

  /**
   * Takes the id alone from the order handed over, so that state and payments are those that were
   * loaded.
   */
  protected readonly order = loadedOrder(
    () => this.orderData()?.orderId,
    () => ({ side: 'buyer', place: 'detail' }),
  );
  /** Whoever comes back from here to the transfer may want to report it once more. */
  protected readonly isAwaited = computed(() => !!this.order.value()?.isShowFeedback);
  /**
   * An order that still awaits payment but no longer asks for feedback is shown as reported; any
   * other gets the usual text of its state. The field stays blank until the order is there.
   */
  protected readonly state = computed(() => {
    const order = this.order.value();
    const isReported = order?.orderState === OrderState.AWAITING_PAYMENT && !this.isAwaited();
    return order && (isReported ? '已反馈付款' : stateTexts[order.orderState]?.label);
  });
  protected readonly maxDate = getDate();
  /**
   * Counted from the day on which the page was opened: on 30 June the earliest is 10 June.
   */
  protected readonly minDate = addDate(this.maxDate, -EARLIEST);
  /**
   * The controls bear the names of the fields that are sent, since `submit` spreads the form's
   * value into the voucher. Renaming one changes the request.
   */
  protected readonly form = new FormGroup({
    payDate: field(this.maxDate),
    voucherPath: field('', '请上传转账底单'),
  });
  protected readonly sending = new OneAtATime();

  constructor() {
    backWithout(this.orderData);
    holdsInput(() => this.form.dirty);
  }

  protected async submit(): Promise<void> {
    const problem = problemOf(this.form);
    if (problem) return this.dialogs.showToast(problem);
    // Taken before the first wait, so that it stands for the page on which the button was pressed.
    // `leave` gets it only after the upload, the request and the toast.
    const isHere = this.pages.mark();
    await this.sending.run(async () => {
      // Without the receipt nobody could check the transfer.
      if (!(await this.uploads.store(this.form, { belongType: BelongType.Other }))) return;
      // The `!` rests on the template: without a loaded order `isAwaited` is false and the button
      // is disabled.
      const { orderId, payRecord } = this.order.value()!;
      // With a confirmed deposit first and an unpaid payment second this is the second one;
      // otherwise it is the first.
      const payId = transferIdOf(payRecord);
      const nothingMore = { payAmount: '', payAccount: '', tradeCode: '', payAccountName: '' } as const;
      // The form is read only here, after `store` has been through it, and not before the upload.
      const voucher = { orderId, payId, ...this.form.getRawValue(), ...nothingMore };
      // Looks for the very payment that is reported, as the order's other payment may have been
      // paid long ago.
      const isReported = (order: ShownOrder) =>
        order.payRecord.some((part) => part.payId === payId && Number(part.payState) !== PayState.PAY_UNPAID);
      const reply = await this.dialogs.covered(() =>
        this.http.doOnce('pay/pay/addpayvoucher', voucher, {
          of: `transfer ${payId}`,
          see: () => this.look.at(orderId),
          // True only if the payment was unpaid before and isn't now. One that had been reported
          // already proves nothing about this request.
          made: (_, now, before) => isReported(now) && !isReported(before),
        }),
      );
      // What stands in the way may be that the order has changed.
      this.flags.leave({ refreshDetail: true, spliceIndex: this.spliceIndex() });
      await this.dialogs.showToast(reply.success ? '提交成功' : failureOf(reply, '提交失败'));
      // On such a failure the page stays open with its input, and the buyer can send again. A
      // reply marked `isEarlier` closes the page as a success does.
      if (!reply.success && !reply.isEarlier) return;
      // Has to come before leaving: `holdsInput` goes by `dirty`, and what was sent is no longer
      // unsaved.
      this.form.markAsPristine();
      await this.pages.leave(isHere, CLOSE_AFTER);
    });
  }
}
