import type { TruckGroup } from '../../../api/order';
import { badgeCount } from '../../shared/text/badge-count';

/** The cart tab's badge: the number of pieces, "99+" above 99. */
export function cartBadge(groups: TruckGroup[]): number | '99+' {
  const rows = groups.flatMap((group) => group.truckItemList ?? []).flatMap((item) => item.truckGoodsList ?? []);
  const pieces = rows.reduce((sum, row) => sum + Number(row.goodsAmount ?? 0), 0);
  return badgeCount(pieces);
}
