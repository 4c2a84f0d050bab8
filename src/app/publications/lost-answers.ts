import { type ApiResult, mapped, mayBeDone, type Refused, succeeded } from '../core/api-result';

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

/** For something new: it is the row that wasn't there before. For a field of the page that creates it. */
export class Newcomers<Row> {
  private before?: ReadonlySet<string>;

  constructor(
    private readonly ask: () => Promise<ApiResult<Row[]>>,
    private readonly idOf: (row: Row) => string,
  ) {}

  /** Before anything is sent. What couldn't be looked for later isn't sent at all. */
  async look(): Promise<Refused | undefined> {
    if (this.before) return undefined;
    const rows = await this.ask();
    if (!rows.success) return rows;
    this.before = new Set(rows.data.map(this.idOf));
    return undefined;
  }

  async find(isIt: (row: Row) => boolean): Promise<ApiResult<Row | false>> {
    return mapped(
      await this.ask(),
      (rows) => rows.find((row) => !this.before?.has(this.idOf(row)) && isIt(row)) ?? false,
    );
  }
}
