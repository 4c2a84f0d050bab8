/*
 * Fetches the current detail of single orders as the buyer sees it, so that a caller who got no
 * answer can find out whether his call took effect.
 */
import { inject, Injectable } from '@angular/core';
import { type ApiResult, mapped, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { type ShownOrder, shownOrder } from './shown-order';

/** Tells after a lost answer what has become of orders. */
@Injectable({ providedIn: 'root' })
export class OrderLook {
  private readonly http = inject(HttpUtil);

  async at(orderId: string): Promise<ApiResult<ShownOrder>> {
    const reply = await this.http.getData('order/spotorder/queryitemorderdetailstoapp', { orderId });
    return mapped(reply, (order) => shownOrder(order, { side: 'buyer', place: 'detail' }));
  }

  /** For `HttpUtil.doOnce`: whether this holds of all these orders. */
  for(orderIds: string[], isDone: (order: ShownOrder) => boolean): () => Promise<ApiResult<boolean>> {
    // Nothing is asked before the returned function runs, and each run asks anew, one order after
    // another.
    return async () => {
      for (const orderId of orderIds) {
        const reply = await this.at(orderId);
        // A failed lookup means unknown, not false, so the failure itself is handed on.
        if (!reply.success) return reply;
        if (!isDone(reply.data)) return succeeded(false);
      }
      // An empty list of ids ends here too, without any request.
      return succeeded(true);
    };
  }
}
