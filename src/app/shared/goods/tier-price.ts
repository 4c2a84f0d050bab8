import type { Code } from '../../../api/call';
import type { PriceTier } from '../../../api/product';
import { listOf } from '../text/json';
import { isPricedTogether } from './price-mode';

interface Tiered {
  priceMode?: Code;
  priceList?: PriceTier[] | null;
  /** Pieces that buyers have ordered already. */
  firstPayAmount?: Code | null;
}

/**
 * The price of each piece by the item's quantity tiers; undefined when none applies. What others have ordered counts
 * too where an item is priced together. Above all tiers the one that reaches highest goes on.
 */
export function tierPrice(item: Tiered, amount: number): number | undefined {
  const tiers = listOf(item.priceList);
  const quantity = amount + (isPricedTogether(item) ? Number(item.firstPayAmount) || 0 : 0);
  const matching = tiers.findLast(({ numberLow, numberUp }) => numberLow <= quantity && quantity <= numberUp);
  if (matching) return Number(matching.priceValue);
  const highest = Math.max(...tiers.map(({ numberUp }) => numberUp));
  const top = tiers.find(({ numberUp }) => Number(numberUp) === highest);
  return top && quantity > top.numberUp ? Number(top.priceValue) : undefined;
}
