import { mayBeDone, type Refused } from './api-result';

export const UNREACHABLE = '网络异常，请重新尝试';

/** No answer came: the platform has neither done it nor refused. Of what is looked up then, the message says so. */
const isLost = (refused: Refused) =>
  !refused.isUnknown && (mayBeDone(refused) || refused.data.errorMessage === UNREACHABLE);

/**
 * Why something wasn't done or couldn't be had, for its user: in the platform's own words, or else `failed`, which names
 * it. `unanswered` is for a lost line where that would give a wrong cause.
 */
export const reasonOf = (refused: Refused, failed = UNREACHABLE, unanswered = failed): string =>
  isLost(refused) ? unanswered : refused.data.errorMessage || failed;

/** What failed, where the platform's words aren't for the user: `failed`, or `unexplained` where it has none. */
export const failureOf = (refused: Refused, failed: string, unexplained = failed): string => {
  const { errorMessage } = refused.data;
  if (refused.isForUser && errorMessage) return errorMessage;
  return errorMessage && !isLost(refused) ? failed : unexplained;
};

/** The same for what couldn't be loaded. */
export const loadFailure = (refused: Refused): string => failureOf(refused, '获取信息失败', UNREACHABLE);
