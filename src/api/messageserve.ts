import { list, maybe, nothing, type Paged } from './call';

/** A message from the platform to one user. */
export interface PushMessage {
  messageId: string;
  pushId: string;
  userId: string;
  /** 1 trade, 2 notice, 5 recommendation. */
  msgType: number;
  /** 1 unread, 2 read. */
  messageState: number;
  messageTitle: string;
  messageContent: string;
  msgPicturePath: string;
  createDate: string;
  linkType: number;
  linkUrl: string;
  msgTargetUrl: string;
  msgTargetParam: string;
}

/** The platform's own count of unread messages. */
export interface UnreadCount {
  recommendNum: number;
  tradedNum: number;
  notifyNum: number;
}

export interface ReadRequest {
  messageId: string;
  /** Missing when nobody is signed in. */
  userId?: string;
  messageIdList: string[];
  pushId: string;
}

interface Viewer {
  userId: string;
}

// "readmesssage" and its like are the platform's spelling.
export const messageserveCalls = {
  'messageserve/push/messagecount': maybe<UnreadCount, Viewer>(),
  'messageserve/push/queryrecommendmessage': list<PushMessage, Viewer & Paged>(),
  'messageserve/push/querynotifymessage': list<PushMessage, Viewer & Paged>(),
  /** The notices of an individual. */
  'messageserve/push/querymessage': list<PushMessage, Viewer & Paged>(),
  'messageserve/push/querytrademessage': list<PushMessage, Viewer & Paged>(),
  'messageserve/push/readmesssage': nothing<ReadRequest>(),
  'messageserve/push/delmesssage': nothing<Viewer & { messageId: string }>(),
  'messageserve/push/delallmesssage': nothing<Viewer & { msgType: number }>(),
  /** Tells an operator what failed outside the platform. */
  'messageserve/sendsms/sendsysmessage': nothing<{ phone: number; message: string }>(),
};
