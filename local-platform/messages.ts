import type { Data } from './data';
import { daysAgo, newId } from './data/ids';
import type { StoredOrder } from './data/orders';
import type { Publication } from './data/publications';
import { pageOf } from './data/records';
import { mayDo } from './staff';

interface News {
  /** 1 trade, 2 notice. */
  msgType: 1 | 2;
  title: string;
  content: string;
  /** Stored path. */
  picture?: string | null;
  /** The name of the client's page that shows more, and its query. */
  page: string;
  query: object;
}

/** Tells a user something: the newest of his messages, and one more that he hasn't read. */
export function tell(userId: string | undefined, { title, content, picture, page, ...news }: News, data: Data) {
  if (!userId) return;
  data.messages.unshift({
    ...{ messageId: newId(50), pushId: newId(51), userId, msgType: news.msgType, messageState: 1 },
    ...{ messageTitle: title, messageContent: content, msgPicturePath: picture ?? '', createDate: daysAgo(0) },
    ...{ linkType: 2, linkUrl: '', msgTargetUrl: page, msgTargetParam: JSON.stringify(news.query) },
  });
}

/** Whoever runs a company is told what concerns it, and its trade those too who see to its orders. */
export function tellCompany(companyId: string | undefined, news: News, data: Data): void {
  for (const user of data.users) {
    const isFor = mayDo(user, 'registration') || (news.msgType === 1 && mayDo(user, 'orders'));
    if (companyId && user.companyId === companyId && isFor) tell(user.userId, news, data);
  }
}

/** Where a publication is shown to whoever has published it. */
export const publishersPage = (info: Publication): Pick<News, 'page' | 'query'> => ({
  page: pageOf(info) === 'DemandDetailPage' ? 'DemandPulishDetailPage' : 'newActivityMyDetailPage',
  query: { infoId: info.infoId },
});

/** Tells one side of an order what has become of it. */
export function tellOf(order: StoredOrder, side: 'buyer' | 'seller', title: string, what: string, data: Data): void {
  const { orderId, itemName = '', briefPath: picture, userId, sellCompanyId } = order;
  const news: News = {
    ...{ msgType: 1, title, content: itemName + what, picture },
    ...{ page: 'OrderDetailPage', query: { orderId, userType: side } },
  };
  if (side === 'buyer') tell(userId, news, data);
  else tellCompany(sellCompanyId, news, data);
}
