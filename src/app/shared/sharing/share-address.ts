import { settings } from '../../../settings/settings';
import type { UserAccess } from '../../../api/user';
import { isSet } from '../../core/flags';
import { isDistributor } from '../../core/session/user-access';
import type { ShareType } from './share-kinds';

/** Who shares, as the pages that open from the link name him. */
export interface Sharer {
  /** A company shares under its own name and logo. */
  isCompany: boolean;
  companyId: string;
  name: string;
  photo: string;
}

/** Adds a parameter to an address or a path that may have some already. The value stays readable where it can. */
export const withValue = (address: string, key: string, value: string): string =>
  // The mini program takes values as they are, so only what would cut them off or change them is encoded.
  `${address}${address.includes('?') ? '&' : '?'}${key}=${value.replace(/[&#%+\s]/g, encodeURIComponent)}`;

const sharerValues = ['userCode', 'shareUserCompanyId', 'shareUserName', 'shareUserPhoto'];

/** The same page without whoever has shared it before: whose link it is now gets the credit. */
export function withoutSharer(address: string): string {
  const [page, ...query] = address.split('?');
  const others = query
    .join('?')
    .split('&')
    .filter((part) => part && !sharerValues.includes(part.split('=')[0]));
  return others.length ? `${page}?${others.join('&')}` : page;
}

/** Some users have no code. */
export const withUserCode = (address: string, userCode?: string): string =>
  userCode ? withValue(address, 'userCode', userCode) : address;

/** Where a route of the client lies in the web edition. */
export const webAddress = (route: string): string => `${settings.shareBaseUrl}${settings.webEditionPath}${route}`;

/** Ordinary users share without a name; companies on the home page and distributors are named. */
export function sharerOf(user: UserAccess | null): Sharer | undefined {
  if (user && isSet(user.isAppHomeCompany)) {
    const { companyId = '', companyAbbreviation: name, companyLogo: photo } = user;
    return { isCompany: true, companyId, name: name ?? '', photo: photo ?? '' };
  }
  if (!isDistributor(user)) return undefined;
  return { isCompany: false, companyId: '', name: user?.userName ?? '', photo: user?.userPhoto ?? '' };
}

export function withSharer(address: string, sharer: Sharer | undefined): string {
  if (!sharer) return withValue(address, 'shareUserName', 'regularUserLabel');
  const known = sharer.isCompany ? withValue(address, 'shareUserCompanyId', sharer.companyId) : address;
  return withValue(withValue(known, 'shareUserName', sharer.name), 'shareUserPhoto', sharer.photo);
}

/** Companies put their name before what they recommend. */
export function titleOf(title: string, kind: ShareType, url: string, sharer: Sharer | undefined): string {
  const isNamed = ['product', 'secondPage', 'theme'].includes(kind) || isInvitation(url) || url.includes('tabs/index');
  return sharer?.isCompany && sharer.name && isNamed ? `${sharer.name}：${title}` : title;
}

/** On the timeline nothing but the title is seen, so that it takes the description in. */
export function timelineTitle(title: string, digest: string, kind: ShareType, url: string): string {
  const isWhole = !digest || kind === 'product' || isInvitation(url) || url.includes('tabs/index');
  return isWhole ? title : `${title}(${digest})`;
}

/** The page on which people register who were invited. */
export const isInvitation = (url: string): boolean => url.includes('new-user-registration');

/** Pages whose links aren't handed out to copy. */
const WITHOUT_LINK = [
  'new-people-must-read',
  'buyer-service',
  'share-homepage',
  'purchase-note-detail',
  'page-partner-introduction',
  'fashion-classroom',
  'college-component',
  'tabs/index',
];

export const hasLink = (kind: ShareType, url: string): boolean =>
  !!kind || !WITHOUT_LINK.some((page) => url.includes(page));

/** Who invites, as the address names him; empty where it names nobody. */
export function inviterOf(url: string): string {
  const name = queryValue(url, 'name') ?? '';
  return isInvitation(name) ? '' : name;
}

/** WeChat finds out who opens the link, then leads on to it. */
export const wechatAddress = (url: string): string =>
  `${settings.wechatAuthorizeUrl}?appid=${settings.wechatAppId}&redirect_uri=${encodeURIComponent(url)}` +
  '&response_type=code&scope=snsapi_base&state=STATE&connect_redirect=1#wechat_redirect';

export const businessCardAddress = (userCode: string): string =>
  `${settings.shareBaseUrl}wx/?r=${Math.random()}#/share-homepage/${userCode}`;

export const miniProgramPage = (path: string): string =>
  path.includes('/index/') ? path : `/moduleIndependent/pages/${path}`;

/** A value of the address's query, whatever the case of its key; null when it is missing or empty. */
export function queryValue(address: string, key: string): string | null {
  const query = new URLSearchParams(address.split('?').slice(1).join('?'));
  return [...query].find(([name]) => name.toLowerCase() === key.toLowerCase())?.[1] || null;
}
