import { type Code, list, maybe, nothing, type Paged } from './call';

/** A message from the platform to one user. */
export interface PushMessage {
  messageId?: string;
  pushId?: string;
  userId: string;
  /** 1 trade, 2 notice; all others are recommendations, of which 4, 5 and 6 speak by title and text. */
  msgType: number;
  /** 1 unread, 2 read. */
  messageState: number;
  messageTitle: string;
  messageContent: string;
  msgPicturePath: string;
  createDate: string;
  linkType: number;
  linkUrl: string;
  /** The name of a page of the client, and the query for it as JSON text. */
  msgTargetUrl: string;
  msgTargetParam: string;
  /** Whom or what is recommended, as the JSON text of a `SpecialMessage`. */
  specialMessage?: string | null;
}

/** A publication, a company or a person who looks for work. */
export interface SpecialMessage {
  /** The company's short name. */
  abbreviation?: string;
  companyAbbr?: string;
  logoPath?: string;
  companyLogo?: string;
  companyType?: Code;
  infoName?: string;
  /** The kind of publication; below 1 for none. */
  secondType?: Code;
  /** Only people who look for work have one. */
  resumeStatus?: Code;
  personName?: string;
  desiredPosition?: string;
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

/** Tells a user when something begins. */
export interface Reminder {
  userId: string;
  /** 1 an item on sale. */
  targetType: 1;
  targetId: string;
  remindTime: string;
  pushContent: string;
  /** Stored path. */
  showPicture: string;
  specialMessage: object;
}

interface Viewer {
  userId: string;
}

type MessagePage = Viewer & Paged & { companyId?: string };

// "readmesssage" and its like are the platform's spelling.
export const messageserveCalls = {
  'messageserve/push/messagecount': maybe<UnreadCount, Viewer>(),
  'messageserve/push/queryrecommendmessage': list<PushMessage, MessagePage>(),
  'messageserve/push/querynotifymessage': list<PushMessage, MessagePage>(),
  /** The notices of an individual. */
  'messageserve/push/querymessage': list<PushMessage, MessagePage>(),
  'messageserve/push/querytrademessage': list<PushMessage, MessagePage>(),
  'messageserve/push/readmesssage': nothing<ReadRequest>(),
  'messageserve/push/delmesssage': nothing<Viewer & { messageId: string }>(),
  'messageserve/push/delallmesssage': nothing<Viewer & { msgType: number }>(),
  'messageserve/remindpush/addremind': nothing<Reminder>(),
  /** Tells an operator what failed outside the platform. */
  'messageserve/sendsms/sendsysmessage': nothing<{ phone: number; message: string }>(),
};
