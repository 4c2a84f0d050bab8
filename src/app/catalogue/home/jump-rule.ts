import type { HomeSquare, SquareNumber } from '../../../api/product';
import type { PagePath } from '../../core/pages';
import { advertPages, lookUp, type PageTable, type PageTarget } from '../../shared/adverts/advert-target';
import { squareDefaults } from './home-config';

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
