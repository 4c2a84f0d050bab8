import type { Item } from './goods';
import { idOf } from './ids';
import type { User } from './users';

/** An offer in a user's purchase cart, with the chosen specs and their pieces. */
export interface TruckLine {
  truckId: string;
  userId: string;
  itemId: string;
  truckGoodsList: { goodsRowId: string; productStandard: string; goodsAmount: number; price: number }[];
}

/** The first user has something in the cart already. */
export const createTruck = ([user]: User[], items: Item[]): TruckLine[] =>
  [items[0], items[12], items[70]].map(({ itemId, itemStandard, showPrice }, index) => {
    const { 颜色: colours, 尺码: sizes } = JSON.parse(itemStandard) as Record<string, string[]>;
    return {
      truckId: idOf(70, index + 1),
      userId: user.userId,
      itemId,
      truckGoodsList: [0, 1].map((row) => ({
        goodsRowId: idOf(71, index * 2 + row + 1),
        productStandard: JSON.stringify({ 颜色: colours[row], 尺码: sizes[index] }),
        goodsAmount: index + row + 1,
        price: showPrice,
      })),
    };
  });
