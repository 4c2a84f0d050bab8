import type { AdApply } from '../../../api/advertise';
import type { HomeSquare, PageParams, SquareNumber } from '../../../api/product';
import type { PagePath } from '../../core/pages';
import { squareDefaults } from './home-config';

export interface PageTarget {
  route: PagePath;
  params: PageParams;
}

type PageTable = Record<string, { route: PagePath; added?: PageParams }>;

const backHome = { backHref: 'tabs/index' };
const homeByDefault = { defaultHref: 'tabs/index' };

/** The pages that an advert may name. */
const advertPages: PageTable = {
  ProductDetailComponent: { route: '/product/productDetail', added: backHome },
  subjectDetailPage: { route: '/product/subjectDetailPage' },
  dayHotSalesPage: { route: '/product/dayHotSales' },
  newActivityDetailPage: { route: '/infomodule/newActivityDetailPage', added: homeByDefault },
  DemandDetailPage: { route: '/infomodule/DemandDetailPage', added: homeByDefault },
};

const newerSquarePages: PageTable = {
  homeThemeList: { route: '/product/homeThemeList' },
  homeInfoList: { route: '/infomodule/homeInfoList' },
};

/** The pages that a square may name. */
const squarePages: PageTable = {
  ...advertPages,
  ...newerSquarePages,
  GreatBrandPage: { route: '/spot-goods-second-page/great-brand' },
  BuyerServicePage: { route: '/spot-goods-second-page/buyer-service' },
  PartnerIntroductionPage: { route: '/make-money/partner-introduction' },
  CollegeComponent: { route: '/spot-goods-second-page/college-component' },
  CouponReceiveCenterComponent: { route: '/place-order/coupon-receive-center' },
  NewPeopleMustReadComponent: { route: '/my-tools/new-people-must-read' },
};

/** Where the squares lead for which the platform names no page. The first two then lead nowhere. */
const defaultSquarePages: Partial<Record<SquareNumber, PagePath>> = {
  3: '/spot-goods-second-page/great-brand',
  4: '/spot-goods-second-page/buyer-service',
};

function lookUp(table: PageTable, name: string | undefined, params: PageParams | undefined): PageTarget | undefined {
  if (!name || !Object.hasOwn(table, name)) return undefined;
  const { route, added } = table[name];
  return { route, params: { ...params, ...added } };
}

export function parseJumpParam({ jumpParam }: AdApply): PageParams | undefined {
  try {
    return (jumpParam && JSON.parse(jumpParam)) || undefined;
  } catch {
    return undefined;
  }
}

/** What an advert opens: a web address, a page of the client, or nothing. An unknown page leads to the home tab. */
export function advertTarget(advert: AdApply): { address: string } | PageTarget | undefined {
  const { linkType, itemType, linkUrl } = advert;
  if (!linkUrl) return undefined;
  if (Number(linkType) === 1 && Number(itemType) !== 14) return { address: linkUrl };
  return lookUp(advertPages, linkUrl, parseJumpParam(advert)) ?? { route: '/tabs/index', params: {} };
}

export interface SquareTap {
  /** What the tap is counted under. */
  name: string;
  target?: PageTarget;
  /** Goods that the opened page may show above its list. */
  homeItem?: HomeSquare['homeItem'];
}

/** What a tap on a square does, or nothing while the platform hasn't said what the square is. */
export function squareTap(square: HomeSquare | undefined, position: SquareNumber): SquareTap | undefined {
  const { title } = squareDefaults[position - 1];
  const defaultRoute = defaultSquarePages[position];
  if (defaultRoute && !square?.pageMark) return { name: title, target: { route: defaultRoute, params: {} } };
  if (!square) return undefined;
  return {
    name: square.title || title,
    target:
      lookUp(newerSquarePages, square.pageMarkNew, square.pageParamNew) ??
      lookUp(squarePages, square.pageMark, square.pageParam),
    homeItem: square.homeItem?.length ? square.homeItem : undefined,
  };
}
