import { type ApiResult, failed, mayBeDone, type Refused, succeeded } from '../api-result';

/**
 * Looks whether something is done already: what it gave then, or `false` where it isn't. Fails where that can't be seen.
 */
export type Look<T> = () => Promise<ApiResult<T | false>>;

/** The platform may have done what it was asked, and nobody knows. */
const UNKNOWN: Refused = { ...failed({ errorMessage: '网络异常，可能已经提交成功，请稍后再试' }), isUnknown: true };
const NOT_DONE = failed({ errorMessage: '网络异常，请重新尝试' });

/** Does things that must not be done twice. Where the answer is lost it looks before anything is sent again. */
export class OnceOnly {
  /** What was sent and never answered. */
  private readonly doubtful = new Set<string>();

  async do<T>(name: string, send: () => Promise<ApiResult<T>>, look: Look<T>): Promise<ApiResult<T>> {
    const before = this.doubtful.has(name) && (await this.find(name, look));
    if (before) return before;
    const reply = await send();
    if (!mayBeDone(reply) || reply.success) {
      this.doubtful.delete(name);
      return reply;
    }
    this.doubtful.add(name);
    return (await this.find(name, look)) ?? NOT_DONE;
  }

  /** Nothing where it isn't done, which may still change while the request is on its way: the next try looks again. */
  private async find<T>(name: string, look: Look<T>): Promise<ApiResult<T> | undefined> {
    const found = await look();
    if (!found.success) return UNKNOWN;
    if (found.data === false) return undefined;
    this.doubtful.delete(name);
    return succeeded(found.data);
  }
}
