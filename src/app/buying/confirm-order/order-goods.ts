import type { TruckGoods, TruckGroup, TruckItem } from '../../../api/order';
import { isSoldBy, PriceMode } from '../../shared/goods/price-mode';
import { specValues, stockOf } from '../../shared/goods/spec-text';
import { tierPrice } from '../../shared/goods/tier-price';

/** An item as it is ordered, at the price of its tier and compared with the stock. */
export interface OrderedItem extends TruckItem {
  price: number;
  sumAmount: number;
  numberLow: number;
  /** What its pieces cost. */
  totalmoney: number;
  truckGoodsList: TruckGoods[];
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
  const truckGoodsList = rows.filter(({ isChecked }) => isChecked).map((row) => withStock(row, item));
  const sumAmount = Number(item.sumAmount) || 0;
  const price = tierPrice(item, sumAmount) || Number(item.price) || 0;
  return {
    ...item,
    price,
    sumAmount,
    numberLow: item.priceList?.[0]?.numberLow ?? 1,
    totalmoney: isSoldBy(PriceMode.SPEC_PRICE, item)
      ? truckGoodsList.reduce((sum, row) => sum + row.goodsAmount * Number(row.price), 0)
      : sumAmount * price,
    truckGoodsList,
    isWhole: truckGoodsList.length === rows.length,
  };
}

function withStock(row: TruckGoods, { inventoryList }: TruckItem): TruckGoods {
  const stock = stockOf(inventoryList, specValues(row.productStandard));
  if (!stock) return row;
  const { inventoryId, inventoryAmount } = stock;
  return { ...row, inventoryId, inventoryAmount, outOfStock: row.goodsAmount > Number(inventoryAmount) };
}

export const itemsOf = (groups: OrderedGroup[]): OrderedItem[] => groups.flatMap(({ truckItemList }) => truckItemList);

export const sumOf = <Row>(rows: Row[], value: (row: Row) => number): number =>
  rows.reduce((sum, row) => sum + value(row), 0);

/** Why these goods can't be ordered; empty when they can. Only the cart can change that. */
export function goodsRefusal(groups: OrderedGroup[]): string {
  const items = itemsOf(groups);
  if (items.some(({ sumAmount, numberLow }) => sumAmount < numberLow)) return '当前订单列表中有商品没有达到起订数!';
  const isShort = items.some(({ truckGoodsList }) => truckGoodsList.some(({ outOfStock }) => outOfStock));
  return isShort ? '当前订单列表中有商品订购量超过了库存量，请修改后再下单!' : '';
}
