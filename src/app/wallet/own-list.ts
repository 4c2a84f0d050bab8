import { DestroyRef, effect, inject, untracked } from '@angular/core';
import type { AccountOwner } from '../../api/pay';
import { type ApiResult, failed } from '../core/api-result';
import { Dialogs } from '../core/dialogs';
import { pause } from '../core/pause';
import { reasonOf } from '../core/reason-of';
import { PagedList } from '../shared/lists/paged-list';
import { CashAccount } from './cash-account';

type Page<Row> = ApiResult<Row[]>;

interface Manners<Row> {
  /** Covers the screen until the first page is here. */
  covers?: boolean;
  /** Nothing is asked for before. */
  start?: Promise<unknown>;
  /** For a list to whose top the platform adds: see `PagedList`. */
  keyOf?: (row: Row) => unknown;
}

/** What is here within so many ms needs no cover over the screen, and after the longest wait it is off in any case. */
const SHORT_WAIT = 500;
const LONGEST_WAIT = 2000;

/** Rows that are the signed-in user's alone, up to the first empty page. Whoever signs in gets his own. */
export class OwnList<Row, Query = void> extends PagedList<Row, Query> {
  constructor(
    pageSize: number,
    fetchPage: (owner: AccountOwner, pageNumber: number, pageSize: number, query: Query) => Promise<Page<Row>>,
    { covers = true, start, keyOf }: Manners<Row> = {},
  ) {
    const { owner } = inject(CashAccount);
    const dialogs = inject(Dialogs);
    const place = inject(DestroyRef);

    const ask = async (pageNumber: number, size: number, query: Query): Promise<Page<Row>> => {
      await start;
      const user = owner();
      if (!user) return failed();
      const answer = fetchPage(user, pageNumber, size, query);
      if (covers && pageNumber === 1) await coverUntil(answer, dialogs, place);
      const page = await answer;
      if (!page.success && !place.destroyed) void dialogs.toast(reasonOf(page));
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

/** Covers the screen while an answer is long in coming, but for no page that was left meanwhile. */
export async function coverUntil(answer: Promise<unknown>, dialogs: Dialogs, place: DestroyRef): Promise<void> {
  const isHere = answer.then(() => true);
  if ((await Promise.race([isHere, pause(SHORT_WAIT)])) || place.destroyed) return;
  const uncover = await dialogs.loading(LONGEST_WAIT - SHORT_WAIT);
  await isHere;
  uncover();
}
