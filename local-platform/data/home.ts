/*
 * Builds the home page's adverts, squares and deal ticker, and the banners and class chips of the
 * listing pages, out of goods and themes that the caller has already made. Garments are found by a
 * part of their product name or by their position in `items`, so renaming or reordering goods
 * changes the pictures or makes a lookup throw. Banner pictures go through `drawn`, which gets a
 * key and a function that composes the scene. The functions keep no state between them, but goods
 * and themes must exist before they are called.
 */
import type { HomeSquare, PageParams } from '../../src/api/product';
import { drawn } from '../pictures';
import type { Wear } from '../pictures/garments';
import { bannerScene } from '../pictures/scenes';
import type { Item } from './goods';
import { idOf } from './ids';
import { themeStyles } from './themes';
import type { Theme } from './themes';

/** An advert, with the place where it is shown: channel, page and position. */
export interface Advert {
  /**
   * One of the four constants below; several adverts may share a place.
   */
  place: string;
  /** An object key; the platform answers with its whole address. */
  picturePath: string;
  adName: string;
  /** 1: `linkUrl` is a web address; 2: it names a page of the client. */
  linkType: number;
  linkUrl: string;
  itemType: number;
  /**
   * JSON text with the parameters of the page when `linkType` is 2, and empty for the web
   * addresses here.
   */
  jumpParam: string;
}

const carousel = 'home_channel/home_page/carousel_figure';
const thirdParties = 'thirdparty_channel/whole_page/carousel_figure';
const activities = 'mall_channel/activity_page/carousel_figure';
const middle = 'home_channel/home_page/through_train';

/**
 * Needs at least one theme, because the first advert opens `themes[0]`, and goods whose names
 * contain each of the fragments used below.
 */
export function createAdverts(items: Item[], themes: Theme[]): Advert[] {
  const wearOf = (name: string): Wear => items.find(({ productName }) => productName.includes(name))!.wear;
  // Takes the first item whose name contains the fragment; without a match, reading `wear` throws
  // and no adverts are made.
  const banner = (
    key: string,
    title: string,
    note: string,
    colours: [string, string],
    names: string[],
    height = 340,
  ) => {
    // Looked up before `drawn` is called, so a missing garment fails here and not while a picture
    // is being composed.
    const wears = names.map(wearOf);
    return drawn(`adverts/${key}.jpg`, () => bannerScene({ title, note, colours, wears }, 750, height));
  };
  // Spread into an advert to fill its four link fields together, with the parameters turned into
  // text.
  const page = (linkUrl: string, param: object) => ({
    linkType: 2,
    linkUrl,
    itemType: 0,
    jumpParam: JSON.stringify(param),
  });
  return [
    {
      place: carousel,
      adName: '春日上新',
      picturePath: banner('spring', '春日上新', '原创设计 · 3件起批', ['f9d3c4', 'e88f9a'], ['碎花连衣裙', '雪纺衬衫']),
      ...page('subjectDetailPage', { themeId: themes[0].themeId, from: 'other' }),
    },
    {
      place: carousel,
      adName: '女装专区',
      picturePath: banner('women', '通勤有型', '女装专区 每日返单', ['dfe8ef', '93aec9'], ['西装外套', '西装阔腿裤']),
      ...page('dayHotSalesPage', { type: 'women' }),
    },
    {
      place: carousel,
      adName: '轻薄羽绒服',
      picturePath: banner('down', '轻暖过冬', '限时秒杀', ['e8e3f2', 'a99cce'], ['白鸭绒羽绒服']),
      ...page('ProductDetailComponent', {
        itemId: items.find(({ productName }) => productName.includes('白鸭绒'))!.itemId,
      }),
    },
    {
      place: carousel,
      adName: '平台规则',
      picturePath: banner('rules', '放心进货', '质量问题包退换', ['e3efe2', '98bf9f'], ['格子长袖衬衫', '休闲长裤']),
      linkType: 1,
      linkUrl: '/web/html/rules/rules_list.html',
      itemType: 0,
      jumpParam: '',
    },
    {
      place: middle,
      adName: '童装专区',
      picturePath: banner(
        'children',
        '童装现货秒发',
        '今日下单 明日发出',
        ['fff1cf', 'f0bd6a'],
        ['背带裤', '公主连衣裙', '小猫'],
        200,
      ),
      ...page('dayHotSalesPage', { type: 'child' }),
    },
    {
      place: thirdParties,
      adName: '找对服务商',
      picturePath: banner('services', '找对服务商', '培训 物流 陈列', ['dfe8ef', '93aec9'], ['西装外套']),
      linkType: 1,
      linkUrl: '/web/html/rules/rules_list.html',
      itemType: 0,
      jumpParam: '',
    },
    {
      place: activities,
      adName: '橱窗陈列课',
      picturePath: banner('windows', '橱窗陈列课', '两天学会', ['fff1cf', 'f0bd6a'], ['公主连衣裙']),
      ...page('newActivityDetailPage', { infoId: idOf(60, 11) }),
    },
    {
      place: activities,
      adName: '平台规则',
      picturePath: banner('fair', '报名须知', '活动与合作', ['e3efe2', '98bf9f'], ['格子长袖衬衫']),
      linkType: 1,
      linkUrl: '/web/html/rules/rules_list.html',
      itemType: 0,
      jumpParam: '',
    },
  ];
}

