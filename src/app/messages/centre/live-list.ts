import { DestroyRef, inject } from '@angular/core';
import type { ApiResult } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { Pages } from '../../core/pages';
import { PagedList } from '../../shared/lists/paged-list';

/** A list to whose top the platform adds while it is shown, which moves its pages there. No row stands here twice. */
export class LiveList<Row> extends PagedList<Row> {
  constructor(
    pageSize: number,
    fetchPage: (pageNum: number, pageSize: number) => Promise<ApiResult<Row[]>>,
    private readonly idOf: (row: Row) => unknown,
  ) {
    const dialogs = inject(Dialogs);
    const pages = inject(Pages);
    const place = inject(DestroyRef);
    super(pageSize, async (pageNum, size) => {
      const page = await fetchPage(pageNum, size);
      // The user may have gone on, to another tab or page.
      if (!page.success && !place.destroyed && pages.isOpen('/message/all-message')) void dialogs.toast('网络异常');
      return page;
    });
  }

  /** Puts new and changed rows at the top. */
  put(rows: Row[]): void {
    // The first page may be older than they are.
    if (this.loading && !this.rows.length) void this.restart();
    this.rows = [...rows, ...this.unlike(rows, this.rows)];
  }

  protected override joined(rows: Row[], next: Row[]): Row[] {
    return [...rows, ...this.unlike(rows, next)];
  }

  private unlike(known: Row[], rows: Row[]): Row[] {
    const ids = new Set(known.map(this.idOf));
    return rows.filter((row) => !ids.has(this.idOf(row)));
  }
}
