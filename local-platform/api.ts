import type { Call, Kind, Paged } from '../src/api/call';
import type { Data } from './data';
import type { User } from './data/users';

/** Who calls, and from where. */
export interface Context {
  /** The signed-in user. Reading it is what makes a call one for signed-in users: everybody else is refused. */
  readonly user: User;
  /** The signed-in user, or nothing for a visitor. */
  readonly visitor: User | undefined;
  /** This platform's own address, such as "http://localhost:8100". */
  readonly origin: string;
  /** The invitation by which the caller's browser came here last. */
  readonly invitation?: string;
}

/** What a call of the client's own contract is answered with; a list may also come page by page. */
type Answer<Given> = Given | (Given extends readonly (infer Row)[] ? Page<Row> : never);

/** Answers each call of a family: what a function returns becomes the reply's `data`. */
export type Answers<Family> = {
  [Path in keyof Family]: Family[Path] extends Call<infer Given, infer Sent>
    ? (sent: Sent, data: Data, context: Context) => Answer<Given> | Promise<Answer<Given>>
    : never;
};

/** An empty answer to each call of a family that no screen reads anything from. */
export const emptyAnswers = <Family extends Record<string, { kind: Kind }>>(family: Family): Answers<Family> =>
  Object.fromEntries(
    Object.entries(family).map(([path, { kind }]) => [path, () => (kind === 'list' ? [] : {})]),
  ) as unknown as Answers<Family>;

/** One page of a list, or a list that the platform has cut already, with the row count of the whole. */
class Page<Row> {
  constructor(
    readonly rows: Row[],
    readonly total: number,
  ) {}
}

export const page = <Row>(rows: Row[], total = rows.length) => new Page(rows, total);

/** The page of `rows` that `pageNum` and `pageSize` ask for. */
export function paged<Row>(rows: Row[], { pageNum = 1, pageSize = 10 }: Partial<Paged>) {
  const start = (Number(pageNum) - 1) * Number(pageSize);
  return page(rows.slice(start, start + Number(pageSize)), rows.length);
}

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
  if (answer instanceof Page) return { flag: true, data: answer.rows, message: '', total: answer.total };
  return { flag: true, data: answer ?? {}, message: '' };
}

/** The same reply as some of the platform's services send it: `flag` and `data` are JSON text. */
export const inText = ({ flag, data, ...reply }: Reply): Reply => ({
  ...reply,
  flag: JSON.stringify(flag),
  data: typeof data === 'object' ? JSON.stringify(data) : data,
});
