import { maybe } from './call';

/** A user's money in yuan. */
export interface Assets {
  amount: number;
  /** Rebate that hasn't arrived yet. */
  unreachAmount: number;
  /** All rebate so far. */
  rebate: number;
}

export const payCalls = {
  'pay/cashaccount/myassets': maybe<Assets, { userId: string; phone?: string }>(),
};
