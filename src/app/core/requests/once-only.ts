import { type ApiResult, failed, mapped, mayBeDone, type Refused, succeeded } from '../api-result';
import { endsSession } from '../session/session-end';

/**
 * For what says only which thing is meant: looks whether it is done already. Gives what came of it then, or `false` where
 * it isn't. Fails where that can't be seen.
 */
export type Look<T> = () => Promise<ApiResult<T | false>>;

/** For what a user writes, and may correct before he tries again: how to tell what has become of his tries. */
export interface Comparison<Sent, Seen extends object, Made> {
  /** What is written: a form, or a name for the thing where that outlives the page. Its tries are kept under it. */
  of: unknown;
  /** What the user wrote, where more is sent: without ids learned since, codes sent to his phone, encrypted parts. */
  says?: unknown;
  /** What the platform has, read before each try and after a lost answer. `before` is what it had before the first. */
  see(before?: Seen): Promise<ApiResult<Seen>>;
  /** What has come of a try since then, or `false`. Others may have changed the same list. */
  made(sent: Sent, now: Seen, before: Seen): Made | false;
  /** Why it can't go out any more, for the user to read. */
  unless?(now: Seen): string | undefined;
  /**
   * What happens where an earlier try has arrived, and the user has written something else since: it is changed to that,
   * or this one is sent as well. Without it the user is told, and nothing is sent.
   */
  corrected?: 'add' | ((made: Made) => Promise<ApiResult<unknown>>);
  /**
   * What goes for `before` where the platform answers the first look with nothing that makes sense. An empty list: whatever
   * fits is what the user has sent, as two of a kind would be one too many. Null: what fits may also be an older one.
   * Without it nothing goes out unseen.
   */
  unseen?: Seen | null;
  /** It may arrive long after its answer was given up: a look that finds nothing proves nothing. */
  isSlow?: boolean;
  /** What the page goes on with. Where an answer doesn't tell it, the platform is looked through for what was made. */
  needs?: keyof Made;
}

/** What a list has got since then that fits: others add to it, too. For `Comparison.made`. */
export const newcomer = <Row>(
  now: Row[],
  before: Row[],
  keyOf: (row: Row) => unknown,
  isIt: (row: Row) => boolean = () => true,
): Row | false => now.find((row) => isIt(row) && !before.some((one) => keyOf(one) === keyOf(row))) ?? false;

/** A call and the thing that it is about, by its ids: the rest may be another for each try, as passwords and reasons are. */
export const nameOf = (path: string, params: object): string =>
  path + JSON.stringify(params, (name, value: unknown) => (/^\d*$|Id/.test(name) ? value : undefined));

interface Try<Sent> {
  sent: Sent;
  says: string;
}

/** Tries that got no answer. */
interface Doubt<Sent, Seen, Made> {
  /** Missing where the platform doesn't show it to this user. */
  before?: Seen;
  tries: Try<Sent>[];
  /** The user has read that it may be done. */
  isTold: boolean;
  /** What one of them has made was to be changed: nobody knows what it says by now. */
  isChanged?: boolean;
  /** What that is, as long as the change has no answer. */
  made?: Made;
}

const telling = (errorMessage: string): Refused => ({ ...failed({ errorMessage }), isForUser: true });
/** The platform may have done what it was asked, and nobody knows. */
const UNKNOWN: Refused = { ...telling('网络异常，可能已经提交成功，请稍后再试'), isUnknown: true };
/** Something like it is there, and nobody knows since when. */
const UNCLEAR: Refused = { ...telling('您之前提交的内容可能已经收到，请先查看'), isUnknown: true };
const NOT_DONE = failed({ errorMessage: '网络异常，请重新尝试' });
const EARLIER: Refused = { ...telling('您之前提交的内容已经收到，这次的修改还没有提交，请核对'), isEarlier: true };

/**
 * Does things that must not be done twice. Where the answer is lost it looks before anything is sent again. Only what the
 * platform never shows goes out again unseen, once the user has read that it may be done.
 */
export class OnceOnly {
  /** What was sent and never answered, and whether the user has read that it may be done. */
  private readonly doubtful = new Map<string, boolean>();
  private readonly doubts = new Map<unknown, Doubt<unknown, object, unknown>>();

  async do<T>(name: string, send: () => Promise<ApiResult<T>>, look: Look<T>): Promise<ApiResult<T>> {
    const before = this.doubtful.has(name) && (await this.find(name, look));
    if (before) return before;
    const reply = await send();
    if (!mayBeDone(reply) || reply.success) {
      this.doubtful.delete(name);
      return reply;
    }
    this.doubtful.set(name, false);
    return (await this.find(name, look)) ?? NOT_DONE;
  }

  /** Nothing where it isn't done, which may still change while the request is on its way: the next try looks again. */
  private async find<T>(name: string, look: Look<T>): Promise<ApiResult<T> | undefined> {
    const found = await look();
    if (!found.success) {
      if (!mayBeDone(found) && !endsSession(found.data) && this.doubtful.get(name)) return undefined;
      this.doubtful.set(name, true);
      return UNKNOWN;
    }
    if (found.data === false) return undefined;
    this.doubtful.delete(name);
    return succeeded(found.data);
  }

