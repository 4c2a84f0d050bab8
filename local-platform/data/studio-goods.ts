import type { Company } from './companies';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';

/** How the studios sell what they have designed: to one buyer alone, again and again, or together. */
const modes = [1, 4, 2];
const names = [
  '小香风粗花呢套装',
  '新中式盘扣外套',
  '法式方领连衣裙',
  '立体剪裁廓形西装',
  '手工钉珠针织衫',
  '桑蚕丝印花半裙',
];

/** How many designs each studio has on offer, by the studio's number. One has none but what lies in stock. */
const designs: Record<number, number> = { 2: 25, 15: 1 };

/** What design studios make to order. None of it is among the spot goods, which everybody finds. */
export function createStudioGoods(companies: Company[], shelf: Item[]): Item[] {
  let number = 500;
  return companies.flatMap((studio, index) =>
    Array.from({ length: designs[index + 1] ?? 0 }, (_, place): Item => {
      const mode = modes[place % modes.length];
      number++;
      return {
        ...shelf[(place * 7 + index) % shelf.length],
        itemId: idOf(30, number),
        productId: idOf(31, number),
        productCode: `QH${number}`,
        productName: `${names[place % names.length]}${place < names.length ? '' : `（第${Math.floor(place / names.length) + 1}版）`}`,
        itemType: 1,
        priceMode: mode,
        showPrice: 168 + ((place * 137) % 1400) + (place % 2 ? 0.5 : 0),
        finalPrice: null,
        firstPayAmount: place % 3 ? place * 12 : 0,
        monopolyHold: mode === 1 && place % 4 === 3 ? '1' : '0',
        itemDisplayStart: daysAgo(place),
        passDate: daysAgo(place),
        sendCycle: [15, 7, 30][place % 3],
        isEnd: false,
        endDate: daysAgo(-30),
        inventoryLimit: 1,
        companyId: studio.companyId,
        companyName: studio.companyName,
        companyLogo: studio.companyLogo,
        supplierCode: studio.supplierCode ?? '',
        supplierType: 1,
        supplierDisplay: 3,
      };
    }),
  );
}
