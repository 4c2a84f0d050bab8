import { linkedSignal, untracked, type WritableSignal } from '@angular/core';

/**
 * Which rows of an order something is done to, for a field of a page: `new RowChoice(this.rowIds, 'all')`.
 * Where it begins with none of them, a single tap takes the mark off "all", whatever is chosen then. What the user has
 * chosen of each row stays when the order comes anew, and a row that comes later isn't chosen.
 */
export class RowChoice {
  readonly isAll: WritableSignal<boolean>;
  private readonly chosen: WritableSignal<ReadonlySet<string>>;

  constructor(
    private readonly rowIds: () => string[],
    private readonly begin: 'all' | 'none',
  ) {
    this.chosen = linkedSignal<string[], ReadonlySet<string>>({
      source: rowIds,
      computation: (ids, before) =>
        new Set(ids.filter((id) => (before?.source.length ? before.value.has(id) : begin === 'all'))),
    });
    this.isAll = linkedSignal(() => {
      const ids = rowIds();
      return begin === 'all' && ids.length > 0 && untracked(() => ids.every((id) => this.has(id)));
    });
  }

  has(rowId: string): boolean {
    return this.chosen().has(rowId);
  }

  check(rowId: string): void {
    this.chosen.update((ids) => new Set(ids.has(rowId) ? [...ids].filter((id) => id !== rowId) : [...ids, rowId]));
    this.isAll.set(this.begin === 'all' && this.rowIds().every((id) => this.has(id)));
  }

  checkAll(): void {
    this.isAll.update((isAll) => !isAll);
    this.chosen.set(new Set(this.isAll() ? this.rowIds() : []));
  }
}
