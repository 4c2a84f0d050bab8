import { PriceMode } from '../../../api/product';
import { reader } from '../text/labels';

interface Priced {
  priceMode?: number | string;
  showPrice?: unknown;
  finalPrice?: unknown;
}

export const isSoldBy = (mode: PriceMode, { priceMode }: Priced): boolean => Number(priceMode) === mode;

/** The price that lists and posters show. A flash sale has its own. */
export const listedPrice = <Row extends Priced>(row: Row): Row['showPrice'] | Row['finalPrice'] =>
  isSoldBy(PriceMode.FLASH_SALE, row) ? row.finalPrice : row.showPrice;

const modeTags: Record<string, string> = {
  [PriceMode.GROUP_ORDER]: '拼单',
  [PriceMode.GROUP_KILL]: '团杀',
  [PriceMode.FLASH_SALE]: '秒杀',
};

/** How it is sold, where that isn't the usual way. */
export const modeTag = ({ priceMode }: Priced): string => modeTags[priceMode ?? ''] ?? '';

/** The name of every way but plain sales. */
export const modeName = reader(
  {
    [PriceMode.EXCLUSIVE_ORDER]: '专单',
    [PriceMode.GROUP_ORDER]: '拼单',
    [PriceMode.HOT_ITEM]: '爆款',
    [PriceMode.SPOT_GOODS]: '现货',
    [PriceMode.GROUP_KILL]: '团杀',
    [PriceMode.FLASH_SALE]: '秒杀',
  },
  '',
);
