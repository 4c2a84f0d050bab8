import { settings } from '../../../settings/settings';
import type { PagePath } from '../../core/pages';
import { webAddress } from '../../shared/sharing/share-address';

/** A page of the client, with its query. */
export interface ScanTarget {
  page: PagePath;
  query: Record<string, string | object>;
}

/** What stands before the ids in links of the web edition, and the names by which the client's pages read them. */
const markers: [marker: string, page: PagePath, names: [string, string?]][] = [
  ['/product-detail/', '/product/productDetail', ['itemId']],
  ['/subject-detail/', '/product/subjectDetailPage', ['themeId', 'from']],
  ['/newActivityDetail/', '/company-demand-publish/new-activity-publish-detail', ['infoId']],
  ['/demand-detail/', '/company-demand-publish/demand-publish-detail', ['infoId']],
];

/** Pages that the client itself shares, with what may come from outside. */
const sharedPages: Partial<Record<PagePath, string[]>> = {
  '/product/productDetail': ['itemId'],
  '/product/subjectDetailPage': ['themeId', 'from'],
  '/product/dayHotSales': ['type', 'themeId'],
  '/product/homeThemeList': ['styleType'],
  '/spot-goods-second-page/supplier-detail': ['type', 'supplierCode', 'studioId'],
  '/infomodule/newActivityDetailPage': ['infoId'],
  '/infomodule/DemandDetailPage': ['infoId'],
};

const backHome = { backHref: 'tabs/index' };

/** The page behind a link of the web edition. Only the first id, and what follows it, counts. */
export function webEditionTarget(link: string): ScanTarget | undefined {
  const found = markers.find(([marker]) => link.includes(marker));
  if (!found) return undefined;
  const [marker, page, names] = found;
  const values = link.slice(link.indexOf(marker) + marker.length).split('/');
  if (!values[0]) return undefined;
  const ids = names.flatMap((name, index) => (name && values[index] ? [[name, values[index]]] : []));
  return { page, query: { ...Object.fromEntries(ids), ...(page === '/product/productDetail' && backHome) } };
}

/** The page behind a link that this client has shared. */
export function sharedTarget(link: string): ScanTarget | undefined {
  const root = webAddress('');
  if (!settings.shareBaseUrl || !link.startsWith(root)) return undefined;
  const [path, search] = link.slice(root.length).split('?');
  const page = path as PagePath;
  const names = Object.hasOwn(sharedPages, page) ? sharedPages[page]! : [];
  const sent = new URLSearchParams(search);
  const query = Object.fromEntries(names.flatMap((name) => (sent.get(name) ? [[name, sent.get(name)!]] : [])));
  return Object.keys(query).length ? { page, query } : undefined;
}

/** Links of the web edition say so, wherever that lies. */
export const isWebEdition = (text: string): boolean => text.includes('/wx/#/');

/** Whether the service that shortens the client's links can tell more of it. */
export function isShortLink(text: string): boolean {
  const [, , host] = settings.shortLinkUrl.split('/');
  return !!host && text.includes(`/${host}/`);
}
