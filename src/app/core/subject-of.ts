import type { Params } from '@angular/router';
import { handedOver } from './handed-over';

/** What in a query names the record that a form is about. Anything else tells where its writer comes from. */
const NAMES = [
  ...['orderId', 'rowId', 'logisticsId', 'orderData', 'purchases'],
  ...['productId', 'productid', 'itemId', 'isCopy', 'item'],
  ...['infoId', 'myActivity', 'activitiesId', 'enrollId', 'albumId', 'programId'],
  ...['innerUserId'],
];

/** A record is known by its own id: the rest of it may have changed since it was handed over. */
const idOf = (record: { orderId?: string; supplierCode?: string }): unknown =>
  record.orderId ?? record.supplierCode ?? record;

/** Tells whether two queries open a form for the same: the same record, or the same question of another page. */
export function subjectOf(query: Params): string {
  // Whoever is asked writes for that form alone.
  if ('callback' in query) return JSON.stringify(query);
  return JSON.stringify(
    NAMES.map((name) => {
      const record = handedOver<object>(query[name]);
      return record ? idOf(record) : query[name];
    }),
  );
}
