import type { TruckAddition, TruckGroup } from '../../../api/order';
import { PriceMode, type SpotItem } from '../../../api/product';
import { isSoldBy } from '../../shared/goods/price-mode';
import { toTruckItem } from '../../shared/ordering/truck-item';
import type { ShownOrder, ShownRow } from './shown-order';

/** The price of a row, where each spec has its own. It gives way to that of the stock. */
const ownPrice = (row: ShownRow): number | null => (isSoldBy(PriceMode.SPEC_PRICE, row) ? row.itemPrice : null);

/** The rows of each item, in the order in which the items come first. */
export function rowsByItem({ orderRowList }: Pick<ShownOrder, 'orderRowList'>): ShownRow[][] {
  const groups = new Map<string, ShownRow[]>();
  for (const row of orderRowList) groups.set(row.itemId, [...(groups.get(row.itemId) ?? []), row]);
  return [...groups.values()];
}

/** The goods of an order as they go back into the cart: a call for each item. */
export const additionsOf = (order: ShownOrder, buyer: { userId: string; companyId: string }): TruckAddition[] =>
  rowsByItem(order).map((rows) => {
    const [{ itemId, priceMode, productInfo }] = rows;
    const [groups] = Object.values(productInfo?.goodsClass ?? {});
    const [[finest = ''] = []] = Object.values(groups ?? {});
    return {
      ...buyer,
      itemId,
      priceMode,
      goodsClass: finest === '男' ? '男装' : finest,
      truckGoodsList: rows.map((row) => {
        const { productStandard, goodsAmount } = row;
        const price = ownPrice(row);
        return { productStandard, goodsAmount, ...(price !== null && { price }) };
      }),
      truckInviteList: [],
      refreshDateFlag: true,
      itemCompanyId: order.sellCompanyId,
    };
  });

/** The order once more, with the offers as they are now. What isn't on offer any more is left out. */
export function orderAgain(order: ShownOrder, offers: SpotItem[], companyId: string): TruckGroup {
  const { userId, sellCompanyId, sellCompanyName, sellerPhone, buyLeaveWord, orderRowList } = order;
  const truckItemList = offers.map((offer) => {
    const rows = orderRowList.filter(({ itemId }) => itemId === offer.itemId);
    const wanted = rows.map((row) => ({
      productStandard: row.productStandard,
      goodsAmount: row.goodsAmount,
      price: ownPrice(row),
      inventoryId: row.inventoryId,
    }));
    return toTruckItem(offer, wanted, { userId, companyId });
  });
  return {
    goodsCompanyId: sellCompanyId,
    goodsCompanyName: sellCompanyName,
    sellerPhone,
    buyLeaveWord: buyLeaveWord ?? '',
    isChecked: true,
    truckItemList,
  };
}
