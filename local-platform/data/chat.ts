/*
 * Writes the conversations between customers and staff, with each message and its read state. A
 * talk is a script of lines with their age in minutes; the talks first become conversations, and
 * then their lines become messages, which find their conversation by the talk's position. People,
 * goods and an order are looked up beforehand in the data passed in, so the cards in the talks
 * show records that exist there.
 */
import type { ChatMessage, ChatOrderCard, ChatProductCard } from '../../src/api/chat';
import type { SpotOrder } from '../../src/api/order';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';
import { people } from './users';
import type { User } from './users';

/** A talk between a customer and one member of a company's staff. */
export interface Conversation {
  conversationId: string;
  customerId: string;
  /**
   * The company of the member of staff, not of the customer.
   */
  companyId: string;
  /** The member of staff who serves it. */
  serverId: string;
}

/** What was said, and how many minutes ago. */
type Line = [speaker: 'customer' | 'company', minutes: number, message: string, type?: number];

/**
 * Minutes in a day: a line's age is given in minutes, while `daysAgo` takes days.
 */
const DAY = 1440;

/**
 * The card travels as JSON in the message's text; the lines that carry one have type 5.
 */
const productCard = ({ productName, briefPath, itemId, showPrice }: Item) =>
  JSON.stringify({ name: productName, avatar: briefPath, itemId, showPrice, isSent: false } satisfies ChatProductCard);

/**
 * Name and picture default to empty strings because `JSON.stringify` would drop undefined ones.
 * `sunAmount` takes the order's `orderSumAmount`.
 */
const orderCard = ({ orderId, itemName = '', briefPath = '', orderSumAmount, sumPrice }: SpotOrder) =>
  JSON.stringify({
    orderId,
    userType: 'buyer',
    name: itemName,
    avatar: briefPath,
    sunAmount: orderSumAmount,
    sumPrice,
  } satisfies ChatOrderCard);

/** The small talk of regular customers: a few words on one of the goods, every other day. */
const restocking = (items: Item[]): Line[] =>
  items.flatMap((item, index): Line[] => {
    // The first of the goods lies furthest back: nine items begin 18, 16 and so on down to 2 days
    // ago, which keeps the lines in order of time.
    const start = (items.length - index) * 2 * DAY;
    // 20, 40, 60, 30 and 50 pieces in turn; the company's answer offers six times as many.
    const pieces = 20 + ((index * 7) % 5) * 10;
    return [
      ['customer', start, productCard(item), 5],
      ['customer', start - 1, '这款还有现货吗？'],
      ['company', start - 4, `有的，${item.material}，现在能发${pieces * 6}件`],
      ['customer', start - 11, `先来${pieces}件，颜色各一半`],
      ['company', start - 12, '好的，下单后备注一下颜色，明天发出'],
    ];
  });

