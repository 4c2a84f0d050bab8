import type { Loaded } from '../loading/loaded';
import type { ListState } from './list-end';

/** Rows that come all at once, or within a record: for `<app-list-end>`. */
export const asList = (of: Loaded<unknown>, rows: readonly unknown[] = []): ListState => ({
  rows,
  loading: of.loading(),
  ended: of.value() !== undefined,
  failed: !!of.failure(),
});
