import { type ApiResult, failed, mapped, mayBeDone, succeeded } from '../api-result';

/**
 * Finds what a call has made whose answer was lost: the row that a list has got since. One for each thing that a page
 * makes.
 */
export class Newcomers<Row> {
  private known?: Set<unknown>;
  /** Tells what was made by a try that got no answer. Others add to the list too. */
  private lost?: (row: Row) => boolean;
  /** There is a lost answer to a try before which nobody could see the list: it can't tell any more what came of that. */
  private isBlind = false;

  /** The list has to begin with the latest rows; a part of it will do. */
  constructor(
    private readonly list: () => Promise<ApiResult<Row[]>>,
    readonly keyOf: (row: Row) => unknown,
  ) {}

  /**
   * Before each try: what an earlier one has made whose answer was lost, to go on with that. Otherwise it only notes what
   * is there. Fails without a network: then nothing is to be sent.
   */
  async earlier(): Promise<ApiResult<Row | undefined>> {
    if (this.lost) return mapped(await this.find(this.lost), (row) => row || undefined);
    const rows = await this.list();
    if (rows.success && !this.isBlind) this.known = new Set(rows.data.map(this.keyOf));
    // Who may not see the list may still add to it.
    return rows.success || !mayBeDone(rows) ? succeeded(undefined) : rows;
  }

  /** After a lost answer: what has come since, or false. */
  async find(isIt = (_: Row): boolean => true): Promise<ApiResult<Row | false>> {
    const { known } = this;
    this.isBlind = !known;
    // As the platform's own refusal to show the list: there is no use in asking again.
    if (!known) return failed({ errorCode: 'unseen' });
    this.lost = isIt;
    return mapped(await this.list(), (rows) => rows.find((row) => !known.has(this.keyOf(row)) && isIt(row)) ?? false);
  }
}
