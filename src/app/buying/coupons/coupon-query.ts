import type { CouponQueryOrder } from '../../../api/marketing';

/** What the coupons of an order depend on, as the page of the order hands it over. */
export interface OrderedGroup {
  isChecked: boolean;
  truckItemList: {
    isChecked: boolean;
    goodsCompanyId: string;
    itemId: string;
    price: number;
    sumAmount: number;
    priceMode: number | string;
    truckGoodsList: { goodsAmount: number; price: number }[];
  }[];
}

/** Goods whose specs have prices of their own. */
const PRICE_PER_SPEC = 8;

/** Asks which coupons go with the checked goods: one entry for each seller. */
export const couponQueryOrders = (groups: OrderedGroup[]): CouponQueryOrder[] =>
  groups.flatMap(({ isChecked, truckItemList }) => {
    const items = truckItemList.filter((item) => item.isChecked);
    if (!isChecked || !items.length) return [];
    const productList = items.map(({ itemId, priceMode, truckGoodsList, price, sumAmount }) => ({
      itemId,
      totalCost:
        Number(priceMode) === PRICE_PER_SPEC
          ? truckGoodsList.reduce((sum, row) => sum + row.goodsAmount * row.price, 0)
          : price * sumAmount,
    }));
    const sumPrice = productList.reduce((sum, { totalCost }) => sum + totalCost, 0);
    return [{ companyId: items[0].goodsCompanyId, productType: 0, sumPrice, productList }];
  });
