import { Directive, inject, input } from '@angular/core';
import type { Grounds } from '../../../api/after-sale';
import type { ApiResult, Refused } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { holdsInput } from '../../core/unsaved-input';
import { FormUploads } from '../../shared/forms/form-uploads';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { loadedOrder } from '../orders/loaded-order';
import { OrderLook } from '../orders/order-look';
import type { ShownRow } from '../orders/shown-order';
import { groundsForm, groundsOf } from './grounds-form';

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

  /** For `doOnce`: whether something new became of all these rows since they were seen. */
  protected isNoted(rows: ShownRow[]): () => Promise<ApiResult<boolean>> {
    const known = new Map(rows.map(({ rowId, afterSaleList }) => [rowId, afterSaleList?.length ?? 0]));
    return this.look.for([this.orderId()!], ({ orderRowList }) =>
      orderRowList
        .filter(({ rowId }) => known.has(rowId))
        .every(({ rowId, afterSaleList }) => (afterSaleList?.length ?? 0) > known.get(rowId)!),
    );
  }

  /** What the user is told when the platform refuses. */
  protected abstract refusalText(refusal: Refused): string;

  /** Sends the application. True once it was taken: the records of the order have the place of this page then, if it is open. */
  protected async apply(send: (grounds: Grounds) => Promise<ApiResult<unknown>>): Promise<boolean | undefined> {
    const isHere = this.pages.mark();
    return this.sending.run(async () => {
      if (!(await this.uploads.store(this.form))) return false;
      const reply = await this.dialogs.covered(() => send(groundsOf(this.form)));
      // What stands in the way may be that the order has changed.
      this.flags.leave({ refreshDetail: true, spliceIndex: this.spliceIndex() });
      if (!reply.success) {
        // A try whose answer was lost is compared with the order as it was before.
        if (reply.data.errorCode) void this.order.reload();
        await this.dialogs.showToast(this.refusalText(reply));
        return false;
      }
      this.form.markAsPristine();
      if (!isHere()) return true;
      const [orderId = '', rowId, userType = 'buyer'] = [this.orderId(), this.rowId(), this.userType()];
      await this.pages.replace('/my-order/oreder-after-sale', { orderId, ...(rowId && { rowId }), userType });
      return true;
    });
  }
}
