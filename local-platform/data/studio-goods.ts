import type { Company } from './companies';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';

/** How the studios sell what they have designed: to one buyer alone, again and again, or together. */
const modes = [1, 4, 2];
const styles = ['小香风', '新中式', '法式复古', '廓形', '手工钉珠', '极简'];
const occasion = /^(春季新款|小个子显瘦|通勤百搭|男女童|中大童春秋|宝宝洋气)/;

/** How many designs each studio has on offer, by the studio's number. One has none but what lies in stock. */
const designs: Record<number, number> = { 2: 25, 15: 1 };

/** What design studios make to order. None of it is among the spot goods, which everybody finds. */
export function createStudioGoods(companies: Company[], shelf: Item[]): Item[] {
  let number = 500;
  return companies.flatMap((studio, index) =>
    Array.from({ length: designs[index + 1] ?? 0 }, (_, place): Item => {
      const mode = modes[place % modes.length];
      number++;
      const design = shelf[(place * 7 + index) % shelf.length];
      return {
        ...design,
        itemId: idOf(30, number),
        productId: idOf(31, number),
        productCode: `QH${number}`,
        productName: `${styles[place % styles.length]}${design.productName.replace(occasion, '')}`,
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
