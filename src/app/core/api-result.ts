/* eslint-disable @typescript-eslint/no-explicit-any -- what a reply carries is known to the call alone */

/** What every call to the platform resolves to. Calls never reject: a failure has `success` false and a text to show. */
export class ApiResult<T = any> {
  constructor(
    readonly success: boolean,
    readonly data: T,
    readonly error?: any,
    /** Number of rows behind a paged list. */
    readonly total?: number,
  ) {}
}
