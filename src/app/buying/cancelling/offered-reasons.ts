/*
 * Picks the reasons for cancelling an order by its state, grouped under titles. The buyer's own
 * always come first; later states add the others.
 */
import { type CancelReason, OrderState } from '../../../api/order';
import { cancelReasons } from '../orders/order-codes';

export interface ReasonGroup {
  title: string;
  reasons: { code: CancelReason; text: string }[];
}

const group = (title: string, codes: (CancelReason | false)[]): ReasonGroup => ({
  title,
  reasons: codes.flatMap((code) => (code ? [{ code, text: cancelReasons[code] }] : [])),
});

/** Why an order can be cancelled as it stands. The contract counts while the goods are awaited. */
export function offeredReasons(orderState: number, confirmState: number): ReasonGroup[] {
  const own = group('我自己的原因', [1, 2, 3]);
  // The negation also catches NaN, which no comparison holds for.
  if (!(orderState > OrderState.AWAITING_SHIPMENT)) return [own];
  const isAwaited = orderState === OrderState.AWAITING_RECEIPT;
  const isDone = orderState === OrderState.ORDER_COMPLETED;
  const isClosed = orderState === OrderState.ORDER_CLOSED;
  // A condition that fails leaves false among the codes, and `group` drops it. State 3 with
  // contract state 2 therefore goes without 6.
  return [
    own,
    group('买卖双方协商一致', [4]),
    group('卖方的原因', [
      5,
      isAwaited && [1, 3].includes(confirmState) && 6,
      (isDone || isClosed) && 7,
      isClosed && 8,
      isClosed && 9,
      isClosed && 10,
      11,
    ]),
  ];
}
