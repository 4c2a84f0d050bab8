import type { Server as HttpServer } from 'node:http';
import { Server } from 'socket.io';
import type { Socket } from 'socket.io';
import type { ChatMessage, ChatConversation } from '../src/api/chat';
import type { Data } from './data';
import type { Conversation } from './data/chat';
import { daysAgo, idOf } from './data/ids';
import type { User } from './data/users';
import { holderOf } from './session';

const isStaff = ({ judgeId }: User): boolean => judgeId.includes('2002');

/** Who answers for a company: its customer service, else whoever owns it. */
export function serverOf(companyId: string, data: Data): User | undefined {
  const people = data.users.filter((user) => user.companyId === companyId);
  return people.find(isStaff) ?? people[0];
}

export const isSideOf =
  (userId: string) =>
  ({ customerId, serverId }: Conversation): boolean =>
    [customerId, serverId].includes(userId);

/** The talk of a user with a company, or with somebody who belongs to none, whichever of them began it. */
export function conversationBetween(
  userId: string,
  companyId: string | undefined,
  data: Data,
  acceptId = '',
): Conversation | undefined {
  if (/^0*$/.test(companyId ?? '')) return data.conversations.filter(isSideOf(userId)).find(isSideOf(acceptId));
  const companyOf = (id: string) => data.users.find((user) => user.userId === id)?.companyId;
  return data.conversations.find(
    (row) =>
      (row.customerId === userId && row.companyId === companyId) ||
      (row.serverId === userId && companyOf(row.customerId) === companyId),
  );
}

export const unreadBy = (userId: string, data: Data): ChatMessage[] =>
  data.chatMessages.filter(({ accept_id, accept_server_is_read }) => accept_id === userId && !accept_server_is_read);

/** A conversation as one of its two sides sees it: the other side, and the last message. */
export function conversationRow(
  { conversationId, customerId, companyId, serverId }: Conversation,
  userId: string,
  data: Data,
): ChatConversation {
  const other = data.users.find((user) => user.userId === (userId === customerId ? serverId : customerId));
  const company = data.companies.find(
    (row) => row.companyId === (userId === customerId ? companyId : other?.companyId),
  );
  const last = data.chatMessages.findLast(({ conversation_id }) => conversation_id === conversationId);
  return {
    conversation_id: conversationId,
    send_user_id: other?.userId,
    send_companyName: company?.companyName ?? other?.userName,
    send_companyLogo: company?.companyLogo ?? other?.userPhoto,
    send_phone: other?.phone,
    unread_num: unreadBy(userId, data).filter(({ conversation_id }) => conversation_id === conversationId).length,
    refresh_time: last?.refresh_time,
    msg_type: last?.msg_type,
    overView_msg: last?.msg,
  };
}

const ANSWER_AFTER = 1500;

/** What demo sellers say by themselves, by the type of the message before. */
const answerTo = (type: number) =>
  ({ 2: '图片收到了，我看一下', 3: '视频收到了，我看一下', 5: '这款有现货，您要多少件？', 6: '收到，我马上查这一单' })[
    type
  ] ?? '您好，收到，马上为您确认';

/** The chat server's socket: takes messages in and hands them to the people they are for. */
export function startChat(server: HttpServer, data: Data): Server {
  const sockets = new Server(server, { path: '/wxsocket/socket.io', cors: { origin: '*' } });

  // Anybody can write an id into the address: the login token has to be that user's.
  sockets.use(({ handshake: { auth, query } }, next) => {
    try {
      next(holderOf(auth['token'], data).userId === query['userId'] ? undefined : new Error('请先登录'));
    } catch (refusal) {
      next(refusal as Error);
    }
  });

  sockets.on('connection', (socket: Socket) => {
    // A user's messages go to the room of that name.
    const userId = String(socket.handshake.query['userId']);
    void socket.join(userId);
    socket.on('disconnect', () => {
      // He may have another window open.
      if (!sockets.sockets.adapter.rooms.has(userId)) data.chatUsers.delete(userId);
    });
    socket.on('registerMsg', (user: { userId: string }) => {
      if (user.userId === userId) data.chatUsers.set(userId, user);
    });

    socket.on('send', ({ conversationId, acceptCompanyId, acceptServeId, msg, msgType }) => {
      const conversation = conversationId
        ? data.conversations.filter(isSideOf(userId)).find((row) => row.conversationId === conversationId)
        : (conversationBetween(userId, acceptCompanyId, data, acceptServeId) ??
          startConversation(userId, acceptCompanyId, acceptServeId));
      if (!conversation) return;
      const { accept_id } = say(conversation, userId, msg, Number(msgType));
      if (!conversationId) {
        sockets.to(userId).emit('conversationId', conversation.conversationId);
        sockets.to(userId).emit('newAcceptId', accept_id);
      }
      // So that one person can try a talk: a seller who isn't there answers all the same.
      const isAlone = accept_id === conversation.serverId && !sockets.sockets.adapter.rooms.has(accept_id);
      if (isAlone) setTimeout(() => say(conversation, accept_id, answerTo(Number(msgType)), 1), ANSWER_AFTER).unref();
    });

    socket.on('turnOver', ({ newServerId, chatId }, acknowledge: (done: boolean) => void) => {
      const conversation = data.conversations.find((row) => row.conversationId === chatId && row.serverId === userId);
      const successor = data.users.find(
        (user) => user.userId === newServerId && user.companyId === conversation?.companyId,
      );
      if (conversation && successor) {
        conversation.serverId = newServerId;
        sockets.to(conversation.customerId).emit('newAcceptId', newServerId);
        sockets.to([userId, newServerId]).emit('serverId', newServerId);
        sockets.to(newServerId).emit('serveChatList', [conversationRow(conversation, newServerId, data)]);
      }
      acknowledge(!!conversation && !!successor);
    });
  });

  /** Hands a message to whom it is for, and tells both sides how their conversation stands. */
  function say(conversation: Conversation, from: string, msg: string, type: number): ChatMessage {
    const message = addMessage(conversation, from, msg, type, data);
    const to = message.accept_id;
    sockets.to(to).emit('getMsg', { msgList: message });
    sockets.to(to).emit('totalNum', unreadBy(to, data).length);
    for (const side of [to, from]) sockets.to(side).emit('serveChatList', [conversationRow(conversation, side, data)]);
    return message;
  }

  function startConversation(customerId: string, companyId: string, acceptId?: string) {
    const serverId = acceptId ?? serverOf(companyId, data)?.userId;
    if (!serverId) return undefined;
    const conversation = { conversationId: idOf(60, data.conversations.length + 1), customerId, companyId, serverId };
    data.conversations.push(conversation);
    return conversation;
  }

  return sockets;
}

/** Adds what one side of a conversation says to the other. */
function addMessage(
  { conversationId, customerId, serverId }: Conversation,
  from: string,
  msg: string,
  type: number,
  data: Data,
): ChatMessage {
  const now = daysAgo(0);
  const message: ChatMessage = {
    id: idOf(61, data.chatMessages.length + 1),
    conversation_id: conversationId,
    send_id: from,
    accept_id: from === customerId ? serverId : customerId,
    msg_type: type,
    msg,
    creat_time: now,
    refresh_time: now,
    send_user_is_read: 1,
    accept_server_is_read: 0,
  };
  data.chatMessages.push(message);
  return message;
}
