/*
 * Answers the chat's plain HTTP calls: the list of conversations, unread counts, history, and who
 * is online. Conversations are narrowed to those in which the user takes part, and messages are
 * then picked by conversation id. Marking as read changes the stored messages, so the next count
 * is lower.
 */
import type { chatCalls } from '../../src/api/chat';
import { analyseAddress } from '../address-text';
import { paged } from '../api';
import type { Answers } from '../api';
import { conversationBetween, conversationRow, isSideOf, serverOf, unreadBy } from '../chat';

/**
 * Without an id it matches no message that carries one, so an unknown conversation has an empty
 * history.
 */
const isIn = (conversationId?: string) => (message: { conversation_id: string }) =>
  message.conversation_id === conversationId;

/** The chat server's HTTP calls; its socket is in `chat.ts` beside this folder. */
export const chatAnswers: Answers<typeof chatCalls> = {
  'chat/getMyChatList': (params, data, { user }) => {
    // `map` makes a new array, so the sort by newest `refresh_time` leaves the stored order alone.
    // It comes before the paging, or each page would be sorted by itself.
    const rows = data.conversations
      .filter(isSideOf(user.userId))
      .map((conversation) => conversationRow(conversation, user.userId, data));
    return paged(
      rows.sort((one, other) => String(other.refresh_time).localeCompare(String(one.refresh_time))),
      params,
    );
  },
  'chat/getUnreadNum': (_, data, { user }) => ({ unReadNum: unreadBy(user.userId, data).length }),
  'chat/getChatUnreadNum': ({ chatId }, data, { user }) => ({
    unReadNum: unreadBy(user.userId, data).filter(isIn(chatId)).length,
  }),
  'chat/reduceUnReadNum': ({ conversationId, number }, data, { user }) => {
    const unread = unreadBy(user.userId, data).filter(isIn(conversationId));
    // Marks the first `number` of them: with 5 unread and a 3, the last 2 stay unread.
    for (const message of unread.slice(0, Number(number))) message.accept_server_is_read = 1;
  },
  'chat/getConversationId': ({ acceptCompanyId }, data, { user }) => {
    const known = conversationBetween(user.userId, acceptCompanyId, data);
    if (!known) return {};
    const { conversationId, customerId, serverId } = known;
    // `serverId` is here the other side, whoever asks: a customer gets the server's id, the server
    // gets the customer's.
    return { hadConversation: true, conversationId, serverId: customerId === user.userId ? serverId : customerId };
  },
  'chat/getServer': ({ companyId }, data) => ({ user_id: serverOf(companyId, data)?.userId }),
  'chat/getMyChatHistory': ({ conversationId, lastMsgId, pageSize = 20 }, data, { user }) => {
    // Sides are filtered before the id is compared, so somebody else's conversation counts as
    // unknown.
    const conversation = data.conversations
      .filter(isSideOf(user.userId))
      .find((row) => row.conversationId === conversationId);
    const all = data.chatMessages.filter(isIn(conversation?.conversationId));
    // The page ends just before `lastMsgId`: if that's at index 30, a size of 20 gives 10 to 29.
    // Without it the page ends with the newest message. The lower bound of 0 keeps a short history
    // from being counted from its end.
    const end = lastMsgId ? all.findIndex(({ id }) => id === lastMsgId) : all.length;
    const other = data.users.find(({ userId }) => userId === conversation?.customerId);
    // The customer gets the conversation's company, the other side the customer's own.
    return {
      sendCompanyId: user.userId === conversation?.customerId ? conversation.companyId : other?.companyId,
      msgList: all.slice(Math.max(0, end - Number(pageSize)), end),
    };
  },
  'chat/getUserOnline': (_, data, { user }) =>
    data.users
      .filter(({ companyId, userId }) => companyId && companyId === user.companyId && data.chatUsers.has(userId))
      .map(({ userId, userName }) => ({ user_id: userId, campany_name: userName })),
  'chat/offLine': () => '客服系统下线成功',

  'unit/AnalysisAddress': ({ address }) => analyseAddress(String(address ?? '')),
};
