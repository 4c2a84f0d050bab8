import type { PushMessage } from '../../src/api/messageserve';
import { daysAgo, idOf } from './ids';
import type { User } from './users';

const texts: [msgType: number, title: string, content: string][] = [
  [5, '春季新款到货', '您关注的原创设计有12款新品上架'],
  [5, '童装现货专场', '今日下单，明日发出'],
  [2, '平台服务升级', '3月起全部订单支持电子发票'],
  [2, '欢迎来到Tamsora', '完善资料后可以查看全部批发价'],
  [1, '订单已发货', '您的订单已由杭州发出，预计两天送达'],
];

/** Everybody starts with the same messages: two recommendations, two notices (one of them read) and a trade message. */
export const createMessages = (users: User[]): PushMessage[] =>
  users.flatMap(({ userId }, person) =>
    texts.map(([msgType, messageTitle, messageContent], index) => ({
      messageId: idOf(50, person * texts.length + index + 1),
      pushId: idOf(51, index + 1),
      userId,
      msgType,
      messageState: index === 3 ? 2 : 1,
      messageTitle,
      messageContent,
      msgPicturePath: '',
      createDate: daysAgo(index * 1.3),
      linkType: 2,
      linkUrl: '',
      msgTargetUrl: msgType === 5 ? 'RecommendPage' : '',
      msgTargetParam: '',
    })),
  );
