import type { TruckGoods, TruckGroup, TruckItem } from '../../../api/order';
import { orderedPieces, smallestOrder } from '../../shared/ordering/ordered-pieces';

/** An item as it is ordered, at what it costs now. */
export interface OrderedItem extends TruckItem {
  price: number;
  sumAmount: number;
  numberLow: number;
  /** What its pieces cost. */
  sumPrice: number;
  truckGoodsList: (TruckGoods & { price: number })[];
  /** All that the cart has of it is ordered. */
  isWhole: boolean;
}

/** What is ordered from one seller. */
export interface OrderedGroup extends TruckGroup {
  truckItemList: OrderedItem[];
}

/** The checked goods with what they cost now. */
export const formatData = (groups: TruckGroup[]): OrderedGroup[] =>
  groups
    .filter(({ isChecked }) => isChecked)
    .map((group) => ({
      ...group,
      truckItemList: group.truckItemList.filter(({ isChecked }) => isChecked).map(toOrderedItem),
    }));

function toOrderedItem(item: TruckItem): OrderedItem {
  const rows = item.truckGoodsList ?? [];
  const ordered = orderedPieces(
    item,
    rows.filter(({ isChecked }) => isChecked),
  );
  return {
    ...item,
    ...ordered,
    // What the popup and the cart let through isn't refused here.
    numberLow: Math.min(smallestOrder(item), Number(item.priceList?.[0]?.numberLow ?? 1)),
    isWhole: ordered.truckGoodsList.length === rows.length,
  };
}

export const itemsOf = (groups: OrderedGroup[]): OrderedItem[] => groups.flatMap(({ truckItemList }) => truckItemList);

/** Why these goods can't be ordered; empty when they can. Only the cart can change that. */
export function goodsRefusal(groups: OrderedGroup[]): string {
  const items = itemsOf(groups);
  if (items.some(({ sumAmount, numberLow }) => sumAmount < numberLow)) return '当前订单列表中有商品没有达到起订数!';
  const isShort = items.some(({ truckGoodsList }) => truckGoodsList.some(({ outOfStock }) => outOfStock));
  return isShort ? '当前订单列表中有商品订购量超过了库存量，请修改后再下单!' : '';
}
