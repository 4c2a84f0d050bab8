import { PriceMode, type PriceTier, type SpotItem } from '../../../api/product';
import { isSet } from '../../core/flags';
import { OFF_SHELF, type SalePhase, salePhase } from '../../shared/goods/ordering-window';
import { type PreparedItem, prepared } from '../../shared/goods/prepared-item';
import { isPricedTogether, isSoldBy } from '../../shared/goods/price-mode';
import { buildSizeArray } from '../../shared/goods/spec-grid';
import { pick } from '../../shared/pick';

/** What changes of an offer while somebody looks at it. */
const moving = [
  'showPrice',
  'finalPrice',
  'priceList',
  'extJson',
  'inventoryList',
  'inventoryLimit',
  'minAmount',
  'explosionItem',
  'startDate',
  'endDate',
  'itemState',
  'monopolyHold',
  'firstPayAmount',
  'concernNum',
  'scanNum',
  'isremind',
] as const satisfies (keyof SpotItem)[];

/**
 * The offer as it is now, with all that an order of it depends on: whoever was refused for an old price or stock orders
 * again from here. How the goods are told stays as the buyer first saw it.
 */
export function renewed(known: PreparedItem | undefined, offer: SpotItem): PreparedItem {
  return known ? { ...known, ...pick(offer, moving), ...buildSizeArray(offer) } : prepared(offer);
}

/** Here an offer to order hot items again is over, although carts and themes still sell it. */
export const phaseOf = (
  offer: Pick<SpotItem, 'explosionItem' | 'startDate' | 'endDate'>,
  now = Date.now(),
): SalePhase => (offer.explosionItem?.endDate ? 'ended' : salePhase(offer, now));

/** The price that was settled in the end. */
export const settledPrice = ({
  explosionItem,
  finalPrice,
}: Pick<SpotItem, 'explosionItem' | 'finalPrice'>): number | null | undefined =>
  explosionItem ? explosionItem.finalPrice : finalPrice;

/** The same, as far as buyers are told of it: when a group order is over, and of an offer to order hot items again. */
export function finalPrice(
  offer: Pick<SpotItem, 'priceMode' | 'explosionItem' | 'finalPrice'>,
  phase: SalePhase,
): number | null | undefined {
  const isOver = isSoldBy(PriceMode.GROUP_ORDER, offer) && phase === 'ended';
  return isOver || offer.explosionItem ? settledPrice(offer) : undefined;
}

/** Whether there is a countdown under the name. Group orders and team sales have theirs above it. */
export const isTimed = (offer: Pick<SpotItem, 'priceMode'>, phase: SalePhase): boolean =>
  isSoldBy(PriceMode.FLASH_SALE, offer) || (isSoldBy(PriceMode.BATCH, offer) && phase === 'awaited');

type Team = Pick<SpotItem, 'priceMode' | 'firstPayAmount' | 'aimedNumber' | 'minAimedNumber' | 'endMode' | 'itemState'>;

/** How much of `aim` has been ordered: 1 for all of it, 0 where there is no aim. */
const share = ({ firstPayAmount }: Team, aim?: number) =>
  Number(aim) ? (Number(firstPayAmount) || 0) / Number(aim) : 0;

/** Neither bought nor shared any more. */
export const isClosed = (offer: Team, phase: SalePhase): boolean =>
  phase === 'ended' ||
  Number(offer.itemState) === OFF_SHELF ||
  (isSoldBy(PriceMode.GROUP_KILL, offer) && Number(offer.endMode) === 1 && share(offer, offer.aimedNumber) >= 1);

/** Why nobody can buy it any more, where the page doesn't say so elsewhere. */
export const endText = (offer: Pick<SpotItem, 'itemState' | 'monopolyHold'>, phase: SalePhase): string => {
  if (isSet(offer.monopolyHold)) return '被抢光了';
  if (Number(offer.itemState) === OFF_SHELF) return '商品已下架';
  return phase === 'ended' ? '下单已结束' : '';
};

interface TeamProgress {
  /** Pieces that count as ordered. */
  ordered: number;
  isFormed: boolean;
  /** "37.00%" */
  text: string;
  /** Of the bar, in percent. */
  width: number;
}

/** How far a team sale is. At its end fewer pieces are enough than it aims for. */
export function teamProgress(offer: Team, phase: SalePhase): TeamProgress {
  const reached = share(offer, offer.aimedNumber);
  const isFormed = share(offer, phase === 'ended' ? offer.minAimedNumber : offer.aimedNumber) >= 1;
  const isOver = isFormed && phase === 'ended';
  return {
    ordered: Number(isOver ? offer.aimedNumber : offer.firstPayAmount) || 0,
    isFormed,
    text: reached ? `${(reached * 100).toFixed(2)}%` : '0%',
    // A first piece is seen too.
    width: isOver ? 100 : reached && Math.min(100, Math.max(0.3, reached * 100)),
  };
}

/** Whether the prices by quantity are shown. A batch sale with a single price shows it above the name. */
export const hasTiers = (offer: Pick<SpotItem, 'priceMode' | 'priceList'>): boolean =>
  isSoldBy(PriceMode.GROUP_ORDER, offer) || (isSoldBy(PriceMode.BATCH, offer) && offer.priceList?.length !== 1);

/** The prices by quantity. While they aren't known, the item's own price stands for them. */
export const priceTiers = ({ priceList, showPrice }: Pick<SpotItem, 'priceList' | 'showPrice'>): PriceTier[] =>
  priceList?.length ? priceList : [{ numberLow: 0, numberUp: 0, priceValue: showPrice ?? 0 }];

/** The tier that all orders together have reached; -1 above the last. The first where each counts for itself. */
export function currentTier(offer: Pick<SpotItem, 'priceMode' | 'priceList' | 'firstPayAmount'>): number {
  const tiers = offer.priceList ?? [];
  const ordered = isPricedTogether(offer) ? Number(offer.firstPayAmount) || 0 : 0;
  if (!ordered || ordered < tiers[0]?.numberLow) return 0;
  return tiers.findLastIndex(({ numberLow, numberUp }) => numberLow <= ordered && ordered <= numberUp);
}

/** The lowest and the highest price of an offer with a price for each spec; its own one where they aren't known. */
export function specPrices({ extJson, showPrice }: Pick<SpotItem, 'extJson' | 'showPrice'>): number[] {
  const own = Number(showPrice) || 0;
  try {
    const { priceMin, priceMax } = JSON.parse(extJson || '{}') ?? {};
    const lowest = Number(priceMin) || own;
    return [lowest, Number(priceMax) || lowest];
  } catch {
    return [own, own];
  }
}
