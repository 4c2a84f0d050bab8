import { type ListingQuery, type ListingRequest, orderParam, type SortKey } from './listing-query';

/** One kind of goods that the typed listing page shows. */
export interface ListingType {
  title: string;
  /** Names its entry in the platform's page infos: banner and class chips. */
  pageInfo?: string;
  /** Its goods are those of a theme. */
  ofTheme?: boolean;
  /** Sorted by the columns of a theme; "none" can't be sorted or filtered. */
  sortBar?: 'theme' | 'none';
  /** What the item search is asked for beyond the buyer's choice. */
  params?: Record<string, unknown>;
}

const listingTypes: Record<string, ListingType> = {
  women: { title: '女装专区', pageInfo: 'womenClothing', params: { bigGoodsClass: 110000 } },
  child: { title: '童装专区', pageInfo: 'childClothing', params: { bigGoodsClass: 150000 } },
  design: { title: '原创设计', pageInfo: 'desinerClothing', params: { supplierType: 1 } },
  hotSale: { title: '热卖TOP榜', pageInfo: 'hotClothing', sortBar: 'none', params: { scanNumOrder: 'DECREASE' } },
  dayNew: { title: '今日新款', pageInfo: 'todayNews', params: { recentFlag: true } },
  spotGoods: { title: '现货秒发', pageInfo: 'fastSpot', params: { inventoryLimit: 2, priceMode: 7 } },
  daySale: { title: '超高性价比', pageInfo: 'todaySales', ofTheme: true, sortBar: 'theme' },
  tradeFair: { title: '订货会', ofTheme: true },
  budaobao: { title: '补到爆', pageInfo: 'budaobao' },
};

const everythingNew: ListingType = { title: '每日上新' };

export const listingType = (type = ''): ListingType =>
  Object.hasOwn(listingTypes, type) ? listingTypes[type] : everythingNew;

/** The call that lists the goods of a type, without page and viewer. */
export function listingRequest(
  type: string | undefined,
  themeId: string | undefined,
  query: ListingQuery,
): ListingRequest {
  const { ofTheme, sortBar, params } = listingType(type);
  const { sorting, goodsClass, priceDown, priceUp, keyword } = query;
  const order = (key: SortKey) =>
    sorting?.key === key && sortBar !== 'theme' ? (sorting.ascending ? 'INCREASE' : 'DECREASE') : '';

  const common = {
    salesOrder: '',
    itemModifyDateOrder: order('time'),
    priceOrder: order('price'),
    sevenDaySaleOrder: '',
    goodsClass,
    productStyle: '',
    priceLow: priceDown,
    priceUp,
  };
  if (ofTheme) {
    return {
      path: 'product/itemtheme/queryitmelist',
      params: {
        ...common,
        themeId,
        priceDown,
        ...(sortBar === 'theme' && sorting && { orderParam: orderParam(sorting) }),
        ...(keyword !== undefined && { productName: keyword }),
      },
    };
  }
  return {
    path: 'product/spottradeditem/itemsearch',
    params: {
      ...common,
      ...params,
      ...(type === 'budaobao' && {
        itemModifyDateOrder: '',
        displayStartDateOrder: order('time'),
        realSalesOrder: sorting ? '' : 'DECREASE',
      }),
      ...(order('sales') && { scanNumOrder: order('sales') }),
      ...(keyword !== undefined && { searchTerm: keyword }),
    },
  };
}
