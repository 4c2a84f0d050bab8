import type { ListedItem } from '../../../api/product';
import { isSet } from '../../core/flags';
import { pick } from '../pick';
import { listOf } from '../text/json';

const keptFields = [
  'itemId',
  'productId',
  'briefPath',
  'productName',
  'priceMode',
  'showPrice',
  'finalPrice',
  'firstPayAmount',
  'payAmount',
  'minAmount',
  'scanNum',
  'realSales',
  'sevenSales',
  'isCollection',
  'passDate',
  'sendCycle',
  'platformType',
  'companyId',
  'inventoryLimit',
  'isEnd',
  'aimedNumber',
  'minAimedNumber',
  'monopolyHold',
] as const satisfies (keyof ListedItem)[];

/** One item on sale, as far as lists need it: for its card, for collecting it and for matching it with a later reply. */
export interface ListingRow extends Pick<ListedItem, (typeof keptFields)[number]> {
  /** Has a stock list at all. */
  isSpotGoods?: boolean;
  /** Nothing is left of any of its kinds. */
  isSaleOut?: boolean;
}

/** Keeps of an item what lists need: hundreds of them stay in memory. */
export function toListingRow(reply: ListedItem): ListingRow {
  const stock = listOf(reply.inventoryList);
  return {
    ...pick(reply, keptFields),
    briefPath: stillPicture(reply),
    isSpotGoods: stock.length > 0,
    isSaleOut: stock.every(({ inventoryAmount }) => Number(inventoryAmount) === 0),
  };
}

/** Some items have a video where the picture belongs: the first of their further pictures stands in for it. */
function stillPicture({ briefPath, finePaths }: ListedItem): string {
  if (!briefPath?.includes('.MOV')) return briefPath;
  return finePaths?.split(',').find((path) => path && !path.includes('.MOV')) ?? briefPath;
}

export const isCollected = ({ isCollection }: ListingRow): boolean => isSet(isCollection);
