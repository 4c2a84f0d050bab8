import type { Code } from '../../../api/call';
import { PriceMode } from '../../../api/product';
import type { SellerItem, SellerTier } from '../../../api/selling';
import { isSoldBy } from '../../shared/goods/price-mode';
import { ItemState } from '../codes';
import { NO_END, openTier } from './current-item';

const isGiven = (value: Code | null | undefined): boolean => (value ?? '') !== '' && Number(value) >= 0;
const endsEarly = ({ numberLow, numberUp }: SellerTier): boolean => Number(numberUp) <= Number(numberLow);

/** Whether every quantity that can be ordered has one price at most. */
export const holdTogether = (tiers: SellerTier[], minAmount: SellerItem['minAmount']): boolean =>
  Number(tiers[0]?.numberUp) > Number(minAmount) &&
  tiers.every(
    (tier, index) =>
      [tier.priceValue, tier.numberLow, tier.numberUp].every(isGiven) &&
      !endsEarly(tier) &&
      (index === 0 || Number(tier.numberLow) > Number(tiers[index - 1].numberUp)),
  );

/** Ends a tier there. All that follow give way to an open one without a price; a tier without an end is the last. */
export function changeEndNumNew(tiers: SellerTier[], index: number, text: string): SellerTier[] {
  const end = Number(text.replace(/\D/g, '')) || NO_END;
  const kept = [...tiers.slice(0, index), { ...tiers[index], numberUp: end }];
  return end < NO_END ? [...kept, openTier(end + 1)] : kept;
}

/** The tier before it goes on in its place, and in that of all that follow. */
export const deletePriceItem = (tiers: SellerTier[], index: number): SellerTier[] =>
  changeEndNumNew(tiers, index - 1, '');

/** Marks what can't be while it is typed, and says so. */
export function detectPriceConfig(
  tiers: SellerTier[],
  minAmount: SellerItem['minAmount'],
): { tiers: SellerTier[]; errorTipText: string } {
  const isLost = tiers.length > 0 && endsEarly(tiers[0]);
  const rows = (isLost ? [openTier(Number(minAmount) || 1)] : tiers).map((tier) => ({
    ...tier,
    numErr: false,
    priErr: false,
    disAllow: false,
  }));
  /** Marks the first row that breaks a rule, and tells of it. */
  const mark = (
    error: 'numErr' | 'priErr',
    text: string,
    breaks: (row: SellerTier, before?: SellerTier) => boolean,
  ) => {
    const index = rows.findIndex((row, place) => breaks(row, rows[place - 1]));
    if (index < 0) return '';
    rows[index][error] = true;
    return `第${index + 1}条数量档${text}`;
  };

  const isAfter = (row: SellerTier, before?: SellerTier) => Number(before?.numberUp) >= Number(row.numberUp);
  const isDearer = (row: SellerTier, before?: SellerTier) =>
    Number(before?.priceValue) > 0 && Number(before?.priceValue) <= Number(row.priceValue);
  const isLastWithoutPrice = (row: SellerTier) => row === rows.at(-1) && !Number(row.priceValue);

  let errorTipText = mark('numErr', ' 结束量 有误，结束量小于起始量。', endsEarly);
  errorTipText ||=
    mark('numErr', '的 结束量 有误，结束量小于上一条数量档 结束量。', isAfter) +
    mark('priErr', '的 价格 有误，价格大于上一条数量档 价格。', isDearer);
  errorTipText ||= mark('priErr', '的 价格 未填写。', isLastWithoutPrice);
  return { tiers: rows, errorTipText };
}

const wholeNumber = /^[1-9]\d*$/;

/** Marks the tiers that can't be taken over. More pieces cost less each, and none is free. */
export function checkPriceList(tiers: SellerTier[], minAmount: SellerItem['minAmount']): boolean {
  tiers.forEach((tier, index) => {
    const [price, before, after] = [tier, tiers[index - 1], tiers[index + 1]].map((one) => Number(one?.priceValue));
    tier.disAllow =
      ![tier.numberLow, tier.numberUp].every((end) => wholeNumber.test(String(end))) ||
      endsEarly(tier) ||
      !price ||
      price >= before ||
      price <= after;
  });
  return holdTogether(tiers, minAmount) && !tiers.some(({ disAllow }) => disAllow);
}

/** What can be done with one row of the editor. */
export interface TierRow {
  /** "以上" stands in the place of its end. */
  isOnePrice: boolean;
  hasFixedEnd: boolean;
  hasFixedPrice: boolean;
  isDeletable: boolean;
}

/**
 * An exclusive order has a price for all quantities. Whoever orders a hot item again can rely on the tiers that it had
 * (`known` of them): they are only followed by others.
 */
export function tierRow(item: SellerItem, index: number, known: number): TierRow {
  const isOnePrice = isSoldBy(PriceMode.EXCLUSIVE_ORDER, { priceMode: item.priceMode ?? undefined });
  const isExtension =
    isSoldBy(PriceMode.HOT_ITEM, { priceMode: item.priceMode ?? undefined }) &&
    [ItemState.DRAFT, ItemState.REFUSED].includes(Number(item.itemState));
  const { numberUp, display } = item.priceList![index];
  const place = index + 1;
  return {
    isOnePrice,
    hasFixedEnd: isExtension && place < known && Number(numberUp) !== NO_END,
    hasFixedPrice: isExtension && place <= known,
    isDeletable: index > 0 && !isOnePrice && (!isExtension || (place >= known && display !== false)),
  };
}
