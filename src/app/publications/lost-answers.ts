import { type ApiResult, mayBeDone, succeeded } from '../core/api-result';

// What tells whether something was done although its answer was lost: see `HttpUtil.doOnce`.

/** Refusals that say something of the user, and nothing of what he asked for. */
const isOfUser = /^(gateway|user)_/;

/** For something that is deleted: the platform doesn't know it any more, or says so itself. */
export async function isGone<T>(
  asked: Promise<ApiResult<T>>,
  saysSo?: (record: T) => boolean,
): Promise<ApiResult<boolean>> {
  const reply = await asked;
  if (reply.success) return succeeded(!!saysSo?.(reply.data));
  return mayBeDone(reply) || isOfUser.test(reply.data.errorCode ?? '') ? reply : succeeded(true);
}

/** For something that the platform knows already: saved once more, it is the same. */
export const isSavedAgain = async (): Promise<ApiResult<false>> => succeeded<false>(false);
