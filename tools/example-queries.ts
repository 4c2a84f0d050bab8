import { daysAgo, idOf } from '../local-platform/data/ids';

const thisMonth = daysAgo(0).slice(0, 7);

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
  'asset/clubMySupervisor': { type: 'tutor' },
  'my-setting/club-my-supervisor': { type: 'service' },
  'asset/wasteDetailPage': {
    type: 'order',
    data: JSON.stringify({ recordId: idOf(80, 1), changeType: 4, changeAmount: 36.8, amount: 1317.5 }),
  },
  'asset/clubEarningDetailPage': {
    type: 'sellNum',
    start: `${thisMonth}-01 00:00:00`,
    end: `${thisMonth}-31 23:59:59`,
    month: thisMonth.replace('-', '年') + '月',
  },
  'asset/monthEarningPage': { type: '4' },
  'asset/bankListPage': { callback: 'chosen' },
  'asset/invoice-detail': { invoiceId: idOf(84, 13) },
  'asset/get-invoice': { type: '1', isAll: 'true', totalNum: '1280.50' },
  'second-level-page/second-level-search-page': { type: 'brand', callback: 'chosen' },
  ordering: { offer: '十二色基础款圆领T恤' },
};
