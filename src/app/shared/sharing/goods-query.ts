/*
 * Turns the kind and address of a shared page into the path and parameters of a goods request,
 * which the caller has to send. Undefined means that there is nothing to ask for.
 */
import type { ItemQuery } from '../../../api/product';
import { queryValue } from './share-address';
import type { ShareType } from './share-kinds';

/** The calls that list goods. */
type GoodsPath = 'product/itemtheme/queryitmelist' | 'product/spottradeditem/itemsearch';

const THEME_GOODS = 'product/itemtheme/queryitmelist';
const ALL_GOODS = 'product/spottradeditem/itemsearch';

/** What each typed listing of the home page holds. */
const listings: Record<string, object> = {
  women: { bigGoodsClass: 110000 },
  child: { bigGoodsClass: 150000 },
  design: { supplierType: 1 },
  hotSale: { sevenDaySaleOrder: 'DECREASE' },
  dayNew: { recentFlag: true },
  spotGoods: { inventoryLimit: 2, priceMode: 7 },
};

/** How to ask for the first goods of the shared page. Nothing for pages that list none. */
export function goodsQuery(kind: ShareType, url: string): { path: GoodsPath; params: ItemQuery } | undefined {
  const page = { pageNum: 1, pageSize: 8 };
  const themeId = queryValue(url, 'themeId');
  if (kind === 'theme') return themeId ? { path: THEME_GOODS, params: { ...page, themeId } } : undefined;

  if (kind === 'secondPage') {
    // `queryValue` gives null for an empty value too, so `type=&secondPageType=women` still finds
    // `women`.
    const type = queryValue(url, 'type') ?? queryValue(url, 'secondPageType') ?? '';
    if (type === 'daySale') return { path: THEME_GOODS, params: { ...page, supplierCode: '', themeId } };
    // A type without an entry in `listings` spreads undefined, which adds no filter.
    return { path: ALL_GOODS, params: { ...page, supplierCode: '', ...listings[type] } };
  }

  // `routeOf` in page-sharing.ts adds `type=supplier` to supplier routes that have a code but no
  // type.
  if (kind !== 'supplier' || queryValue(url, 'type') !== 'supplier') return undefined;
  const supplierCode = queryValue(url, 'supplierCode') ?? '';
  // `C12_studio` splits into `C12` and an empty rest of length 1, so `companyId: 'C12'` is sent;
  // plain `C12` leaves no rest and goes out as `supplierCode`.
  const [companyId, ...isStudio] = supplierCode.split('_studio');
  return { path: ALL_GOODS, params: { ...page, ...(isStudio.length ? { companyId } : { supplierCode }) } };
}
