import { badgeCount } from '../../shared/text/badge-count';

/** A group of the purchase cart, as far as its pieces are counted. */
export interface CartGroup {
  truckItemList?: { truckGoodsList?: { goodsAmount?: number | string }[] }[];
}

/** The cart tab's badge: the number of pieces, "99+" above 99. */
export function cartBadge(groups: CartGroup[]): number | '99+' {
  const rows = groups.flatMap((group) => group.truckItemList ?? []).flatMap((item) => item.truckGoodsList ?? []);
  const pieces = rows.reduce((sum, row) => sum + Number(row.goodsAmount ?? 0), 0);
  return badgeCount(pieces);
}
