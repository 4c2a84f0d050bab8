import type { PushMessage, SpecialMessage } from '../../src/api/messageserve';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';
import type { User } from './users';

type Text = [msgType: number, title: string, content: string, more?: Partial<PushMessage>];

const leadsTo = (msgTargetUrl: string, param: object = {}) => ({
  msgTargetUrl,
  msgTargetParam: JSON.stringify(param),
});
const special = (message: SpecialMessage) => ({ specialMessage: JSON.stringify(message) });

/** What everybody finds at first, the newest at the top: recommendations, notices and trade messages. */
const textsFor = (items: Item[]): Text[] => [
  [5, '春季新款到货', '您关注的原创设计有12款新品上架', leadsTo('RecommendPage')],
  [4, '童装现货专场', '今日下单，明日发出', leadsTo('ProductDetailComponent', { itemId: items[3].itemId })],
  [
    3,
    '',
    '',
    {
      ...leadsTo('DemandDetailPage', { infoId: idOf(85, 1) }),
      ...special({
        abbreviation: '悦木',
        logoPath: 'logos/3.png',
        companyType: 3,
        infoName: '寻找夏季连衣裙品牌',
        secondType: 11,
      }),
    },
  ],
  [
    3,
    '',
    '',
    {
      ...leadsTo('newActivityDetailPage', { infoId: idOf(85, 2) }),
      ...special({
        abbreviation: '锦里天街',
        logoPath: 'logos/4.png',
        companyType: 4,
        infoName: '春夏招商订货会',
        secondType: 1,
      }),
    },
  ],
  [
    3,
    '',
    '',
    special({ resumeStatus: 1, personName: '李想', companyType: 8, desiredPosition: '陈列师', secondType: -1 }),
  ],
  [2, '平台服务升级', '3月起全部订单支持电子发票', { linkType: 1, linkUrl: '/web/html/rules/rules_list.html' }],
  [2, '欢迎来到Tamsora', '完善资料后可以查看全部批发价', { messageState: 2 }],
  ...items.slice(0, 12).map(({ productName, briefPath }, index): Text => {
    const [title, content] = [
      ['订单已发货', `${productName}已由杭州发出，预计两天送达`],
      ['订单已付款', `${productName}正在备货`],
      ['订单已签收', `${productName}已签收，欢迎评价`],
    ][index % 3];
    const order = leadsTo('OrderDetailPage', { orderId: idOf(80, index + 1) });
    return [1, title, content, { ...order, msgPicturePath: briefPath, messageState: index < 3 ? 1 : 2 }];
  }),
];

export function createMessages(users: User[], items: Item[]): PushMessage[] {
  const texts = textsFor(items);
  return users.flatMap(({ userId }, person) =>
    texts.map(([msgType, messageTitle, messageContent, more], index) => ({
      messageId: idOf(50, person * texts.length + index + 1),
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
    })),
  );
}
