import { inject } from '@angular/core';
import type { TraceEntry } from '../../../api/after-sale';
import type { OrderParcel } from '../../../api/order';
import { mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { type Loaded, loaded } from '../../shared/loading/loaded';

/** More than any parcel goes through. */
const WHOLE_TRACE = 1000;

/** What its firm tells of a parcel, for a field of a component: `loadedTrace(this.parcel)`. The latest comes first. */
export function loadedTrace(parcel: () => OrderParcel | undefined): Loaded<TraceEntry[]> {
  const http = inject(HttpUtil);
  return loaded(
    () => parcel()?.oddNumber,
    async (logisticsOddNumber) => {
      const { orderId, companyNumber } = parcel()!;
      const reply = await http.getData('order/order/querylogisticsbyorderid', {
        orderId,
        logisticsOddNumber,
        // Firms that the seller has typed himself have none.
        logisticsCompanyNumber: companyNumber || 0,
        pageNum: 1,
        pageSize: WHOLE_TRACE,
      });
      return mapped(reply, ({ logisticsInfo }) => logisticsInfo ?? []);
    },
  );
}
