/*
 * Adds up what the checked goods of each seller cost, as the query for fitting coupons needs it.
 */
import type { CouponQueryOrder } from '../../../api/marketing';
import type { TruckGroup, TruckItem } from '../../../api/order';
import { isSoldBy, PriceMode } from '../../shared/goods/price-mode';

function costOf(item: TruckItem): number {
  // Goods sold by spec price are added up row by row: 2 at 5 and 1 at 8 make 18. Others have one
  // price for all pieces.
  if (!isSoldBy(PriceMode.SPEC_PRICE, item)) return Number(item.price) * Number(item.sumAmount);
  return (item.truckGoodsList ?? []).reduce((sum, row) => sum + row.goodsAmount * Number(row.price), 0);
}

/** Asks which coupons go with the checked goods: one entry for each seller. */
export const couponQueryOrders = (groups: TruckGroup[]): CouponQueryOrder[] =>
  groups.flatMap(({ isChecked, truckItemList }) => {
    const items = truckItemList.filter((item) => item.isChecked);
    // The empty array makes flatMap drop the group, and below this line items[0] exists.
    if (!isChecked || !items.length) return [];
    const productList = items.map((item) => ({ itemId: item.itemId, totalCost: costOf(item) }));
    const sumPrice = productList.reduce((sum, { totalCost }) => sum + totalCost, 0);
    return [{ companyId: items[0].goodsCompanyId, productType: 0, sumPrice, productList }];
  });
