import { effect, inject, type Signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import type { ApiResult } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { onShownAgain } from '../loading/shown-again';
import { type ListEnding, PagedList } from './paged-list';

/**
 * Rows that are made for their viewer: a visitor sees no prices, a buyer his own hearts. Whenever somebody signs in or
 * out, the rows that are shown take their new form; none comes or goes. For a field of a component.
 */
export class ViewersList<Row, Query = void> extends PagedList<Row, Query> {
  private readonly viewer: Signal<string>;
  private madeFor: string;
  private readonly following = new OneAtATime();

  constructor(
    pageSize: number,
    fetchPage: (pageNum: number, pageSize: number, query: Query) => Promise<ApiResult<Row[]>>,
    private readonly idOf: (row: Row) => string,
    ends?: ListEnding,
  ) {
    const { viewer } = inject(HttpUtil);
    super(
      pageSize,
      async (...page) => {
        // Somebody may sign in or out while a page is on its way: then it is asked for anew.
        for (;;) {
          const asker = viewer();
          const answer = await fetchPage(...page);
          if (asker === viewer()) return answer;
        }
      },
      ends,
      idOf,
    );
    this.viewer = viewer;
    this.madeFor = viewer();
    effect(() => {
      viewer();
      untracked(() => void this.follow());
    });
    fromEvent(window, 'online')
      .pipe(takeUntilDestroyed())
      .subscribe(() => void this.follow());
    onShownAgain(() => this.follow());
  }

  override next(): Promise<ApiResult<Row[]>> {
    void this.follow();
    return super.next();
  }

  /** Whatever comes next tries again what a bad line has kept away. */
  private async follow(): Promise<void> {
    if (this.madeFor !== this.viewer()) await this.following.run(() => this.renew());
  }

  private async renew(): Promise<void> {
    if (!this.rows.length) {
      this.madeFor = this.viewer();
      // Some viewers are shown nothing at all.
      if (this.ended || this.failed) void this.restart(this.query);
      return;
    }
    const { success, data } = await this.ask(1, this.rows.length);
    if (!success) return;
    this.madeFor = this.viewer();
    const fresh = new Map(data.map((row) => [this.idOf(row), row]));
    this.rows = this.rows.map((row) => fresh.get(this.idOf(row)) ?? row);
  }
}
