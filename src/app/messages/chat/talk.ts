import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, merge, Subject } from 'rxjs';
import type { ChatMessage } from '../../../api/chat';
import { type ApiResult, failed, mapped, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { EventBus } from '../../core/event-bus';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import { type ChatSendRecord, ChatService } from '../../core/messages/chat.service';
import type { ChatPartner } from '../../core/picked';
import { hasCompany } from '../../core/session/user-access';
import { PagedList } from '../../shared/lists/paged-list';
import { SegetCurrentDatetime } from '../../shared/text/dates';
import { Outbox } from './outbox';
import { ChatMsgType, isRepeat, isSame, isSameId, type Said, senderOf, timeAfter, timed } from './said';

const PAGE_SIZE = 20;
/** A lost line may go unnoticed for so many ms: what was sent meanwhile hasn't arrived. */
const UNNOTICED = 60_000;

/** The messages of a conversation, oldest first. */
class History extends PagedList<Said> {
  protected override joined(rows: Said[], page: Said[]): Said[] {
    return [...page, ...rows];
  }
}

/** One talk of the user: what was said, what is being said, and who gets it. */
@Injectable()
export class Talk {
  private readonly http = inject(HttpUtil);
  private readonly chat = inject(ChatService);
  private readonly outbox = inject(Outbox);
  private readonly events = inject(EventBus);
  private readonly dialogs = inject(Dialogs);
  readonly user = this.http.getUserAccess()!;

  private partner: ChatPartner = {};
  private isListed = false;
  conversationId?: string;
  private receiverUserId?: string;
  private acceptCompanyId?: string;

  readonly history = new History(PAGE_SIZE, (pageNum) => this.getLastMessage(pageNum));
  /** What was said since the talk was opened. */
  news: Said[] = [];
  /** Something new stands at the end. */
  readonly added$ = new Subject<void>();
  /** What left from here, cards included, and when. */
  private sent: { message: Said; at: number }[] = [];
  private lostAt = 0;

  constructor() {
    this.outbox.sent$
      .pipe(
        filter((message) => this.news.includes(message)),
        takeUntilDestroyed(),
      )
      .subscribe((message) => this.sent.push({ message, at: Date.now() }));
    this.outbox.deleted$.pipe(takeUntilDestroyed()).subscribe((message) => this.leave(message));
    const { message$, conversationId$, newServerId$, newAcceptId$, connected$ } = this.chat;
    message$.pipe(takeUntilDestroyed()).subscribe(({ msgList }) => this.take(msgList as ChatMessage));
    // It answers whoever begins a conversation, which the user may have done elsewhere.
    conversationId$
      .pipe(
        filter(() => !this.conversationId && !!this.sent.length),
        takeUntilDestroyed(),
      )
      .subscribe((id) => (this.conversationId = id));
    // A member of the service staff also hears of conversations that he takes over himself.
    merge(newServerId$, newAcceptId$)
      .pipe(
        filter((id) => !isSameId(id, this.user.userId)),
        takeUntilDestroyed(),
      )
      .subscribe((id) => (this.receiverUserId = id));
    connected$.pipe(takeUntilDestroyed()).subscribe((isThere) => {
      if (isThere) void this.catchUp();
      else this.lostAt = Date.now();
    });
  }

  /** `isListed` for a conversation from the user's list. Any other is looked up by the company, and may be a new one. */
  begin(partner: ChatPartner, isListed: boolean): void {
    this.partner = partner;
    this.isListed = isListed;
    this.news = this.outbox.of(partner);
    if (isListed) {
      this.conversationId = partner.conversationId;
      this.receiverUserId = partner.userId;
    } else if (hasCompany(partner)) {
      this.acceptCompanyId = partner.companyId;
    } else {
      // Whoever belongs to no company answers himself, also to what is written before the conversation is found.
      this.receiverUserId = partner.userId;
    }
    void this.history.next();
  }

  /** The latest messages are here, or there are none. */
  get isOpen(): boolean {
    return this.history.ended || !!this.history.rows.length;
  }

  /** Said on the user's side: by himself, or to the other side by the colleague who had the conversation before him. */
  isMine(message: Said): boolean {
    const { accept_id } = message;
    return this.isOwn(message) || (!!accept_id && isSameId(accept_id, this.receiverUserId));
  }

  private isOwn({ send_id }: Said): boolean {
    return isSameId(send_id, this.user.userId);
  }

  /** The picture beside a message. */
  avatarOf(message: Said): string | undefined {
    const { companyLogo, userPhoto } = this.user;
    return this.isMine(message) ? companyLogo || userPhoto : this.partner.companyLogo;
  }

  /** Says something. Texts, pictures and videos stand in the talk at once; a card stands there already. */
  replymessage(msg: string, msg_type: ChatMsgType = ChatMsgType.TEXT): Said {
    const creat_time = SegetCurrentDatetime();
    const message: Said = {
      send_id: this.user.userId,
      accept_id: this.receiverUserId,
      conversation_id: this.conversationId,
      msg,
      msg_type,
      creat_time,
      refresh_time: creat_time,
      send_user_is_read: 0,
      accept_server_is_read: 0,
      state: 'sending',
    };
    const isCard = msg_type === ChatMsgType.PRODUCT_CARD || msg_type === ChatMsgType.ORDER_CARD;
    if (isCard) void this.sendCard(message);
    else {
      const outgoing = this.outgoing(message);
      this.add(message);
      void this.outbox.send(message, outgoing);
    }
    return message;
  }

  /** Sends a message again that was held up. */
  again(message: Said): void {
    this.drop(message);
    this.replymessage(message.msg, message.msg_type as ChatMsgType);
  }

  /** Asks first: the way to send it again is right beside. */
  async delete(message: Said): Promise<void> {
    const isMeant = await this.dialogs.confirm({ message: '确定要删除吗？', short: true });
    if (isMeant && message.state === 'unsent') this.drop(message);
  }

  /** Tells the platform that the user has seen what came while he was here. */
  async settle(): Promise<void> {
    const { conversationId } = this;
    const { userId } = this.user;
    if (!conversationId || !isSameId(userId, this.http.viewer())) return;
    const unread = await this.http.getData('chat/getChatUnreadNum', { userId, chatId: conversationId }, 'chat');
    const number = Number(unread.success && unread.data.unReadNum);
    if (!(number > 0)) return;
    await this.http.getData('chat/reduceUnReadNum', { userId, conversationId, number }, 'chat');
    this.events.publish('MessageNum');
  }

  private drop(message: Said): void {
    this.outbox.drop(message);
    this.leave(message);
  }

  private leave(message: Said): void {
    this.news = this.news.filter((other) => other !== message);
  }

  /** A card that doesn't go out is sent again from where it stands. */
  private async sendCard(message: Said): Promise<void> {
    const isSent = await this.chat.sendMessage(this.outgoing(message));
    message.state = isSent ? undefined : 'unsent';
    if (isSent) this.sent.push({ message, at: Date.now() });
    else void this.dialogs.showToast('发送失败，请重试');
  }

  private outgoing({ msg, msg_type, creat_time }: Said): ChatSendRecord {
    const oldest = this.history.rows[0] ?? this.news[0];
    return {
      ...senderOf(this.user),
      acceptServeId: this.receiverUserId,
      acceptCompanyId: this.acceptCompanyId,
      conversationId: this.conversationId,
      lastMsgTime: oldest?.creat_time ?? null,
      msg,
      msgType: msg_type,
      creatDate: creat_time,
    };
  }

  private add(message: Said): void {
    message.time = timeAfter([...this.history.rows, ...this.news], message);
    this.news = [...this.news, message];
    this.added$.next();
  }

  /** Takes a message that has arrived, if it belongs here: the user may have other talks. */
  private take(message: ChatMessage): void {
    const isHere =
      this.conversationId && message.conversation_id
        ? isSameId(this.conversationId, message.conversation_id)
        : isSameId(this.receiverUserId, message.send_id);
    this.recognise([message]);
    if (!isHere) return;
    // The company may be the first to write.
    this.conversationId ??= message.conversation_id;
    if (!this.known().some((other) => isRepeat(other, message))) this.add(message);
  }

  private known(): Said[] {
    return [...this.history.rows, ...this.news, ...this.sent.map(({ message }) => message)];
  }

  /** Gives what was written here the ids under which the platform has it. */
  private recognise(rows: ChatMessage[]): void {
    const known = new Set(this.known().map(({ id }) => String(id)));
    for (const row of rows) {
      if (!this.isOwn(row) || known.has(String(row.id))) continue;
      const own = this.sent.find(({ message }) => !message.id && isSame(message, row));
      if (own) own.message.id = row.id;
    }
  }

  private async getLastMessage(pageNum: number): Promise<ApiResult<Said[]>> {
    if (!this.isListed) {
      if (!this.conversationId && !(await this.findConversation())) return failed();
      if (!this.conversationId) return succeeded([]);
    }
    return mapped(await this.ask(pageNum), (page) => {
      if (pageNum === 1) this.leaveOut(page);
      return timed(page);
    });
  }

  /** What was said while the first page was on its way may stand in it. */
  private leaveOut(page: ChatMessage[]): void {
    this.recognise(page.filter((row) => this.isOwn(row)).slice(-this.sent.length));
    this.news = this.news.filter((said) => !page.some((row) => said.id && isSameId(said.id, row.id)));
  }

  /** A page of the conversation, oldest first; each older one follows the oldest message that is here. */
  private async ask(pageNum: number): Promise<ApiResult<ChatMessage[]>> {
    const { conversationId, user } = this;
    const request = {
      userId: user.userId,
      conversationId,
      pageNum: Math.max(1, pageNum - 1),
      pageSize: PAGE_SIZE,
      ...(pageNum > 1 && { lastMsgId: this.history.rows[0]?.id }),
    };
    return mapped(await this.http.getData('chat/getMyChatHistory', request, 'chat'), ({ sendCompanyId, msgList }) => {
      this.acceptCompanyId = sendCompanyId ?? this.acceptCompanyId;
      return msgList ?? [];
    });
  }

  /** Finds the user's conversation with the company, or who would serve a new one. False when nobody can say. */
  private async findConversation(): Promise<boolean> {
    const { userId, userType } = this.user;
    const { companyId } = this.partner;
    if (!companyId || !hasCompany(this.partner)) return this.findPerson();
    const request = { userId, acceptCompanyId: companyId, userType, customerType: 1 } as const;
    const known = await this.http.getData('chat/getConversationId', request, 'chat');
    if (!known.success) return false;
    if (isSet(known.data.hadConversation)) {
      this.conversationId = known.data.conversationId;
      this.receiverUserId = known.data.serverId;
      return true;
    }
    const server = await this.http.getData('chat/getServer', { companyId }, 'chat');
    if (server.success) this.receiverUserId = server.data.user_id ?? this.partner.userId;
    return true;
  }

  /** The same for somebody without a company: such people are told apart by their own ids alone. */
  private async findPerson(): Promise<boolean> {
    const { userId, companyId, userType } = this.user;
    const request = { userId, companyId, userType, customerType: 1, pageSize: PAGE_SIZE } as const;
    for (let pageNum = 1; ; pageNum++) {
      const page = await this.http.getData('chat/getMyChatList', { ...request, pageNum }, 'chat');
      if (!page.success) return false;
      const known = page.data.find((row) => isSameId(row.send_user_id, this.partner.userId));
      if (known) this.conversationId = known.conversation_id;
      if (known || page.data.length < PAGE_SIZE) return true;
    }
  }

  /** Once the line is back: shows what came meanwhile, and says what has never arrived there. */
  private async catchUp(): Promise<void> {
    if (!this.isOpen) return;
    const { lostAt } = this;
    if (!this.conversationId) await this.findConversation();
    const { success, data: page } = await this.ask(1);
    if (!success) return;
    this.recognise(page);
    const known = new Set(this.known().map(({ id }) => String(id)));
    const missed = page.filter(({ id }) => !known.has(String(id)));
    const isLost = ({ message, at }: (typeof this.sent)[number]) =>
      !message.id && at <= lostAt && at > lostAt - UNNOTICED;
    const lost = this.sent.filter(isLost).map(({ message }) => message);
    for (const message of lost) message.state = 'unsent';
    this.sent = this.sent.filter(({ message }) => !message.state);
    // Cards stand elsewhere, with a button of their own.
    const said = lost.filter((message) => this.news.includes(message));
    if (missed.length < PAGE_SIZE) {
      for (const message of said) void this.outbox.send(message, this.outgoing(message));
      return missed.forEach((message) => this.add(message));
    }
    // More than a page: the talk begins anew with the latest one, and what was meant for an earlier one waits.
    for (const message of said) this.outbox.keep(message, this.outgoing(message));
    this.news = this.news.filter(({ state }) => state);
    await this.history.restart();
  }
}
