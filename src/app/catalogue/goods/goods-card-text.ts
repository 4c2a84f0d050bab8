import { groupedMoney, money, shortCount, soldText } from '../../shared/text/numbers';
import { type ListingRow, SaleMode } from './listing-row';

/** What a card says in words, beside the item's picture and name. */
export interface GoodsCardText {
  /** How it is sold, before the name. */
  tag: string;
  /** Without "￥"; empty when it isn't shown. */
  price: string;
  /** The viewer has to sign in to see the price. */
  priceHidden: boolean;
  count: string;
  /** Lies over the picture. */
  stamp: string;
}

/** The pages that show cards, each with its own rules. */
export type GoodsCardPlace = keyof typeof places;

type Rule<Result> = (row: ListingRow) => Result;
interface Rules {
  count: Rule<string>;
  priceHidden: Rule<boolean>;
  stamp: Rule<string>;
}

const isMode = ({ priceMode }: ListingRow, mode: SaleMode) => Number(priceMode) === mode;
const isMissing = (price: ListingRow['showPrice']) => price === null || price === undefined;

const tags: Record<string, string> = { [SaleMode.group]: '拼单', [SaleMode.team]: '团杀', [SaleMode.flash]: '秒杀' };
const ordered: Record<string, string> = { [SaleMode.group]: '已拼', [SaleMode.team]: '已团', [SaleMode.flash]: '已秒' };

const soldFromSmallestOrder: Rule<string> = ({ scanNum, minAmount }) => soldText(scanNum, minAmount);
const soldPlain: Rule<string> = ({ scanNum }) => (Number(scanNum) > 0 ? `已售${scanNum}` : '');
const orderedSoFar: Rule<string> = ({ priceMode, firstPayAmount }) =>
  ordered[priceMode] && Number(firstPayAmount) > 0 ? `${ordered[priceMode]}${firstPayAmount}件` : '';

const noShowPrice: Rule<boolean> = ({ showPrice }) => isMissing(showPrice);
const noPriceAtAll: Rule<boolean> = ({ showPrice, finalPrice }) => isMissing(showPrice) && isMissing(finalPrice);

const soldOut: Rule<string> = ({ isSaleOut, inventoryLimit }) =>
  isSaleOut && Number(inventoryLimit) === 2 ? '已抢光' : '';
/** A team sale that ended may have missed its aim; every other sale ends because nothing is left. */
const ended: Rule<string> = (row) => {
  if (!row.isEnd) return '';
  const reached = [row.aimedNumber, row.minAimedNumber].some((aim) => Number(row.firstPayAmount) >= Number(aim ?? NaN));
  return isMode(row, SaleMode.team) && !reached ? '已结束' : '已抢光';
};

const places = {
  subject: { count: soldFromSmallestOrder, priceHidden: noShowPrice, stamp: () => '' },
  listing: { count: soldFromSmallestOrder, priceHidden: noShowPrice, stamp: (row) => soldOut(row) || ended(row) },
  search: { count: soldPlain, priceHidden: noPriceAtAll, stamp: soldOut },
  storefront: { count: soldFromSmallestOrder, priceHidden: noPriceAtAll, stamp: ended },
  scan: { count: orderedSoFar, priceHidden: noPriceAtAll, stamp: soldOut },
} satisfies Record<string, Rules>;

export function goodsCardText(row: ListingRow, place: GoodsCardPlace): GoodsCardText {
  const rules: Rules = places[place];
  const price = money(isMode(row, SaleMode.flash) ? row.finalPrice : row.showPrice);
  return {
    tag: tags[row.priceMode] ?? '',
    price: price && groupedMoney(price),
    priceHidden: rules.priceHidden(row),
    count: rules.count(row),
    stamp: rules.stamp(row),
  };
}
