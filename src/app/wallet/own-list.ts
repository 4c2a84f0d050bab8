import { DestroyRef, effect, inject, untracked } from '@angular/core';
import type { AccountOwner } from '../../api/pay';
import { type ApiResult, failed } from '../core/api-result';
import { Dialogs } from '../core/dialogs';
import { reasonOf } from '../core/reason-of';
import { PagedList } from '../shared/lists/paged-list';
import { CashAccount } from './cash-account';

type Page<Row> = ApiResult<Row[]>;

interface Manners<Row> {
  /** Nothing is asked for before. */
  start?: Promise<unknown>;
  /** For a list to whose top the platform adds: see `PagedList`. */
  keyOf?: (row: Row) => unknown;
  /** Said of a page that can't be had where the platform gives no reason. */
  failed?: string;
}

/** Rows that are the signed-in user's alone, up to the first empty page. Whoever signs in gets his own. */
export class OwnList<Row, Query = void> extends PagedList<Row, Query> {
  constructor(
    pageSize: number,
    fetchPage: (owner: AccountOwner, pageNumber: number, pageSize: number, query: Query) => Promise<Page<Row>>,
    { start, keyOf, failed: missing = '网络异常' }: Manners<Row> = {},
  ) {
    const { owner } = inject(CashAccount);
    const dialogs = inject(Dialogs);
    const place = inject(DestroyRef);

    const ask = async (pageNumber: number, size: number, query: Query): Promise<Page<Row>> => {
      await start;
      const user = owner();
      if (!user) return failed();
      const page = await fetchPage(user, pageNumber, size, query);
      if (!page.success && !place.destroyed) void dialogs.showToast(reasonOf(page, missing));
      return page;
    };
    super(pageSize, ask, 'empty page', keyOf);

    let shownTo = owner();
    effect(() => {
      const user = owner();
      if (user === shownTo) return;
      shownTo = user;
      untracked(() => {
        this.clear();
        void this.restart(this.query);
      });
    });
  }

  /** Another choice: the rows of the one before go at once. What is on its way already isn't asked for twice. */
  begin(query: Query): void {
    if (this.loading && query === this.query) return;
    this.clear();
    void this.restart(query);
  }
}
