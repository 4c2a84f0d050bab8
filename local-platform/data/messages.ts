/*
 * Builds the inbox of each user: a fixed set of texts that all share, followed by news of the
 * user's own orders. Both come as short `Text` tuples, which `createMessages` spreads over a full
 * record of defaults. The position in a user's list sets the age of a message, so the order of the
 * tuples is also the order in time.
 */
import type { PushMessage, SpecialMessage } from '../../src/api/messageserve';
import type { SpotOrder } from '../../src/api/order';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';
import type { Publication } from './publications';
import { pageOf } from './records';
import type { User } from './users';

/**
 * `more` is laid over the defaults last, so whatever it names wins, such as `messageState` 2 in
 * place of 1.
 */
type Text = [msgType: number, title: string, content: string, more?: Partial<PushMessage>];

/**
 * The parameters travel as a JSON string; a target without any still gets "{}", which can be
 * parsed.
 */
const leadsTo = (msgTargetUrl: string, param: object = {}) => ({
  msgTargetUrl,
  msgTargetParam: JSON.stringify(param),
});
const special = (message: SpecialMessage) => ({ specialMessage: JSON.stringify(message) });

/** Somebody looks for what the user offers, or invites him. */
const recommended = (info: Publication): Text => {
  // Title and content stay empty here, because what there is to tell goes into `specialMessage`,
  // with a missing logo turned into an empty string.
  const { companyAbbr: abbreviation, logoPath, companyType, infoName, secondType } = info;
  const message = special({ abbreviation, logoPath: logoPath ?? '', companyType, infoName, secondType });
  return [3, '', '', { ...leadsTo(pageOf(info), { infoId: info.infoId }), ...message }];
};

/** What everybody finds at first, the newest at the top: recommendations and notices. */
const textsFor = (items: Item[], publications: Publication[]): Text[] => [
  [5, '春季新款到货', '您关注的原创设计有12款新品上架', leadsTo('RecommendPage')],
  [4, '童装现货专场', '今日下单，明日发出', leadsTo('ProductDetailComponent', { itemId: items[3].itemId })],
  recommended(publications.find(({ secondType }) => secondType === 11)!),
  recommended(publications.find(({ secondType }) => secondType === 2)!),
  [
    3,
    '',
    '',
    special({ resumeStatus: 1, personName: '李想', companyType: 8, desiredPosition: '陈列师', secondType: -1 }),
  ],
  [2, '平台服务升级', '3月起全部订单支持电子发票', { linkType: 1, linkUrl: '/web/html/rules/rules_list.html' }],
  [2, '欢迎来到Tamsora', '完善资料后可以查看全部批发价', { messageState: 2 }],
];

/** What buyers are told of their orders, by the state of these. */
const trade: Record<number, [title: string, content: string]> = {
  2: ['订单已付款', '正在备货'],
  3: ['订单已发货', '已由杭州发出，预计两天送达'],
  4: ['订单已签收', '已签收，欢迎评价'],
};

/**
 * Orders in states without an entry in `trade`, such as 1 or 5, give no message. The first twelve
 * of the rest are kept, and the first three of these get `messageState` 1.
 */
const tradeTexts = (orders: SpotOrder[]): Text[] =>
  orders
    .filter(({ orderState }) => Number(orderState) in trade)
    .slice(0, 12)
    .map(({ orderId, orderState, itemName, briefPath }, index) => {
      const [title, content] = trade[Number(orderState)];
      const more = { msgPicturePath: briefPath, messageState: index < 3 ? 1 : 2 };
      return [1, title, `${itemName}${content}`, { ...leadsTo('OrderDetailPage', { orderId }), ...more }];
    });

export function createMessages(
  users: User[],
  items: Item[],
  publications: Publication[],
  orders: SpotOrder[],
): PushMessage[] {
  // Built once for all users. It needs at least four items and publications of second types 11 and
  // 2, or it throws.
  const texts = textsFor(items, publications);
  return users
    .flatMap(({ userId }) =>
      [...texts, ...tradeTexts(orders.filter((order) => order.userId === userId))].map(
        ([msgType, messageTitle, messageContent, more], index) => ({
          pushId: idOf(51, index + 1),
          userId,
          msgType,
          messageState: 1,
          messageTitle,
          messageContent,
          msgPicturePath: '',
          createDate: daysAgo(index * 0.7),
          linkType: 2,
          linkUrl: '',
          msgTargetUrl: '',
          msgTargetParam: '',
          ...more,
        }),
      ),
    )
    .map((message, index) => ({ messageId: idOf(50, index + 1), ...message }));
}
