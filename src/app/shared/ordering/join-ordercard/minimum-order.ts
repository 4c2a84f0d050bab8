import type { TruckGoods } from '../../../../api/order';
import type { SpecMinimum } from './offer-details';

/**
 * The values of the minimum's spec of which something is ordered, but too little, each with its pieces. A value counts
 * apart under every value of the specs before it. Where the item has no such spec, every combination needs the minimum.
 */
export function unStandardList(
  ordered: TruckGoods[],
  { specificationsName, minAmount }: SpecMinimum,
): { name: string; number: number }[] {
  const sums = new Map<string, number>();
  for (const { productStandard, goodsAmount } of ordered) {
    const specs = Object.entries<string>(JSON.parse(productStandard));
    const place = specs.findIndex(([name]) => name === specificationsName);
    const counted = place < 0 ? specs : specs.slice(0, place + 1);
    const name = counted.map(([, value]) => value).join(' ');
    sums.set(name, (sums.get(name) ?? 0) + goodsAmount);
  }
  return [...sums].filter(([, number]) => number < Number(minAmount)).map(([name, number]) => ({ name, number }));
}