  /** The same for what a user writes. "Done" is said only of what he has written by now. */
  async write<Sent, Seen extends object, Given, Made extends Given>(
    sent: Sent,
    send: () => Promise<ApiResult<Given>>,
    about: Comparison<Sent, Seen, Made>,
  ): Promise<ApiResult<Given>> {
    const { of, see } = about;
    const now = { sent, says: JSON.stringify(about.says ?? sent) };
    const known = this.doubts.get(of) as Doubt<Sent, Seen, Made> | undefined;
    const doubt: Doubt<Sent, Seen, Made> = known ?? { tries: [], isTold: false };
    const seen = await see(doubt.before);
    if (seen.success) {
      const isUnclear = !doubt.before && about.unseen === null;
      if (isUnclear && doubt.tries.some((one) => about.made(one.sent, seen.data, [] as object as Seen) !== false)) {
        // He reads it, and looks: what he sends after that is another one.
        doubt.before = seen.data;
        return UNCLEAR;
      }
      const earlier = await this.settle(doubt, seen.data, now, about);
      if (earlier) return earlier;
      const problem = about.unless?.(seen.data);
      if (problem) return telling(problem);
      doubt.before ??= seen.data;
    } else if (endsSession(seen.data)) {
      return known ? UNKNOWN : seen;
    } else if (!known) {
      // Who was answered has a line, whatever that says. Without one nothing leaves.
      const isReached = seen.isAnswered && about.unseen !== undefined;
      if (mayBeDone(seen) && !isReached) return NOT_DONE;
      if (isReached) doubt.before = about.unseen ?? undefined;
    } else if (mayBeDone(seen) || !doubt.isTold) {
      doubt.isTold = true;
      return UNKNOWN;
    }

    const reply = await send();
    const isRefused = !mayBeDone(reply);
    if (!isRefused && !reply.success) doubt.tries.push(now);
    if (reply.success || !doubt.tries.length) {
      this.doubts.delete(of);
      return reply.success && doubt.before ? this.completed(reply, sent, doubt.before, about) : reply;
    }
    this.doubts.set(of, doubt);
    // What stands in the way of this one may be an earlier one that has arrived.
    const since = await see(doubt.before);
    const arrived = since.success && (await this.settle(doubt, since.data, now, about));
    if (arrived) return arrived;
    if (isRefused) return reply;
    doubt.isTold = !since.success || !doubt.before || !!about.isSlow;
    return doubt.isTold ? UNKNOWN : NOT_DONE;
  }

  private async completed<Sent, Seen extends object, Given, Made extends Given>(
    reply: ApiResult<Given>,
    sent: Sent,
    before: Seen,
    { needs, see, made }: Comparison<Sent, Seen, Made>,
  ): Promise<ApiResult<Given>> {
    if (!needs || (reply.data as Partial<Made> | undefined)?.[needs]) return reply;
    const now = await see(before);
    const one = now.success && made(sent, now.data, before);
    return one ? succeeded(one) : reply;
  }

  /** What has come of tries without an answer, by what is written now. Nothing where this one is still to be sent. */
  private async settle<Sent, Seen extends object, Made>(
    doubt: Doubt<Sent, Seen, Made>,
    seen: Seen,
    now: Try<Sent>,
    { of, made, corrected }: Comparison<Sent, Seen, Made>,
  ): Promise<ApiResult<Made> | undefined> {
    const { before, tries } = doubt;
    const found = new Map<Try<Sent>, Made>();
    for (const one of before ? tries : []) {
      const result = made(one.sent, seen, before!);
      if (result !== false) found.set(one, result);
    }
    const one = [...found.values()].at(-1) ?? doubt.made;
    if (one === undefined) return undefined;

    const same = [...found.keys()].filter(({ says }) => says === now.says);
    const isSame = !doubt.isChanged && same.length === found.size;
    if (!isSame && typeof corrected === 'function') {
      doubt.isChanged = true;
      const reply = await corrected(one);
      if (reply.success) this.doubts.delete(of);
      // A refusal may mean that it is gone.
      else if (!mayBeDone(reply) && reply !== NOT_DONE) doubt.made = undefined;
      else Object.assign(doubt, { made: one, tries: [...tries, now] });
      return mapped(reply, () => one);
    }
    if (corrected === 'add' && !same.length) {
      doubt.before = seen;
      doubt.tries = tries.filter((other) => !found.has(other));
      if (!doubt.tries.length) this.doubts.delete(of);
      return undefined;
    }
    this.doubts.delete(of);
    if (isSame || (corrected === 'add' && found.has(now))) return succeeded(one);
    // Of several that were added nobody can tell which are there, except for the one that was sent just now.
    return corrected === 'add' ? UNKNOWN : EARLIER;
  }
}
