import { FreightOption } from '../../../api/order';
import { wholeCents } from '../../shared/text/numbers';

/** All that the price of an order depends on. */
export interface Costs {
  /** What the goods cost. */
  tempTotalPrice: number;
  /** What the sellers take for shipping them, by company id. */
  sendfee: Record<string, number>;
  freightOption: FreightOption;
  /** What the chosen coupons take off: from the goods, and from the freight as long as there is any. */
  couponAmount: number;
  freightCouponAmount: number;
  /** What the buyer has, and whether he wants to use it. */
  balance: number;
  isBalanceDeduction: boolean;
}

/** The money of an order, as it is shown and sent. */
export interface OrderAmounts {
  tempTotalPrice: number;
  sendfee: Record<string, number>;
  freightAmount: number;
  couponAmount: number;
  freightCouponAmount: number;
  totalCouponAmount: number;
  deductionAmount: number;
  /** What is left to pay. */
  totalPrice: number;
}

export function amountsOf({
  tempTotalPrice,
  couponAmount,
  balance,
  isBalanceDeduction,
  ...costs
}: Costs): OrderAmounts {
  const sendfee = costs.freightOption === FreightOption.SELLER_SHIPS ? costs.sendfee : {};
  const freightAmount = wholeCents(Object.values(sendfee).reduce((sum, fee) => sum + fee, 0));
  const freightCouponAmount = freightAmount ? costs.freightCouponAmount : 0;
  const totalCouponAmount = wholeCents(couponAmount + freightCouponAmount);
  const due = Math.max(0, wholeCents(tempTotalPrice + freightAmount - totalCouponAmount));
  const deductionAmount = isBalanceDeduction ? Math.min(Math.max(0, balance), due) : 0;
  return {
    tempTotalPrice: wholeCents(tempTotalPrice),
    sendfee,
    freightAmount,
    couponAmount,
    freightCouponAmount,
    totalCouponAmount,
    deductionAmount,
    totalPrice: wholeCents(due - deductionAmount),
  };
}

/** What is left to pay of goods for so much from one seller: coupons and balance are split by what each order costs. */
export const dueOf = (
  seller: string,
  sumPrice: number,
  { tempTotalPrice, freightAmount, sendfee, totalPrice }: OrderAmounts,
): number => ((sumPrice + (sendfee[seller] ?? 0)) / (tempTotalPrice + freightAmount || 1)) * totalPrice;
