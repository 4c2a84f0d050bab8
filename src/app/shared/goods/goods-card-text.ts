import { PriceMode } from '../../../api/product';
import { isSet } from '../../core/flags';
import { listedPrice, modeName, modeTag } from './price-mode';
import { labelOf, reader } from '../text/labels';
import { groupedMoney, money, soldText } from '../text/numbers';
import type { ListingRow } from './listing-row';

/** What a card says beside the item's picture. */
interface GoodsCardText {
  name: string;
  /** How it is sold, before the name. */
  tag: string;
  /** The same in a corner of the picture. */
  badge: string;
  /** Without "￥"; empty when it isn't shown. */
  price: string;
  /** The viewer has to sign in to see the price. */
  priceHidden: boolean;
  count: string;
  /** Lies over the picture. */
  stamp: string;
  /** There is a heart, and a tap on it collects the item. */
  hasHeart: boolean;
}

/** The pages that show cards, each with its own rules. */
export type GoodsCardPlace = keyof typeof places;

type Rule<Result> = (row: ListingRow) => Result;
interface Rules {
  nameLength?: number;
  /** How an item is sold, where that isn't the usual way, unless the place says otherwise. */
  tag?: Rule<string>;
  hasBadge?: true;
  count: Rule<string>;
  priceHidden: Rule<boolean>;
  stamp: Rule<string>;
  hasHeart: boolean;
}

const isMissing = (price: ListingRow['showPrice']) => price === null || price === undefined;

const ordered: Record<PriceMode, string | undefined> = {
  [PriceMode.EXCLUSIVE_ORDER]: undefined,
  [PriceMode.GROUP_ORDER]: '已拼',
  [PriceMode.BATCH]: undefined,
  [PriceMode.HOT_ITEM]: undefined,
  [PriceMode.SPOT_GOODS]: undefined,
  [PriceMode.GROUP_KILL]: '已团',
  [PriceMode.FLASH_SALE]: '已秒',
  [PriceMode.SPEC_PRICE]: undefined,
};
const orderedOrSold = { ...ordered, [PriceMode.BATCH]: '已售' };

const soldFromSmallestOrder: Rule<string> = ({ scanNum, minAmount }) => soldText(scanNum, minAmount);
const soldPlain: Rule<string> = ({ scanNum }) => (Number(scanNum) > 0 ? `已售${scanNum}` : '');
const soFar = (words: Record<PriceMode, string | undefined>, unit: string): Rule<string> => {
  const wordOf = labelOf(words);
  return ({ priceMode, firstPayAmount }) =>
    wordOf(priceMode) && Number(firstPayAmount) > 0 ? `${wordOf(priceMode)}${firstPayAmount}${unit}` : '';
};

const noShowPrice: Rule<boolean> = ({ showPrice }) => isMissing(showPrice);
const noPriceAtAll: Rule<boolean> = ({ showPrice, finalPrice }) => isMissing(showPrice) && isMissing(finalPrice);

const soldOut: Rule<string> = ({ isSaleOut, inventoryLimit }) =>
  isSaleOut && Number(inventoryLimit) === 2 ? '已抢光' : '';
/** A team sale that ended may have missed its aim; every other sale ends because nothing is left. */
const ended: Rule<string> = (row) => {
  if (!isSet(row.isEnd)) return '';
  const reached = [row.aimedNumber, row.minAimedNumber].some((aim) => Number(row.firstPayAmount) >= Number(aim ?? NaN));
  return Number(row.priceMode) === PriceMode.GROUP_KILL && !reached ? '已结束' : '已抢光';
};
const soldOutOrEnded: Rule<string> = (row) => soldOut(row) || ended(row);

const noStamp = () => '';

/** Studios sell some of their designs to one buyer alone. */
const taken: Rule<string> = ({ priceMode, monopolyHold }) =>
  Number(priceMode) === PriceMode.EXCLUSIVE_ORDER && isSet(monopolyHold) ? '被抢光了' : '';
const studioModes: Record<PriceMode, boolean> = {
  [PriceMode.EXCLUSIVE_ORDER]: true,
  [PriceMode.GROUP_ORDER]: true,
  [PriceMode.BATCH]: false,
  [PriceMode.HOT_ITEM]: true,
  [PriceMode.SPOT_GOODS]: true,
  [PriceMode.GROUP_KILL]: false,
  [PriceMode.FLASH_SALE]: false,
  [PriceMode.SPEC_PRICE]: false,
};
const isStudioMode = reader(studioModes, false);
const studioTag: Rule<string> = ({ priceMode }) => (isStudioMode(priceMode) ? modeName(priceMode) : '');
const studios = { tag: studioTag, priceHidden: noShowPrice, hasHeart: false };

const cutOff = (name: string, length = Infinity) => (name.length > length ? `${name.slice(0, length)}…` : name);

const listed = { nameLength: 22, count: soldFromSmallestOrder, priceHidden: noShowPrice };

const places = {
  subject: { ...listed, stamp: noStamp, hasHeart: true },
  listing: { ...listed, stamp: soldOutOrEnded, hasHeart: true },
  search: { count: soldPlain, priceHidden: noPriceAtAll, stamp: soldOut, hasHeart: true },
  picker: { count: soFar(orderedOrSold, ''), priceHidden: noPriceAtAll, stamp: noStamp, hasHeart: false },
  storefront: { count: soldFromSmallestOrder, priceHidden: noPriceAtAll, stamp: soldOutOrEnded, hasHeart: true },
  scan: { count: soFar(ordered, '件'), priceHidden: noPriceAtAll, stamp: soldOut, hasHeart: true, hasBadge: true },
  studio: { ...studios, count: ({ firstPayAmount }) => `${firstPayAmount ?? 0}件已付款`, stamp: taken },
  studioOrders: { ...studios, count: ({ firstPayAmount }) => `${firstPayAmount ?? 0}件已下单`, stamp: noStamp },
} satisfies Record<string, Rules>;

export function goodsCardText(row: ListingRow, place: GoodsCardPlace): GoodsCardText {
  const rules: Rules = places[place];
  const price = money(listedPrice(row));
  const tag = (rules.tag ?? modeTag)(row);
  return {
    name: cutOff(row.productName ?? '', rules.nameLength),
    tag: rules.hasBadge ? '' : tag,
    badge: rules.hasBadge ? tag : '',
    price: price && groupedMoney(price),
    priceHidden: rules.priceHidden(row),
    count: rules.count(row),
    stamp: rules.stamp(row),
    hasHeart: rules.hasHeart,
  };
}
