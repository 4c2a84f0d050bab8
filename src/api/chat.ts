import { type Code, list, maybe, nothing, type Paged, value } from './call';

/** A conversation as the message centre lists it: the other side, and the last message. */
export interface ChatConversation {
  conversation_id: string;
  send_user_id?: string;
  send_companyName?: string;
  send_companyLogo?: string;
  send_phone?: string;
  unread_num: number;
  refresh_time?: string;
  msg_type?: number;
  overView_msg?: string;
}

/** A chat message as it travels. */
export interface ChatMessage {
  id: string;
  conversation_id: string;
  send_id: string;
  accept_id: string;
  /** 1 text, 2 picture, 3 video, 5 product card, 6 order card. */
  msg_type: number;
  msg: string;
  creat_time: string;
  refresh_time: string;
  send_user_is_read: number;
  accept_server_is_read: number;
}

/** Offered goods, as a message shows them. */
export interface ChatProductCard {
  itemId: string;
  name: string;
  /** Stored path of the picture. */
  avatar: string;
  /** Shown as it stands. */
  showPrice?: number | string | null;
  isSent?: boolean;
  modifyDate?: string;
}

/** An order, as a message shows it. */
export interface ChatOrderCard {
  orderId: string;
  /** The side of whoever sent the card. */
  userType: 'buyer' | 'seller';
  name: string;
  /** Stored path of the picture; may be empty. */
  avatar: string;
  /** Number of pieces. */
  sunAmount: number | string;
  sumPrice: number | string;
  isSent?: boolean;
}

interface Viewer {
  userId: string;
}

type Customer = Viewer & { userType?: Code; customerType: 1 };

/** What a text says of an address, and of whoever lives there. What it doesn't say may be empty or missing. */
export interface AnalysedAddress {
  name?: string | null;
  phone?: string | null;
  province?: string | null;
  city?: string | null;
  county?: string | null;
  /** Street, house and room. */
  address?: string | null;
}

/** Sent to the chat server. */
export const chatCalls = {
  'chat/getMyChatList': list<ChatConversation, Customer & Paged & { companyId?: string }>(),
  /** Of all conversations together. */
  'chat/getUnreadNum': maybe<{ unReadNum: number }, Viewer>(),
  'chat/getChatUnreadNum': maybe<{ unReadNum: number }, Viewer & { chatId: string }>(),
  'chat/reduceUnReadNum': nothing<Viewer & { conversationId: string; number: number }>(),
  'chat/getConversationId': maybe<
    { hadConversation: boolean; conversationId?: string; serverId?: string },
    Customer & { acceptCompanyId: string }
  >(),
  'chat/getServer': maybe<{ user_id: string }, { companyId: string }>(),
  /** Oldest first, up to the one before `lastMsgId`. */
  'chat/getMyChatHistory': maybe<
    { sendCompanyId: string; msgList: ChatMessage[] },
    Viewer & Paged & { conversationId?: string; lastMsgId?: string }
  >(),
  'chat/getUserOnline': list<{ user_id: string; campany_name: string }, { companyId: string }>(),
  'chat/offLine': value<string, Viewer & { type: 2 }>(),
  'unit/AnalysisAddress': maybe<AnalysedAddress, { address: string }>(),
};
