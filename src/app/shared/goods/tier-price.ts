import type { Code } from '../../../api/call';
import type { PriceTier } from '../../../api/product';
import { isSoldBy, PriceMode } from './price-mode';

interface Tiered {
  priceMode?: Code;
  priceList?: PriceTier[] | null;
  /** Pieces that buyers have ordered already. */
  firstPayAmount?: Code | null;
}

/**
 * The price of each piece by the item's quantity tiers; undefined when none applies. What others have ordered counts
 * too, except in a batch sale. Above all tiers the topmost one goes on: the one that reaches highest, or simply the last.
 */
export function tierPrice(item: Tiered, amount: number, topmost: 'highest' | 'last' = 'highest'): number | undefined {
  const tiers = item.priceList ?? [];
  const quantity = amount + (isSoldBy(PriceMode.BATCH, item) ? 0 : Number(item.firstPayAmount) || 0);
  const matching = tiers.findLast(({ numberLow, numberUp }) => numberLow <= quantity && quantity <= numberUp);
  if (matching) return Number(matching.priceValue);
  const highest = Math.max(...tiers.map(({ numberUp }) => numberUp));
  const top = topmost === 'last' ? tiers.at(-1) : tiers.find(({ numberUp }) => Number(numberUp) === highest);
  return top && quantity > top.numberUp ? Number(top.priceValue) : undefined;
}
