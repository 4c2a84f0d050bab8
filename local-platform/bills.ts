import type { Payable } from '../src/api/pay';
import type { Data } from './data';
import { idOf } from './data/ids';
import type { Bill } from './data/orders';

/** Has a user pay for something. What he gets for it begins with the payment. */
export function addBill(bill: Omit<Bill, 'payId' | 'orderId' | 'payState'>, { bills }: Data): Payable {
  const number = bills.length + 1;
  const ids = { payId: idOf(76, number), orderId: idOf(77, number) };
  bills.push({ ...bill, ...ids, payState: 1 });
  const { itemName, payAbleAmount } = bill;
  return { ...ids, itemName, payAbleAmount };
}
