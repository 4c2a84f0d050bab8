/** One item on sale, as far as lists need it: for its card, for collecting it and for matching it with a later reply. */
export interface ListingRow {
  itemId: string;
  productId: string;
  /** Stored path of the picture. */
  briefPath: string;
  productName: string;
  /** See `SaleMode`; a number or a text. */
  priceMode: number | string;
  /** Missing while the platform hides prices from the viewer. */
  showPrice?: number | null;
  /** The price of a flash sale. */
  finalPrice?: number | null;
  firstPayAmount?: number;
  payAmount?: number;
  minAmount?: number;
  /** How many were sold. */
  scanNum?: number;
  realSales?: number;
  sevenSales?: number;
  /** 1 or true: the viewer collected it. */
  isCollection?: number | boolean;
  passDate?: string;
  sendCycle?: number | string;
  platformType?: number | string;
  companyId?: string;
  /** 2: no more than the stock is sold. */
  inventoryLimit?: number | string;
  /** The sale has ended. */
  isEnd?: boolean;
  /** How many pieces a team sale aims for, and how many are enough. */
  aimedNumber?: number;
  minAimedNumber?: number;
  /** Has a stock list at all. */
  isSpotGoods?: boolean;
  /** Nothing is left of any of its kinds. */
  isSaleOut?: boolean;
}

/** An item as the platform's lists send it, with much more than a list shows. */
export interface ReplyRow extends ListingRow {
  inventoryList?: { inventoryAmount: number | string }[] | null;
  /** Stored paths of further pictures, joined by ",". */
  finePaths?: string | null;
}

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
] as const satisfies (keyof ListingRow)[];

/** Keeps of an item what lists need: hundreds of them stay in memory. */
export function toListingRow(reply: ReplyRow): ListingRow {
  const stock = reply.inventoryList ?? [];
  const kept = Object.fromEntries(keptFields.map((field) => [field, reply[field]]));
  return {
    ...(kept as unknown as ListingRow),
    briefPath: stillPicture(reply),
    isSpotGoods: stock.length > 0,
    isSaleOut: stock.every(({ inventoryAmount }) => Number(inventoryAmount) === 0),
  };
}

/** Some items have a video where the picture belongs: the first of their further pictures stands in for it. */
function stillPicture({ briefPath, finePaths }: ReplyRow): string {
  if (!briefPath?.includes('.MOV')) return briefPath;
  return finePaths?.split(',').find((path) => path && !path.includes('.MOV')) ?? briefPath;
}

export const isCollected = ({ isCollection }: ListingRow): boolean => Number(isCollection) === 1;
