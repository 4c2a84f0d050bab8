import { type PayRecord, PayState } from '../../../api/order';
import { wholeCents } from '../../shared/text/numbers';

/** How much the deposit is of both payments as the platform has worked them out, in percent. */
export const proportionOf = (payOnline: number, payOffline: number): number =>
  payOnline + payOffline ? Math.round((payOnline / (payOnline + payOffline)) * 100) : 50;

/**
 * What is left to transfer. The platform has worked out `payOffline` by what the order said then; the buyer may have
 * changed since whether the deposit counts towards the goods.
 */
export function transferAmount(payOnline: number, payOffline: number, counts: boolean, didCount: boolean): number {
  const whole = didCount ? payOffline + payOnline : payOffline;
  return wholeCents(counts ? whole - payOnline : whole);
}

/** Which payment of an order is the transfer that is still to come: it may stand before the deposit or after it. */
export function transferIdOf([first, second]: PayRecord[]): string {
  const isSecond =
    Number(first?.payState) === PayState.PAY_CONFIRMED && Number(second?.payState) === PayState.PAY_UNPAID;
  return (isSecond ? second : first)?.payId ?? '';
}
