import type { TruckGroup } from '../../../api/order';
import { PriceMode } from '../../../api/product';
import { isSoldBy } from '../../shared/goods/price-mode';
import { isEnough, type TruckItemView } from './truck-item-view';

/** What the user has in the cart from one seller. */
export interface SellerGroup extends TruckGroup {
  truckItemList: TruckItemView[];
  /** All of it is marked. */
  isChecked: boolean;
}

/** Sellers in the order of their first item. */
export function bySeller(items: TruckItemView[]): SellerGroup[] {
  const groups = new Map<string, SellerGroup>();
  for (const item of items) {
    const { goodsCompanyId, goodsCompanyName, isChecked } = item;
    // One order, and one freight, also where he has changed his name since.
    const seller = goodsCompanyId || goodsCompanyName;
    const group = groups.get(seller);
    if (!group) groups.set(seller, { goodsCompanyId, goodsCompanyName, truckItemList: [item], isChecked });
    else {
      group.truckItemList.push(item);
      group.isChecked &&= isChecked;
    }
  }
  return [...groups.values()];
}

const markedOf = ({ truckItemList }: SellerGroup): TruckItemView[] =>
  truckItemList.filter(({ isChecked }) => isChecked);

/** Why the marked items can't be ordered; empty when they can. */
export function orderRefusal(marked: TruckItemView[]): string {
  if (!marked.length) return '您还没有选择任何商品!';
  if (!marked.every(isEnough)) return '当前订单列表中有商品没有达到起订数!';
  const isShort = marked.some(
    (item) => isSoldBy(PriceMode.SPOT_GOODS, item) && item.truckGoodsList.some(({ outOfStock }) => outOfStock),
  );
  return isShort ? '当前订单列表中有商品订购量超过了库存量，请修改后再下单!' : '';
}

/** The marked items as the page where the order is confirmed takes them. Sellers of whom nothing is marked have none. */
export const markedGoods = (groups: SellerGroup[]): TruckGroup[] =>
  groups.map((group) => ({
    ...group,
    truckItemList: markedOf(group).map(toOrdered),
    isChecked: true,
    buyLeaveWord: '',
  }));

function toOrdered({ themeList, specificationJson, subtotal, listPrice, productTotalNum, ...item }: TruckItemView) {
  const truckGoodsList = item.truckGoodsList.map((row) => ({ ...row, isChecked: true }));
  return { ...item, price: listPrice, sumAmount: productTotalNum, sumPrice: subtotal, truckGoodsList };
}
