/*
 * Flattens groups and items into rows, sums their amounts and leaves the wording to badgeCount.
 */
import type { Code } from '../../../api/call';
import { badgeCount } from '../../shared/text/badge-count';

interface Group {
  truckItemList?: { truckGoodsList?: { goodsAmount?: Code }[] | null }[];
}

/** The cart tab's badge: the number of pieces, "99+" above 99. */
export function cartBadge(groups: Group[]): number | '99+' {
  const rows = groups.flatMap((group) => group.truckItemList ?? []).flatMap((item) => item.truckGoodsList ?? []);
  // Without Number(), 30 + '40' would be joined to '3040'.
  const pieces = rows.reduce((sum, row) => sum + Number(row.goodsAmount ?? 0), 0);
  return badgeCount(pieces);
}