/** What the home page is made of, as the platform's operators set it up. */
export function createHome(items: Item[], themes: Theme[]) {
  // `index` is the position in the whole list, counted before ended items drop out. With `from` 2
  // the candidates are 2, 11, 20, 29 and 38; if 11 has ended, 47 moves up as the fifth. The
  // squares use different remainders of 9, so no item position appears in two of them.
  const strip = (from: number) =>
    items
      .filter(({ isEnd }, index) => !isEnd && index % 9 === from)
      .slice(0, 5)
      .map(({ itemId, briefPath, showPrice }) => ({ itemId, briefPath, showPrice, whiteFlag: true }));
  const square = (
    title: string,
    subTitle: string,
    pageMark: string,
    pageParam: PageParams,
    from: number,
  ): HomeSquare => ({
    title,
    subTitle,
    pageMark,
    pageParam,
    homeItem: strip(from),
    picList: '',
  });
  // The last theme serves both as the promotion and as the target of the second square, so
  // `themes` must not be empty.
  return {
    classType: '1',
    themeStyleList: themeStyles.map(([styleTye, styleName, second]) => ({
      styleTye,
      styleName,
      show: true,
      secondStyle: second.length ? JSON.stringify(second) : '',
    })),
    promotionThemeId: themes.at(-1)!.themeId,
    itemEvaluationFlag: true,
    fourSquares: {
      fourSquare01: square('今日新款', '每日返单爆款', 'dayHotSalesPage', { type: 'dayNew' }, 0),
      fourSquare02: square('地摊专供', '高性价比款优选', 'subjectDetailPage', { themeId: themes.at(-1)!.themeId }, 2),
      fourSquare03: square('品牌馆', '优质品牌集合', 'GreatBrandPage', {}, 4),
      fourSquare04: square('买手服务', '买手1V1服务', 'BuyerServicePage', {}, 7),
    },
  };
}

/** The banner and the class chips of each kind of listing, by the platform's own names for them. */
export function createListingPages(items: Item[]) {
  // Shared by four of the listings and by `homeInfoList`; the empty code stands for all classes.
  const lines: [string, string][] = [
    ['', '全部'],
    ['110000', '女装'],
    ['140000', '男装'],
    ['150000', '童装'],
  ];
  // The first chip is the one for everything: an empty code where classes mix, the class's own
  // code where the listing has just one. The order of the rows also decides which garments each
  // banner shows.
  const pages: [name: string, title: string, note: string, colours: [string, string], chips: [string, string][]][] = [
    [
      'womenClothing',
      '女装专区',
      '当季热卖 一键进货',
      ['fbe3e0', 'eba4a4'],
      [
        ['110000', '全部'],
        ['110100', '裙装'],
        ['110200', '上装'],
        ['110300', '外套'],
        ['110400', '裤装'],
      ],
    ],
    [
      'childClothing',
      '童装专区',
      '柔软 安全 好打理',
      ['e0eef6', '9cc3dd'],
      [
        ['150000', '全部'],
        ['150100', '上装'],
        ['150200', '裙装'],
        ['150300', '裤装'],
      ],
    ],
    ['desinerClothing', '原创设计', '独立设计师的一手好货', ['ebe6f3', 'b6a6d6'], lines],
    ['hotClothing', '热卖TOP榜', '全国店主都在进', ['ffe6c9', 'f2a35e'], lines],
    ['todayNews', '今日新款', '每天上午十点更新', ['e4f0e2', 'a2c8a4'], lines],
    ['fastSpot', '现货秒发', '24小时内发货', ['dceaf0', '88b1c6'], lines],
    [
      'todaySales',
      '超高性价比',
      '50元以内',
      ['fff0cf', 'f2b45e'],
      [
        ['', '全部'],
        ['110000', '女装'],
        ['150000', '童装'],
      ],
    ],
    [
      'budaobao',
      '补到爆',
      '卖得动的款 再来一批',
      ['f8dfe6', 'e2899f'],
      [
        ['', '全部'],
        ['110000', '女装'],
        ['140000', '男装'],
      ],
    ],
  ];
  const listings = Object.fromEntries(
    pages.map(([name, title, note, colours, chips], index) => {
      // Row 3 takes items 21 and 61. Only the second position wraps round, so with eight rows the
      // list needs at least 50 items, as the last row reads item 49.
      const wears = [items[index * 7].wear, items[(index * 7 + 40) % items.length].wear];
      const bannerPath = drawn(`listings/${name}.jpg`, () => bannerScene({ title, note, colours, wears }, 750, 300));
      return [name, { bannerPath, searchTerm: chips.map(([classCode, className]) => ({ classCode, className })) }];
    }),
  );
  // The information list has no picture.
  return {
    ...listings,
    homeInfoList: { searchTerm: lines.map(([classCode, className]) => ({ classCode, className })) },
  };
}

/** The latest orders, for the ticker on the home page. */
export const createDealTrends = () =>
  [
    ['浙江省杭州市余杭区', '王女士'],
    ['江苏省南京市鼓楼区', '赵先生'],
    ['广东省广州市白云区', '陈女士'],
    ['四川省成都市锦江区', '刘女士'],
    ['湖南省长沙市雨花区', '周先生'],
    ['内蒙古自治区包头市', '张女士'],
  ].map(([address, addressee]) => ({ address, addressee }));
