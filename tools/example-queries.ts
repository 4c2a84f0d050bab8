import { idOf } from '../local-platform/data/ids';

/** Pages that show nothing without a query: their path in the route table, and one that the demo data can answer. */
export const exampleQueries: Record<string, Record<string, string>> = {
  'product/subjectDetailPage': { themeId: idOf(40, 2) },
  'product/dayHotSales': { type: 'women' },
  'product/homeThemeList': { styleType: '1' },
  'message/WebChatPage': {
    chatData: JSON.stringify({
      companyId: idOf(10, 2),
      companyName: '青禾原创设计工作室',
      companyLogo: 'logos/2.png',
    }),
    product: JSON.stringify({
      itemId: idOf(30, 2),
      name: '通勤百搭无袖收腰大摆连衣裙',
      avatar: 'goods/2-0.jpg',
      showPrice: 96,
      isSent: false,
    }),
  },
  'second-level-page/second-level-search-page': { type: 'brand', callback: 'chosen' },
  ordering: { offer: '十二色基础款圆领T恤' },
};
