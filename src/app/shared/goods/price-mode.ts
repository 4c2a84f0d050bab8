import { PriceMode } from '../../../api/product';
import { labelOf, reader } from '../text/labels';

interface Priced {
  priceMode?: number | string;
  showPrice?: unknown;
  finalPrice?: unknown;
}

export const isSoldBy = (mode: PriceMode, { priceMode }: Priced): boolean => Number(priceMode) === mode;

/** The price that lists and posters show. A flash sale has its own. */
export const listedPrice = <Row extends Priced>(row: Row): Row['showPrice'] | Row['finalPrice'] =>
  isSoldBy(PriceMode.FLASH_SALE, row) ? row.finalPrice : row.showPrice;

const pricedTogether: Record<PriceMode, boolean> = {
  [PriceMode.EXCLUSIVE_ORDER]: true,
  [PriceMode.GROUP_ORDER]: true,
  [PriceMode.BATCH]: false,
  [PriceMode.HOT_ITEM]: true,
  [PriceMode.SPOT_GOODS]: true,
  [PriceMode.GROUP_KILL]: true,
  [PriceMode.FLASH_SALE]: true,
  [PriceMode.SPEC_PRICE]: true,
};
const isTogether = reader(pricedTogether, true);

/** Whether the pieces of all buyers reach a price by quantity together, or those of each order alone. */
export const isPricedTogether = ({ priceMode }: Priced): boolean => isTogether(priceMode);

const tagOf = labelOf<PriceMode>({
  [PriceMode.EXCLUSIVE_ORDER]: undefined,
  [PriceMode.GROUP_ORDER]: '拼单',
  [PriceMode.BATCH]: undefined,
  [PriceMode.HOT_ITEM]: undefined,
  [PriceMode.SPOT_GOODS]: undefined,
  [PriceMode.GROUP_KILL]: '团杀',
  [PriceMode.FLASH_SALE]: '秒杀',
  [PriceMode.SPEC_PRICE]: undefined,
});

/** How it is sold, where that isn't the usual way. */
export const modeTag = ({ priceMode }: Priced): string => tagOf(priceMode);

/** The name of every way but plain sales. */
export const modeName = labelOf<PriceMode>({
  [PriceMode.EXCLUSIVE_ORDER]: '专单',
  [PriceMode.GROUP_ORDER]: '拼单',
  [PriceMode.BATCH]: undefined,
  [PriceMode.HOT_ITEM]: '爆款',
  [PriceMode.SPOT_GOODS]: '现货',
  [PriceMode.GROUP_KILL]: '团杀',
  [PriceMode.FLASH_SALE]: '秒杀',
  [PriceMode.SPEC_PRICE]: undefined,
});
