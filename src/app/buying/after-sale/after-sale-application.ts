import { Directive, inject, input } from '@angular/core';
import type { Grounds } from '../../../api/after-sale';
import type { ApiResult, Refused } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import type { Comparison } from '../../core/requests/once-only';
import { holdsInput } from '../../core/unsaved-input';
import { FormUploads } from '../../shared/forms/form-uploads';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { loadedOrder } from '../orders/loaded-order';
import { OrderLook } from '../orders/order-look';
import type { ShownOrder } from '../orders/shown-order';
import { groundsForm, groundsOf } from './grounds-form';
import { isNoted, type NotedRow } from './noted';

/** What the pages for refunds and exchanges have in common: the order, why, and where the user gets to from there. */
@Directive()
export abstract class AfterSaleApplication {
  readonly orderId = input<string>();
  /** That row alone. */
  readonly rowId = input<string>();
  readonly userType = input<'buyer' | 'seller'>();
  /** The order's place in the list below. */
  readonly spliceIndex = input<string>();

  protected readonly http = inject(HttpUtil);
  protected readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly flags = inject(ReturnFlags);
  private readonly uploads = inject(FormUploads);
  private readonly look = inject(OrderLook);

  protected readonly order = loadedOrder(
    () => this.http.viewer() && this.orderId(),
    () => ({ side: this.userType() ?? 'buyer', place: 'detail' }),
  );
  protected readonly form = groundsForm();
  protected readonly sending = new OneAtATime();

  constructor() {
    holdsInput(() => this.form.dirty);
  }

  /**
   * For `doOnce`: something new became of all these rows. A try without an answer is known again where the page is opened
   * anew, unless what came of it is among what the user sees there.
   */
  protected noted<Sent>(
    what: 'refund' | 'exchange',
    rowsOf: (sent: Sent) => NotedRow[],
  ): Comparison<Sent, ShownOrder, true> {
    const shown = this.order.value()!;
    return {
      of: `${what} ${this.orderId()}`,
      see: () => this.look.at(this.orderId()!),
      made: (sent, now, before) => rowsOf(sent).every((row) => isNoted(row, now, [before, shown])),
    };
  }

  /** What the user is told when the platform refuses. */
  protected abstract refusalText(refusal: Refused): string;

  /**
   * Sends the application. True once it was taken and the records of the order have the place of this page. They have it
   * also where they show what the user had sent before he corrected it. Whoever has left is only told.
   */
  protected async apply(send: (grounds: Grounds) => Promise<ApiResult<unknown>>): Promise<boolean | undefined> {
    const isHere = this.pages.mark();
    return this.sending.run(async () => {
      if (!(await this.uploads.store(this.form))) return false;
      const reply = await this.dialogs.covered(() => send(groundsOf(this.form)));
      // What stands in the way may be that the order has changed.
      this.flags.leave({ refreshDetail: true, spliceIndex: this.spliceIndex() });
      if (!reply.success) {
        // While a try is in doubt, what was chosen and typed stays as it is.
        if (reply.data.errorCode) void this.order.reload();
        await this.dialogs.showToast(this.refusalText(reply));
        if (!reply.isEarlier) return false;
      }
      this.form.markAsPristine();
      if (!isHere()) {
        if (reply.success) void this.dialogs.showToast('提交成功');
        return false;
      }
      const [orderId = '', rowId, userType = 'buyer'] = [this.orderId(), this.rowId(), this.userType()];
      await this.pages.replace('/my-order/oreder-after-sale', { orderId, ...(rowId && { rowId }), userType });
      return reply.success;
    });
  }
}