export function createConversations(
  users: User[],
  items: Item[],
  orders: SpotOrder[],
): { conversations: Conversation[]; chatMessages: ChatMessage[] } {
  const [, second, third] = items;
  const userOf = (name: keyof typeof people) => users.find(({ phone }) => phone === people[name])!;
  const { companyId: sellCompanyId } = userOf('customerService');
  // There has to be an order in state 2 that the customer service's company sells; without one the
  // next line would throw.
  const packed = orders.find((order) => order.sellCompanyId === sellCompanyId && Number(order.orderState) === 2)!;
  const goods = items.find(({ itemId }) => itemId === packed.orderRowList[0].itemId)!;
  // An offer with a film among its paths. The talks below count on the film coming first: `[0]`
  // sends it, `[4]` one of the pictures behind it.
  const film = items.find(({ finePaths }) => finePaths.includes('.mp4'))!;

  /** Who talks to whom, how many of the last messages the other side hasn't read yet, and what was said. */
  const talks: [customer: keyof typeof people, server: keyof typeof people, unread: number, lines: Line[]][] = [
    [
      'buyer',
      'customerService',
      2,
      [
        ...restocking(items.slice(5, 14)),
        ['customer', 95, orderCard(packed), 6],
        ['customer', 94, '这一单今天能发出来吗？周末店里要用'],
        ['company', 90, '可以的，已经在打包了'],
        ['company', 41, goods.finePaths.split(',')[2], 2],
        ['company', 40, '您看，这是您那一批的实拍，下午四点前交给快递'],
      ],
    ],
    [
      'buyer',
      'studioOwner',
      0,
      [
        ['customer', DAY + 130, '你们下个月的新款什么时候可以看样？'],
        ['company', DAY + 121, '15号开始，样衣可以寄，也欢迎来杭州的工作室看'],
        ['customer', DAY + 120, '好的，到时候联系您'],
      ],
    ],
    [
      'buyer',
      'thirdStudioOwner',
      1,
      [
        ['customer', 3 * DAY + 20, productCard(film), 5],
        ['customer', 3 * DAY + 19, '有上身的视频吗？'],
        ['company', 3 * DAY, film.finePaths.split(',')[0], 3],
      ],
    ],
    [
      'buyer',
      'secondBrandOwner',
      0,
      [
        ['company', 45 * DAY, '您好，您收藏的款式补货了'],
        ['customer', 45 * DAY - 3, productCard(second), 5],
      ],
    ],
    [
      'retailer',
      'customerService',
      1,
      [
        ['company', 200, '赵总，上次的尾货还有两箱，给您留着吗？'],
        ['customer', 180, '留着，另外这款给我一个300件的价格'],
        ['customer', 179, productCard(third), 5],
      ],
    ],
    ['distributor', 'customerService', 1, [['customer', 2 * DAY, '客户收到的尺码不对，怎么换？']]],
    [
      'brandOwner',
      'studioOwner',
      1,
      [
        ...restocking(items.slice(20, 24)),
        ['customer', DAY + 50, productCard(second), 5],
        ['customer', DAY + 49, '这批什么时候能到？'],
        ['company', DAY + 40, film.finePaths.split(',')[0], 3],
        ['company', DAY + 39, '今天刚下线，视频里就是您的，明天到杭州'],
        ['customer', DAY + 30, film.finePaths.split(',')[4], 2],
        ['customer', DAY + 29, '领口按这个来'],
        ['company', 25, '没问题，已经跟师傅说了'],
      ],
    ],
  ];

  // Made in the order of `talks`, which lets the messages below find theirs by index.
  const conversations = talks.map(([customer, server], index) => {
    const { userId, companyId } = userOf(server);
    return {
      conversationId: idOf(60, index + 1),
      customerId: userOf(customer).userId,
      companyId: companyId!,
      serverId: userId,
    };
  });
  const chatMessages = talks.flatMap(([, , unread, lines], talk) => {
    const { conversationId, customerId, serverId } = conversations[talk];
    // A line without a type is plain text, type 1.
    return lines.map(([speaker, minutes, msg, msg_type = 1], index): Omit<ChatMessage, 'id'> => {
      // 95 minutes become 95 / 1440, about 0.066 days.
      const time = daysAgo(minutes / DAY);
      // The sender has read his own message. The receiver hasn't read the last `unread` lines: of
      // the 50 in the first talk, those at index 48 and 49. For this the lines must run from the
      // oldest to the newest, and the unread ones must come from the same speaker.
      return {
        conversation_id: conversationId,
        send_id: speaker === 'customer' ? customerId : serverId,
        accept_id: speaker === 'customer' ? serverId : customerId,
        msg_type,
        msg,
        creat_time: time,
        refresh_time: time,
        send_user_is_read: 1,
        accept_server_is_read: index < lines.length - unread ? 1 : 0,
      };
    });
  });
  // Ids run on over all the talks, so they follow the order of `talks` and not the time of the
  // messages.
  return {
    conversations,
    chatMessages: chatMessages.map((message, index) => ({ id: idOf(61, index + 1), ...message })),
  };
}
