/** Unread messages by kind. */
export interface MessageCounters {
  /** Recommended pushes. */
  Push: number;
  /** Trade messages. */
  Deal: number;
  Notice: number;
  /** Chats. */
  Interaction: number;
  Record: number;
  recommend: number;
}

/** What the tab bar and the message bell show. */
export const unreadTotal = ({ Push, Deal, Notice, Interaction }: MessageCounters): number =>
  Number(Push) + Number(Deal) + Number(Notice) + Number(Interaction);
