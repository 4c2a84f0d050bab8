import type { Item } from './goods';
import { idOf } from './ids';
import type { User } from './users';

/** An offer in a user's purchase cart, with the chosen specs and their pieces. */
export interface TruckLine {
  truckId: string;
  userId: string;
  itemId: string;
  truckGoodsList: TruckRow[];
}

export interface TruckRow {
  goodsRowId: string;
  truckId: string;
  productStandard: string;
  goodsAmount: number;
  price: number;
}

/** The first user has something in the cart already, and the retailer more than a page of it. */
export function createTruck(users: User[], items: Item[]): TruckLine[] {
  let rows = 0;
  const line = (number: number, { userId }: User, item: Item): TruckLine => {
    const { 颜色: colours, 尺码: sizes } = JSON.parse(item.itemStandard) as Record<string, string[]>;
    const truckId = idOf(70, number);
    return {
      truckId,
      userId,
      itemId: item.itemId,
      truckGoodsList: [0, 1].map((row) => ({
        goodsRowId: idOf(71, ++rows),
        truckId,
        productStandard: JSON.stringify({ 颜色: colours[row], 尺码: sizes[number % sizes.length] }),
        goodsAmount: (number % 4) + row + 1,
        price: item.inventoryList[row * sizes.length + (number % sizes.length)].price ?? item.showPrice,
      })),
    };
  };
  const [buyer, , , , retailer] = users;
  return [
    ...[items[0], items[12], items[70]].map((item, index) => line(index, buyer, item)),
    ...items.slice(0, 27).map((item, index) => line(index + 3, retailer, item)),
  ];
}
