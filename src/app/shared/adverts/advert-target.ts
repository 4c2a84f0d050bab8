/*
 * Turns an advert into what a tap on it opens. The link is either passed on as a web address or
 * looked up as a name in a table of pages, where the advert's own parameters are joined with those
 * the table adds.
 */
import type { AdApply } from '../../../api/advertise';
import type { PageParams } from '../../../api/product';
import type { PagePath } from '../../core/pages';

export interface PageTarget {
  route: PagePath;
  params: PageParams;
}

export type PageTable = Record<string, { route: PagePath; added?: PageParams }>;

const backHome = { backHref: 'tabs/index' };
const homeByDefault = { defaultHref: 'tabs/index' };

/** The pages that an advert may name. */
export const advertPages: PageTable = {
  ProductDetailComponent: { route: '/product/productDetail', added: backHome },
  subjectDetailPage: { route: '/product/subjectDetailPage' },
  dayHotSalesPage: { route: '/product/dayHotSales' },
  newActivityDetailPage: { route: '/infomodule/newActivityDetailPage', added: homeByDefault },
  DemandDetailPage: { route: '/infomodule/DemandDetailPage', added: homeByDefault },
};

export function lookUp(
  table: PageTable,
  name: string | undefined,
  params: PageParams | undefined,
): PageTarget | undefined {
  // Looks at the table's own keys alone, since an inherited name such as 'constructor' would
  // otherwise be found.
  if (!name || !Object.hasOwn(table, name)) return undefined;
  const { route, added } = table[name];
  // The table's additions come last and win over a parameter of the same name from the advert.
  return { route, params: { ...params, ...added } };
}

export function parseJumpParam({ jumpParam }: AdApply): PageParams | undefined {
  try {
    // An empty text isn't parsed, and a parsed null or 0 also ends as undefined.
    return (jumpParam && JSON.parse(jumpParam)) || undefined;
  } catch {
    return undefined;
  }
}

/** What an advert opens: a web address, a page of the client, or nothing. An unknown page leads to the home tab. */
export function advertTarget(advert: AdApply): { address: string } | PageTarget | undefined {
  const { linkType, itemType, linkUrl } = advert;
  if (!linkUrl) return undefined;
  // `Number` lets the codes come as text or as numbers. With link type 1, an item type of 14 still
  // means a page name.
  if (Number(linkType) === 1 && Number(itemType) !== 14) return { address: linkUrl };
  return lookUp(advertPages, linkUrl, parseJumpParam(advert)) ?? { route: '/tabs/index', params: {} };
}
