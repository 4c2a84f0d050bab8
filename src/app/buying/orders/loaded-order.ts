import { inject } from '@angular/core';
import { mapped, type Refused } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { type Loaded, loaded } from '../../shared/loading/loaded';
import { noteLoading } from '../../shared/ordering/loading-notes';
import { type OrderView, type ShownOrder, shownOrder } from './shown-order';

/** The order that a page is about, for a field of the page: `loadedOrder(this.orderId, () => view)`. */
export function loadedOrder(
  orderId: () => string | undefined,
  view: () => OrderView,
  onFailure?: (failure: Refused) => unknown,
): Loaded<ShownOrder> {
  const http = inject(HttpUtil);
  return loaded(
    // An empty text in the address is none.
    () => orderId() || undefined,
    async (orderId) => {
      const reply = await http.getData('order/spotorder/queryitemorderdetailstoapp', { orderId });
      noteLoading({ isNeedReloadData: 'N' });
      return mapped(reply, (order) => shownOrder(order, view()));
    },
    onFailure,
  );
}
