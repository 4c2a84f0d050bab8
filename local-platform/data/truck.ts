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

/**
 * The first user has something in the cart already, and the retailer more than a page of it: goods of every sale mode, in
 * one to three specs, too few of them or more than there are, and one that nobody sells any more.
 */
export function createTruck(users: User[], items: Item[]): TruckLine[] {
  let rows = 0;
  const line = (number: number, { userId }: User, item: Item): TruckLine => {
    const specs = Object.entries(JSON.parse(item.itemStandard) as Record<string, string[]>);
    const truckId = idOf(70, number);
    return {
      truckId,
      userId,
      itemId: item.itemId,
      truckGoodsList: Array.from({ length: 1 + (number % 3) }, (_, row) => {
        const chosen = specs.map(([name, values]) => [name, values[(number + row) % values.length]]);
        const stock = item.inventoryList.find(
          ({ productStandard }) => productStandard === chosen.map(([, value]) => value).join('  '),
        );
        return {
          goodsRowId: idOf(71, ++rows),
          truckId,
          productStandard: JSON.stringify(Object.fromEntries(chosen)),
          goodsAmount: (number % 4) + row + 1,
          price: stock?.price ?? item.showPrice,
        };
      }),
    };
  };
  const [buyer, , , , retailer] = users;
  const [hat, jeans, offSale] = ['均码针织帽', '可选长度直筒牛仔裤', '已停售的灯芯绒衬衫'].map((name) =>
    items.find(({ productName }) => productName === name)!,
  );
  return [
    ...[items[0], items[12], items[70]].map((item, index) => line(index, buyer, item)),
    ...[...items.slice(0, 4), offSale, hat, jeans, ...items.slice(4, 27)].map((item, index) =>
      line(index + 3, retailer, item),
    ),
  ];
}
