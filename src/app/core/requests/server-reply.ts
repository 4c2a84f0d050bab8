import { ApiResult } from '../api-result';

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

interface Refusal {
  errorCode?: string;
  errorMessage?: string;
}

/** The chat server confirms a sign-out with this text, which is no JSON. */
const CHAT_OFFLINE = '客服系统下线成功';

const parsed = (value: unknown) =>
  typeof value === 'string' && value && value !== CHAT_OFFLINE ? JSON.parse(value) : value;

/** `isPlain` takes data as text: the platform sends what it encrypted for this device that way. */
export function readReply(reply: ServerReply, isPlain = false): ApiResult {
  try {
    const data = 'data' in reply ? (isPlain && reply.flag === true ? reply.data : parsed(reply.data)) : [];
    if (parsed(reply.flag) === true) return new ApiResult(true, data, reply.message, reply.total);
    const refusal = isEmpty(data) ? {} : data;
    if (!isRecord(refusal)) return new ApiResult(false, '', '');
    refusal.errorMessage ||= reply.message ?? '';
    return new ApiResult(false, refusal, refusal.errorMessage);
  } catch {
    return new ApiResult(false, '', '');
  }
}

export function readFailure(failure: TransportFailure): ApiResult {
  const reply = failure.error;
  if (isRecord(reply) && 'data' in reply) {
    try {
      const data = parsed(reply['data']);
      return new ApiResult(false, data, (data as Refusal)?.errorMessage);
    } catch {
      // No envelope after all.
    }
  }
  return new ApiResult(false, '', '接口出错');
}

const isRecord = (value: unknown): value is Record<string, unknown> & Refusal =>
  typeof value === 'object' && value !== null;

const isEmpty = (data: unknown) => data === '' || data === 0 || data === false || (Array.isArray(data) && !data.length);
