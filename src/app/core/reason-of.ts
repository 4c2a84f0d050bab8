import { mayBeDone, type Refused } from './api-result';

export const UNREACHABLE = '网络异常，请重新尝试';

/**
 * Why something wasn't done or couldn't be had, for its user: the platform's own words, or `unexplained` where it refuses
 * without any. Without an answer it is the network.
 */
export const reasonOf = (refused: Refused, unexplained = UNREACHABLE): string =>
  refused.data.errorMessage || (mayBeDone(refused) ? UNREACHABLE : unexplained);
