import type { Paged } from '../../src/api/call';
import type { messageserveCalls } from '../../src/api/messageserve';
import { paged } from '../api';
import type { Answers, Context } from '../api';
import type { Data } from '../data';

const ofType =
  (msgType: number) =>
  (request: Paged, { messages }: Data, { user }: Context) =>
    paged(
      messages.filter((message) => message.userId === user.userId && message.msgType === msgType),
      request,
    );

export const messageserveAnswers: Answers<typeof messageserveCalls> = {
  'messageserve/push/messagecount': (_, { messages }, { user }) => {
    const unread = (type: number) =>
      messages.filter(
        ({ userId, msgType, messageState }) => userId === user.userId && msgType === type && messageState === 1,
      ).length;
    return { recommendNum: unread(5), tradedNum: unread(1), notifyNum: unread(2) };
  },
  'messageserve/push/queryrecommendmessage': ofType(5),
  'messageserve/push/querynotifymessage': ofType(2),
  'messageserve/push/querymessage': ofType(2),
  'messageserve/push/querytrademessage': ofType(1),
  'messageserve/push/readmesssage': ({ messageId, pushId }, { messages }, { user }) => {
    const read = messages.find(
      (message) =>
        message.userId === user.userId && (messageId ? message.messageId === messageId : message.pushId === pushId),
    );
    if (read) read.messageState = 2;
  },
  'messageserve/push/delmesssage': ({ messageId }, data, { user }) => {
    data.messages = data.messages.filter((row) => row.userId !== user.userId || row.messageId !== messageId);
  },
  'messageserve/push/delallmesssage': ({ msgType }, data, { user }) => {
    data.messages = data.messages.filter((row) => row.userId !== user.userId || row.msgType !== Number(msgType));
  },

  // The client tells the operator's phone when something outside fails, such as the short links.
  'messageserve/sendsms/sendsysmessage': ({ phone, message }) => console.log(`SMS to ${phone}: ${message}`),
};
