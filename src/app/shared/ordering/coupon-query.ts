import type { CouponQueryOrder } from '../../../api/marketing';
import type { TruckGroup } from '../../../api/order';
import { sumOf } from '../text/numbers';

/** Asks which coupons go with these goods, by what they cost: each seller has an entry, also where nothing is his. */
export const couponQuery = (groups: Pick<TruckGroup, 'goodsCompanyId' | 'truckItemList'>[]): CouponQueryOrder[] =>
  groups.map(({ goodsCompanyId, truckItemList }) => {
    const productList = truckItemList.map(({ itemId, sumPrice = 0 }) => ({ itemId, totalCost: sumPrice }));
    return {
      companyId: truckItemList.length ? goodsCompanyId : '',
      productType: 0,
      sumPrice: sumOf(productList, ({ totalCost }) => totalCost),
      productList,
    };
  });

/** What all of it costs. */
export const costOf = (orderList: CouponQueryOrder[]): number => sumOf(orderList, ({ sumPrice }) => sumPrice);
