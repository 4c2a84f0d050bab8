/** A talk between a customer and one member of a company's staff. */
export interface Conversation {
  conversationId: string;
  customerId: string;
  companyId: string;
  /** The member of staff who serves it. */
  serverId: string;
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
