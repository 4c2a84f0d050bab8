import { DestroyRef, inject } from '@angular/core';
import type { ApiResult } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { PagedList } from '../../shared/lists/paged-list';

/** A list to whose top the platform adds while it is shown, and tells of it. */
export class LiveList<Row> extends PagedList<Row> {
  constructor(
    pageSize: number,
    fetchPage: (pageNum: number, pageSize: number) => Promise<ApiResult<Row[]>>,
    keyOf: (row: Row) => unknown,
  ) {
    const dialogs = inject(Dialogs);
    const pages = inject(Pages);
    const place = inject(DestroyRef);
    const ask = async (pageNum: number, size: number) => {
      const page = await fetchPage(pageNum, size);
      // The user may have gone on, to another tab or page.
      if (!page.success && !place.destroyed && pages.isOpen('/message/all-message'))
        void dialogs.showToast(reasonOf(page, '网络异常'));
      return page;
    };
    super(pageSize, ask, 'short page', keyOf);
  }

  /** Puts new and changed rows at the top. */
  put(rows: Row[]): void {
    // The first page may be older than they are.
    if (this.loading && !this.rows.length) void this.restart();
    this.rows = [...rows, ...this.unlike(rows, this.rows)];
  }
}
