import { signal } from '@angular/core';
import { type ApiResult, failed } from '../../core/api-result';

type Page<Row> = ApiResult<Row[]>;
/** Which page is the last: a short one, or for some servers only an empty one. */
export type ListEnding = 'short page' | 'empty page';

/**
 * Rows that arrive page by page. The query given to `restart` holds for every following page, whatever is typed or
 * chosen meanwhile. Replies to an earlier `restart` are dropped, and a failed page is asked for again.
 */
export class PagedList<Row, Query = void> {
  private readonly shownRows = signal<Row[]>([]);
  /** The last page is here. */
  ended = false;
  /** The latest page couldn't be had. */
  failed = false;
  /** Number of all rows, where the server tells it. */
  total?: number;
  private pagesHere = 0;
  /** Rows that the next page begins with and that are here already. */
  private overlap = 0;
  protected query!: Query;
  private request?: Promise<Page<Row>>;

  /**
   * `keyOf` is for lists to whose top the platform adds while they are shown, which moves their pages, and for pages that
   * have an order of their own: with it no row stands here twice, and none is left out.
   */
  constructor(
    private readonly pageSize: number,
    private readonly fetchPage: (pageNum: number, pageSize: number, query: Query) => Promise<Page<Row>>,
    private readonly ends: ListEnding = 'short page',
    private readonly keyOf?: (row: Row) => unknown,
  ) {}

  /** What is computed from them follows them. */
  get rows(): Row[] {
    return this.shownRows();
  }

  set rows(rows: Row[]) {
    this.shownRows.set(rows);
  }

  get loading(): boolean {
    return !!this.request;
  }

  /** Nothing to show, now that the server has answered. */
  get empty(): boolean {
    return this.ended && !this.rows.length;
  }

  /** Loads page 1 again. The rows stay until it is here: `clear` first where they would be wrong (another tab). */
  restart(query: Query): Promise<Page<Row>> {
    this.query = query;
    this.pagesHere = this.overlap = 0;
    this.ended = false;
    return this.load();
  }

  /**
   * Asks for all pages that are here once more: rows may have changed or gone. They stay until all have come, and where
   * one doesn't: false then.
   */
  async askAgain(): Promise<boolean> {
    const { rows, request } = this;
    // Where rows were deleted, the last ones are part of a page; where all were, the first page may have some by now.
    const isPartly = this.overlap > 0 || (this.ended && !this.pagesHere);
    const numbers = Array.from({ length: this.pagesHere + Number(isPartly) }, (_, index) => index + 1);
    const pages = await Promise.all(numbers.map((pageNum) => this.ask(pageNum)));
    // What has come in between may be older than the change.
    if (rows !== this.rows || request !== this.request) return this.askAgain();
    const fresh = pages.flatMap((page) => (page.success ? [page.data] : []));
    if (!fresh.length || fresh.length < pages.length) return false;
    this.rows = fresh.flat();
    this.total = pages.at(-1)!.total;
    if (isPartly) this.overlap = fresh.at(-1)!.length;
    this.ended = this.isLast(fresh.at(-1)!);
    return true;
  }

  next(): Promise<Page<Row>> {
    return this.request ?? this.load();
  }

  /** Takes out rows that the server has deleted too. The later ones have moved up there: none of them is left out. */
  remove(isGone: (row: Row) => boolean): void {
    this.goOnAfter(this.rows.filter((row) => !isGone(row)));
    if (!this.rows.length && !this.ended) void this.load();
  }

  /** Has the first rows from elsewhere: those that follow them come next. */
  goOnAfter(rows: Row[]): void {
    this.rows = rows;
    this.pagesHere = Math.floor(rows.length / this.pageSize);
    this.overlap = rows.length % this.pageSize;
    this.request = undefined;
  }

  clear(): void {
    this.rows = [];
    this.total = undefined;
    this.pagesHere = this.overlap = 0;
    this.ended = this.failed = false;
    this.request = undefined;
  }

  /** A page of what is listed. What is no list counts as one that couldn't be had, also where it lies within a record. */
  protected async ask(pageNum: number, pageSize = this.pageSize): Promise<Page<Row>> {
    try {
      const page = await this.fetchPage(pageNum, pageSize, this.query);
      return !page.success || Array.isArray(page.data) ? page : failed();
    } catch (error) {
      console.error(error);
      return failed();
    }
  }

  /** The rows that are here with those that follow. */
  protected joined(rows: Row[], next: Row[]): Row[] {
    return [...rows, ...this.unlike(rows, next)];
  }

  /** Those of the rows that aren't known yet. */
  protected unlike(known: Row[], rows: Row[]): Row[] {
    const { keyOf } = this;
    if (!keyOf) return rows;
    const ids = new Set(known.map(keyOf));
    return rows.filter((row) => !ids.has(keyOf(row)));
  }

  private load(): Promise<Page<Row>> {
    this.failed = false;
    const request: Promise<Page<Row>> = this.ask(this.pagesHere + 1).then((page) => this.take(request, page));
    return (this.request = request);
  }

  private take(request: Promise<Page<Row>>, page: Page<Row>): Page<Row> {
    if (request !== this.request) return page;
    this.request = undefined;
    this.failed = !page.success;
    if (!page.success) return page;
    const rows = page.data;
    const next = this.keyOf ? rows : rows.slice(this.overlap);
    this.rows = this.pagesHere || this.overlap ? this.joined(this.rows, next) : rows;
    this.total = page.total;
    this.overlap = 0;
    this.pagesHere++;
    this.ended = this.isLast(rows);
    return page;
  }

  private isLast(rows: Row[]): boolean {
    return rows.length < (this.ends === 'short page' ? this.pageSize : 1);
  }
}
