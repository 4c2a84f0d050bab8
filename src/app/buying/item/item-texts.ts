/*
 * Turns an item into the texts that are shown or shared: the range of a price tier, the rows of
 * parameters and the options for sharing. The functions keep no state, and what isn't known
 * becomes an empty text or is left out.
 */
import { PriceMode, type PriceTier, type SpotItem } from '../../../api/product';
import { deliveryText } from '../../shared/goods/delivery-text';
import type { PreparedItem } from '../../shared/goods/prepared-item';
import { isSoldBy } from '../../shared/goods/price-mode';
import { specSummary } from '../../shared/goods/spec-grid';
import { isVideo } from '../../shared/media/video-covers';
import type { ShareOptions } from '../../shared/sharing/page-sharing';
import { changSeasonToStr, fitLabel } from '../../shared/text/labels';
import { settledPrice } from './sale-state';
import { sharedAs } from './sale-terms';

/**
 * As an upper bound this means that the tier has no end.
 */
const NO_END = 999_999_999;

/** For how many pieces a tier holds. The first one tells the smallest order. */
export function tierText(
  { minAmount, productUnit = '' }: SpotItem | PreparedItem,
  tier: PriceTier,
  index: number,
): string {
  // The first tier's own bounds are ignored: 3 and "件" give "3件起批". If either is missing the text
  // is empty.
  if (!index) return minAmount && productUnit ? `${minAmount}${productUnit}起批` : '';
  const { numberLow, numberUp } = tier;
  // Compared as a number, so a bound that comes as text matches too. 50 to 99 reads "50-99件", an
  // open tier from 100 "100件以上".
  return Number(numberUp) === NO_END ? `${numberLow}${productUnit}以上` : `${numberLow}-${numberUp}${productUnit}`;
}

/** All that is known of the goods themselves, by name. */
export function parameters(item: PreparedItem): [name: string, value: string][] {
  const season = changSeasonToStr(item.season);
  const delivery = deliveryText(item);
  // A delivery with a month in it, such as "05月07日发货", gets the label without a colon. The
  // season's suffix is added only to a known season, or a lone "季" would get past the filter
  // below.
  const all: [string, string | undefined][] = [
    [delivery.includes('月') ? '货期' : '货期：', delivery],
    ['节季', season && `${season}季`],
    ['面料', item.material],
    ['版型', fitLabel(item.model)],
    ['适用年龄', item.ageRange],
    ['风格', item.productStyle],
    ['热门元素', item.hotElement],
    ['品类', item.goodClassStr],
    ['发货地', item.city],
  ];
  // Drops rows with an empty or undefined value, and tells the compiler that the rest are strings.
  return all.filter((row): row is [string, string] => !!row[1]);
}

/** How the item is passed on. The share sheet reads price, name and sale mode out of these texts. */
export function sharing(item: PreparedItem): ShareOptions {
  const { itemId, productName, priceMode, showPrice, material, finePaths } = item;
  const settled = settledPrice(item);
  // A flash sale with a settled price of 88 and a shown price of 118 is shared at 88. Other modes,
  // or a settled price of 0, fall back to the shown one.
  const price = (isSoldBy(PriceMode.FLASH_SALE, item) && settled) || showPrice;
  const { colors, sizes } = specSummary(item);
  // The summary joins values with slashes, so "M/L" becomes "M,L".
  const listed = (values: string) => values.replaceAll('/', ',');
  // Videos go first, so that `picture` below is a still image even where a film leads the list.
  const pictures = finePaths.filter((path) => !isVideo(path));
  return {
    kind: 'product',
    title: price ? `仅${price}元 | ${productName}` : productName,
    digest: sharedAs(priceMode),
    detailMsg:
      `￥${settled || showPrice || ''}\t${productName}\t\t颜色：${listed(colors)}\t\t尺码：${listed(sizes)}` +
      (material ? `\t面料：${material}` : ''),
    picture: pictures[0],
    pictures,
    detailPictures: item.introducePath,
    miniPath: `product-detail/product-detail?itemId=${itemId}&isShare=true`,
    themes: item.themeList ?? [],
  };
}
