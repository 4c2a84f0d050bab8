/*
 * Lets a buyer confirm receipt of a single order that the page before hands over. The password
 * form calls `send` with what was entered, and `send` posts it and returns the reply to the form.
 * When the form reports `confirmed`, `leave` closes the page after a short pause. What may have
 * changed is noted in the return flags before that, for the pages below.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { backWithout } from '../../core/back-without';
import type { ApiResult } from '../../core/api-result';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { PageHeader } from '../../shared/page-header/page-header';
import { OrderLook } from './order-look';
import { type Confirmation, isReceived, mayHaveChanged, ReceiptPassword } from './receipt-password';
import type { ShownOrder } from './shown-order';

/** The user has time to read that it was sent. */
const CLOSE_AFTER = 500;

/** A buyer confirms that the goods of one order have arrived. */
@Component({
  selector: 'app-confirm-receipt',
  imports: [IonContent, PageHeader, ReceiptPassword],
  template: `
    <app-page-header title="确认收货" />
    <ion-content><app-receipt-password [send]="send" (confirmed)="leave()" /></ion-content>
  `,
  styles: `
    ion-content {
      --background: var(--card);
    }
  `,
})
export default class ConfirmReceiptPage {
  readonly orderData = input(undefined, { transform: handedOver<ShownOrder> });
  /** The order's place in the list below. */
  readonly spliceIndex = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly flags = inject(ReturnFlags);
  private readonly look = inject(OrderLook);

  constructor() {
    backWithout(this.orderData);
  }

  /**
   * An arrow function in a field, because the template hands it to the form as a value: a plain
   * method would lose `this` there.
   */
  protected readonly send = async (confirmation: Confirmation): Promise<ApiResult<unknown>> => {
    // Read at the time of sending, since an input has no value yet while the class is being built.
    const orderId = this.orderData()?.orderId ?? '';
    const receipt = { userId: this.http.viewer(), orderId, ...confirmation };
    const reply = await this.http.doOnce(
      'order/spotorder/confirmgoodsreceipt',
      receipt,
      this.look.for([orderId], isReceived),
    );
    // This hangs on `mayHaveChanged`, not on success alone. Unlike in `BatchReceipt`, a reply
    // marked `isUnknown` isn't held back here.
    if (mayHaveChanged(reply)) this.flags.leave({ refreshDetail: true, spliceIndex: this.spliceIndex() });
    return reply;
  };

  protected leave(): void {
    // Has to name this page's own route, as `MyOrderModule` puts it together.
    void this.pages.leave('/my-order/confirm-receipt', CLOSE_AFTER);
  }
}
