/** A talk between a customer and one member of a company's staff. */
export interface Conversation {
  conversationId: string;
  customerId: string;
  companyId: string;
  /** The member of staff who serves it. */
  serverId: string;
}
