import type { ChatMessage, ChatOrderCard } from '../../../api/chat';
import type { UserAccess } from '../../../api/user';
import type { ChatSender } from '../../core/messages/chat.service';
import { parseDate } from '../../shared/text/dates';
import { readJson } from '../../shared/text/json';

/** What a message holds: a text, a stored path, or the JSON text of a card. */
export const ChatMsgType = { TEXT: 1, PICTURE: 2, VIDEO: 3, PRODUCT_CARD: 5, ORDER_CARD: 6 } as const;
export type ChatMsgType = (typeof ChatMsgType)[keyof typeof ChatMsgType];

/** A message in the talk. Those that were written here have no id yet. */
export interface Said extends Omit<ChatMessage, 'id' | 'conversation_id' | 'accept_id'> {
  id?: string;
  conversation_id?: string;
  accept_id?: string;
  /** The time to show over it. */
  time?: string;
  /** On its way, or held up for good. */
  state?: 'sending' | 'unsent';
}

/** Messages that follow each other within five minutes stand under one time. */
const PAUSE = 300_000;

const isLater = (time: string, than: string) =>
  (parseDate(time)?.getTime() ?? 0) - (parseDate(than)?.getTime() ?? 0) >= PAUSE;

/** Gives the messages of a page, oldest first, their times. The first always has one. */
export function timed(page: ChatMessage[]): Said[] {
  let last: string | undefined;
  return page.map((message) => {
    const { creat_time } = message;
    if (last && !isLater(creat_time, last)) return message;
    last = creat_time;
    return { ...message, time: creat_time };
  });
}

/** The time of a new message, if it needs one after those before it. */
export function timeAfter(before: Said[], { creat_time }: Said): string | undefined {
  const last = before.findLast(({ time }) => time)?.time;
  return last && !isLater(creat_time, last) ? undefined : creat_time;
}

/** Some of the platform's services send ids as numbers, others as texts. */
export const isSameId = (one: string | undefined, other: string | undefined): boolean => String(one) === String(other);

/** The same message come twice. Two people, or one in a hurry, may well say the same. */
export const isRepeat = (one: Said, other: Said): boolean =>
  one.id && other.id
    ? isSameId(one.id, other.id)
    : isSameId(one.send_id, other.send_id) && one.creat_time === other.creat_time && isSame(one, other);

export const isSame = (one: Pick<Said, 'msg' | 'msg_type'>, other: Pick<Said, 'msg' | 'msg_type'>): boolean =>
  Number(one.msg_type) === Number(other.msg_type) && one.msg === other.msg;

/** Where the platform's list shows what leaves from here. */
export interface Place {
  /** After this message: empty for the first ones of all, and missing where nobody knows. */
  after?: string;
  /** Which of those with the same words it is since that one, counted from 1. */
  count: number;
}

/** Phones and the platform may lie in any two time zones: so many ms at most are between their clocks. */
const CLOCKS = 26 * 3_600_000;

/** Whether it is among the messages since `after`. Without that they may reach back to others with the same words. */
export function hasArrived(rows: ChatMessage[], said: Said, { after, count }: Place): boolean {
  const timeOf = ({ creat_time }: Pick<Said, 'creat_time'>) => parseDate(creat_time)?.getTime() ?? 0;
  const isSince = (row: ChatMessage) => after !== undefined || timeOf(row) > timeOf(said) - CLOCKS;
  return rows.filter((row) => isSameId(row.send_id, said.send_id) && isSame(row, said) && isSince(row)).length >= count;
}

/** The order on a card, from the user's own side: the card names that of whoever sent it. */
export function orderOf({ msg }: Pick<Said, 'msg'>, isMine: boolean): ChatOrderCard | undefined {
  const order = readJson<ChatOrderCard>(msg);
  return order && !isMine ? { ...order, userType: order.userType === 'seller' ? 'buyer' : 'seller' } : order;
}

/** What the chat server gets to know of whoever writes. */
export const senderOf = (user: UserAccess): ChatSender => ({
  userId: user.userId,
  userName: user.userName || '',
  userLogo: user.userPhoto || '',
  phone: user.phone,
  companyId: user.companyId,
  companyName: user.companyName,
  companyAbbr: user.companyAbbreviation,
  companyLogo: user.companyLogo,
  terminalType: 2,
  platformType: 1,
});
