/** Why the platform said no. Both are missing when no answer came at all. */
export interface Refusal {
  errorCode?: string;
  errorMessage?: string;
  /** What the reply says beside that: some services explain themselves there. */
  message?: string;
}

interface Success<T> {
  success: true;
  data: T;
  error?: string;
  /** Number of rows behind a paged list. */
  total?: number;
}

export interface Refused {
  success: false;
  data: Refusal;
  /** A text to show. */
  error: string;
  /** It may be done all the same: the answer was lost, and nobody could look (see `HttpUtil.doOnce`). */
  isUnknown?: true;
  /** An answer came that says nothing, such as an error page: there is a line. */
  isAnswered?: true;
  /** The platform has what the user wrote before, and not what he has corrected since. */
  isEarlier?: true;
  /** `errorMessage` is the client's own, for the user to read: no page says anything else in its place. */
  isForUser?: true;
  total?: undefined;
}

/** What every call to the platform resolves to. Calls never reject. */
export type ApiResult<T> = Success<T> | Refused;

/** Whether what was asked for is done, or may be: without an answer nobody knows. */
export const mayBeDone = (result: ApiResult<unknown>): boolean =>
  result.success || !!result.isUnknown || (!result.data.errorCode && result.data.errorMessage === undefined);

export const succeeded = <T>(data: T, error?: string, total?: number): Success<T> => ({
  success: true,
  data,
  error,
  total,
});

/** The same result with its data in another form. */
export const mapped = <From, To>(result: ApiResult<From>, change: (data: From) => To): ApiResult<To> =>
  result.success ? { ...result, data: change(result.data) } : result;

export const failed = (data: Refusal = {}, error = data.errorMessage ?? ''): Refused => ({
  success: false,
  data,
  error,
});
