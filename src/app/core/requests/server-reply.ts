import type { Kind } from '../../../api/call';
import { type ApiResult, failed, type Refusal, type Refused, succeeded } from '../api-result';

/** The platform's reply. `flag` and `data` may arrive as JSON text. */
export interface ServerReply {
  flag?: boolean | string;
  /** The result; of a refusal, a record with `errorCode` and `errorMessage`. */
  data?: unknown;
  message?: string;
  total?: number;
}

/** A reply or a failure record as JSON text, for callers that unpack it themselves. */
export interface RawReply {
  _body: string;
}

/** A request that got no reply, or one with an error status. */
export interface TransportFailure {
  status: number;
  statusText: string;
  url: string;
  /** The body of the error status, parsed where it was JSON. */
  error?: unknown;
}

/** Of a call that got no answer, or one that makes no sense. */
const NO_ANSWER = '接口出错';
const senseless = (): Refused => ({ ...failed({}, NO_ANSWER), isAnswered: true });

/** Text that is no JSON stays as it is. */
function parsed(value: unknown): unknown {
  try {
    return typeof value === 'string' ? JSON.parse(value) : value;
  } catch {
    return value;
  }
}

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Services say "none" in several ways. */
const isEmpty = (data: unknown) => (data ?? '') === '' || (Array.isArray(data) && !data.length);

/** The answer in the form that its call gives it; undefined for one that doesn't fit. */
const readers: Record<Kind, (data: unknown) => unknown> = {
  list: (data) => (Array.isArray(data) ? data : isEmpty(data) ? [] : undefined),
  record: (data) => (isRecord(data) && Object.keys(data).length ? data : undefined),
  maybe: (data) => (isRecord(data) ? data : isEmpty(data) ? {} : undefined),
  value: (data) => (typeof data === 'object' ? undefined : data),
  nothing: (data) => data ?? null,
  raw: (data) => data ?? undefined,
};

export const isDone = ({ flag }: ServerReply): boolean => parsed(flag) === true;

/** No screen has to doubt what it gets: an answer of another kind than the call's counts as none. */
export function readReply(reply: ServerReply, kind: Kind): ApiResult<unknown> {
  if (!isDone(reply)) return readRefusal(reply);
  // Taken as they come: what is encrypted for this device may look like a number.
  const isPlain = ['value', 'nothing', 'raw'].includes(kind);
  const data = readers[kind](isPlain ? reply.data : parsed(reply.data));
  return data === undefined ? senseless() : succeeded(data, reply.message, reply.total);
}

/** Reads an answer whose kind the caller alone knows, such as that of a call that is `raw`. */
export const readAs = <T>(result: ApiResult<unknown>, kind: Kind): ApiResult<T> =>
  (result.success ? readReply({ flag: true, data: result.data, message: result.error }, kind) : result) as ApiResult<T>;

/** Why a reply says no; nothing is known of any other answer. */
export function refusalOf(reply: unknown): Refusal {
  const data = isRecord(reply) && 'data' in reply ? parsed(reply.data) : undefined;
  return isRecord(data) ? data : {};
}

function readRefusal(reply: ServerReply): ApiResult<never> {
  const refusal = refusalOf(reply);
  const { message } = reply;
  return failed({ ...refusal, ...(message && { message }), errorMessage: refusal.errorMessage || message || '' });
}

export function readFailure({ status, error }: TransportFailure): ApiResult<never> {
  if (isRecord(error) && 'data' in error) return readRefusal(error);
  return status ? senseless() : failed({}, NO_ANSWER);
}
