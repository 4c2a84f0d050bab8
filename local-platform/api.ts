import type { Data } from './data';
import type { User } from './data/users';

/** What the client sent with a call. Each call knows its own fields. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Params = Record<string, any>;

/** Who calls, and from where. */
export interface Context {
  /** The signed-in user. Reading it is what makes a call one for signed-in users: everybody else is refused. */
  readonly user: User;
  /** The signed-in user, or nothing for a visitor. */
  readonly visitor: User | undefined;
  /** Refuses callers that did not prove to be the client itself by an app login. */
  requireApp(): void;
  /** This platform's own address, such as "http://localhost:8100". */
  readonly origin: string;
}

/** Answers one call: what it returns becomes the reply's `data`. */
export type Call = (params: Params, data: Data, context: Context) => unknown;
export type CallTable = Record<string, Call>;

/** A table of calls: path, and the function that answers it. */
export const calls = (table: CallTable): CallTable => table;

/** All tables as one. Two answers for the same path would hide each other, so they are refused. */
export function joined(...tables: CallTable[]): CallTable {
  const paths = tables.flatMap((table) => Object.keys(table));
  const twice = paths.find((path, index) => paths.indexOf(path) !== index);
  if (twice) throw new Error(`Two calls answer ${twice}`);
  return Object.assign({}, ...tables);
}

/** One page of a list, or a list that the platform has cut already, with the row count of the whole. */
export class Page {
  constructor(
    readonly rows: unknown[],
    readonly total: number,
  ) {}
}

export const page = (rows: unknown[], total: number) => new Page(rows, total);

/** The page of `rows` that `pageNum` and `pageSize` ask for. */
export function paged(rows: unknown[], { pageNum = 1, pageSize = 10 }: Params) {
  const start = (Number(pageNum) - 1) * Number(pageSize);
  return page(rows.slice(start, start + Number(pageSize)), rows.length);
}

/** A reply whose `flag` and `data` are JSON text, as some of the platform's services send them. */
export class AsText {
  constructor(readonly answer: unknown) {}
}

/** Lets a call answer with `flag` and `data` as JSON text. */
export const asText =
  (call: Call): Call =>
  async (params, data, context) =>
    new AsText(await call(params, data, context));

export class Refusal extends Error {
  constructor(
    readonly errorCode: string,
    message: string,
  ) {
    super(message);
  }
}

/** The platform's "no": `throw refuse('user_user_verify_busi', '账号或密码错误')`. */
export const refuse = (errorCode: string, message: string) => new Refusal(errorCode, message);

export interface Reply {
  flag: boolean | string;
  data?: unknown;
  message: string;
  total?: number;
}

/** Puts an answer, or the refusal that a call threw, into the platform's reply envelope. */
export function envelope(answer: unknown): Reply {
  if (answer instanceof Refusal) {
    const { errorCode, message } = answer;
    return { flag: false, data: { errorCode, errorMessage: message }, message };
  }
  if (answer instanceof AsText) {
    const reply = envelope(answer.answer);
    return { ...reply, flag: JSON.stringify(reply.flag), data: JSON.stringify(reply.data ?? {}) };
  }
  if (answer instanceof Page) return { flag: true, data: answer.rows, message: '', total: answer.total };
  return { flag: true, data: answer ?? {}, message: '' };
}
