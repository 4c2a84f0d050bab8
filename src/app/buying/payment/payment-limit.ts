import { sumOf } from '../../shared/text/numbers';

/** In yuan. Nobody can pay more at once, whichever way he takes. */
const MOST = 100_000;

export const isTooMuch = (amount: number): boolean => amount > MOST;

/** Why these orders can't be paid together; empty when they can. */
export function paymentRefusal(amounts: number[]): string {
  if (amounts.some(isTooMuch)) return TOO_MUCH;
  return isTooMuch(sumOf(amounts, (amount) => amount)) ? '合计金额超过支付限额，请到我的订单中逐个支付' : '';
}

export const TOO_MUCH = '订单金额超过限制，请分批下单支付';
