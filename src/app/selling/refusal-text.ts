import type { Refused } from '../core/api-result';
import { reasonOf } from '../core/reason-of';

export const UNANSWERED = '网络异常，请稍后重试';

/** What is behind them isn't for sellers. */
const hidden = [
  'product_param_empty_busi',
  'product_data_insert_sys',
  'product_additem_error_busi',
  'product_queryproduct_empty_busi',
  'product_queryproduct_error_sys',
];

/** Why the platform didn't store an offer, with words of the page's own where it doesn't say so for sellers. */
export function refusalText(refused: Refused, unexplained: string): string {
  return hidden.includes(refused.data.errorCode ?? '') ? unexplained : reasonOf(refused, unexplained, UNANSWERED);
}
