import { idOf } from '../local-platform/data/ids';

/** Pages that show nothing without a query: their path in the route table, and one that the demo data can answer. */
export const exampleQueries: Record<string, Record<string, string>> = {
  'product/subjectDetailPage': { themeId: idOf(40, 2) },
  'product/dayHotSales': { type: 'women' },
  'product/homeThemeList': { styleType: '1' },
  'second-level-page/second-level-search-page': { type: 'brand', callback: 'chosen' },
  ordering: { offer: '十二色基础款圆领T恤' },
};
