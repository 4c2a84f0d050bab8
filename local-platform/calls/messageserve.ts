/*
 * Answers a user's message calls from the store in memory: listing by kind, counting unread ones,
 * marking as read and deleting. Listing and counting share one table of kinds, so a count and its
 * list agree on what belongs together. Rows of other users are left alone throughout.
 */
import type { Paged } from '../../src/api/call';
import type { messageserveCalls } from '../../src/api/messageserve';
import { paged, refuse } from '../api';
import type { Answers, Context } from '../api';
import type { Data } from '../data';

/** Trade messages and notices have a type of their own; all others are recommendations. */
const kinds = {
  trade: (msgType: number) => msgType === 1,
  notice: (msgType: number) => msgType === 2,
  // A type of 0 or less fits none of the three, so such a message is neither listed nor counted.
  recommendation: (msgType: number) => msgType > 2,
};

/**
 * The link is changed in a copy, so the stored message keeps its relative path: '/orders' goes out
 * as the origin followed by '/orders', while a link without a leading slash stays as it is.
 */
const of =
  (kind: keyof typeof kinds) =>
  (request: Paged, { messages }: Data, { user, origin }: Context) =>
    paged(
      messages
        .filter((message) => message.userId === user.userId && kinds[kind](message.msgType))
        .map((message) => ({ ...message, linkUrl: message.linkUrl.replace(/^\//, `${origin}/`) })),
      request,
    );

export const messageserveAnswers: Answers<typeof messageserveCalls> = {
  'messageserve/push/messagecount': (_, { messages }, { user }) => {
    const unread = (kind: keyof typeof kinds) =>
      messages.filter(
        ({ userId, msgType, messageState }) => userId === user.userId && kinds[kind](msgType) && messageState === 1,
      ).length;
    return { recommendNum: unread('recommendation'), tradedNum: unread('trade'), notifyNum: unread('notice') };
  },
  'messageserve/push/queryrecommendmessage': of('recommendation'),
  'messageserve/push/querynotifymessage': of('notice'),
  'messageserve/push/querymessage': of('notice'),
  'messageserve/push/querytrademessage': of('trade'),
  'messageserve/push/readmesssage': ({ messageId, pushId }, { messages }, { user }) => {
    // With a messageId the pushId is ignored. The find returns the stored object, so setting its
    // state to 2 takes it out of the unread count; if nothing matches, nothing happens.
    const read = messages.find(
      (message) =>
        message.userId === user.userId && (messageId ? message.messageId === messageId : message.pushId === pushId),
    );
    if (read) read.messageState = 2;
  },
  'messageserve/push/delmesssage': ({ messageId }, data, { user }) => {
    // The list is replaced and not changed in place, which is why this takes data whole.
    data.messages = data.messages.filter((row) => row.userId !== user.userId || row.messageId !== messageId);
  },
  'messageserve/push/delallmesssage': ({ msgType }, data, { user }) => {
    data.messages = data.messages.filter((row) => row.userId !== user.userId || row.msgType !== Number(msgType));
  },

  'messageserve/remindpush/addremind': ({ targetId, remindTime }, { items, reminders }, { user: { userId } }) => {
    if (!items.some(({ itemId }) => itemId === targetId)) throw refuse('product_item_notexist_busi', '商品不存在');
    reminders.push({ userId, targetId, remindTime });
  },

  // The client tells the operator's phone when something outside fails, such as the short links.
  'messageserve/sendsms/sendsysmessage': ({ phone, message }) => console.log(`SMS to ${phone}: ${message}`),
};
