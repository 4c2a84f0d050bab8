import type { ShownOrder } from '../orders/shown-order';

/** A row of an order that something was asked for: pieces of it given back, or all that is exchanged. */
export interface NotedRow {
  rowId: string;
  refundGoodsNumber?: number;
}

/** Whether the order has a record of it that none of these earlier states had. Somebody else may have given back others. */
export function isNoted({ rowId, refundGoodsNumber }: NotedRow, now: ShownOrder, earlier: ShownOrder[]): boolean {
  const recordsIn = ({ orderRowList }: ShownOrder) =>
    orderRowList.find((row) => row.rowId === rowId)?.afterSaleList ?? [];
  const records = recordsIn(now);
  return (
    earlier.every((order) => records.length > recordsIn(order).length) &&
    (!refundGoodsNumber ||
      records.some((record) => Number(record.refundGoodsNumber ?? refundGoodsNumber) === refundGoodsNumber))
  );
}
