import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounceTime, filter, merge, Subject } from 'rxjs';
import type { ChatMessage } from '../../../api/chat';
import { type ApiResult, failed, mapped, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { EventBus } from '../../core/event-bus';
import { HttpUtil } from '../../core/http-util';
import { type ChatSendRecord, ChatService } from '../../core/messages/chat.service';
import { Pages } from '../../core/pages';
import { pause } from '../../core/pause';
import type { ChatPartner } from '../../core/picked';
import { hasCompany } from '../../core/session/user-access';
import { PagedList } from '../../shared/lists/paged-list';
import { SegetCurrentDatetime } from '../../shared/text/dates';
import { type Conversation, Conversations, PAGE_SIZE } from './conversations';
import { isSaidTo, Outbox } from './outbox';
import { ChatMsgType, isRepeat, isSame, isSameId, type Place, type Said, senderOf, timeAfter, timed } from './said';

/** After so many ms it is looked again what has become of a message. */
const REPEAT = 1000;
/** Who answers is asked again after so many ms where nobody could tell. */
const LATER = 5000;
/** The server tells of a new conversation in several events, within so many ms. */
const TOGETHER = 100;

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
  private readonly pages = inject(Pages);
  private readonly conversations = inject(Conversations);
  private readonly view = inject(DestroyRef);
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
  /** The cards that were sent from here: they stand elsewhere. */
  private cards: Said[] = [];
  /** What has arrived for one of the user's conversations, while nobody knows which of them this is. */
  private aside: ChatMessage[] = [];

  constructor() {
    this.outbox.sent$.pipe(takeUntilDestroyed()).subscribe(({ said, message }) => {
      // Said before this talk was opened, or in another tab.
      const partner = { ...this.partner, conversationId: this.conversationId };
      if (!this.isShown(said) && isSaidTo(partner, message)) this.add(said);
    });
    this.outbox.again$.pipe(takeUntilDestroyed()).subscribe((said) => this.isShown(said) && void this.watch(said));
    this.outbox.deleted$.pipe(takeUntilDestroyed()).subscribe((message) => this.leave(message));
    const { message$, conversationId$, newServerId$, newAcceptId$, connected$ } = this.chat;
    message$.pipe(takeUntilDestroyed()).subscribe(({ msgList }) => this.take(msgList as ChatMessage));
    // Some conversation of the user's has begun or changed hands. They don't tell which: it may be another one.
    merge(conversationId$, newServerId$, newAcceptId$)
      .pipe(debounceTime(TOGETHER), takeUntilDestroyed())
      .subscribe(() => void this.findServer());
    connected$.pipe(filter(Boolean), takeUntilDestroyed()).subscribe(() => void this.catchUp());
  }

  /** `isListed` for a conversation from the user's list. Any other is looked up by the company, and may be a new one. */
  begin(partner: ChatPartner, isListed: boolean): void {
    this.partner = partner;
    this.isListed = isListed;
    this.news = this.outbox.of(partner);
    for (const message of this.news) void this.watch(message);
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

  /**
   * Says something. It stands in the talk at once, or elsewhere already. What was `held` up goes to whom it was for, as
   * long as nobody knows which conversation this is.
   */
  replymessage(msg: string, msg_type: ChatMsgType = ChatMsgType.TEXT, isElsewhere = false, held?: Said): Said {
    const creat_time = SegetCurrentDatetime();
    const message: Said = {
      send_id: this.user.userId,
      accept_id: (!this.conversationId && held?.accept_id) || this.receiverUserId,
      conversation_id: this.conversationId ?? held?.conversation_id,
      msg,
      msg_type,
      creat_time,
      refresh_time: creat_time,
      send_user_is_read: 0,
      accept_server_is_read: 0,
      state: 'sending',
    };
    const place = this.placeOf(message);
    const outgoing = this.outgoing(message);
    if (isElsewhere) this.cards.push(message);
    else this.add(message);
    this.outbox.add(message, outgoing, place);
    void this.watch(message);
    return message;
  }

  /** Sends a message again that was held up. */
  again(message: Said): void {
    this.outbox.drop(message);
    this.replymessage(message.msg, message.msg_type as ChatMsgType, false, message);
  }

  /** Asks first: the way to send it again is right beside. */
  async delete(message: Said): Promise<void> {
    const isMeant = await this.dialogs.confirm({ message: '确定要删除吗？', short: true });
    if (isMeant && message.state === 'unsent') this.outbox.drop(message);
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

  private leave(message: Said): void {
    this.news = this.news.filter((other) => other !== message);
  }

  /** Until it has gone out, or its writer reads here that it hasn't: then it waits for him. */
  private async watch(message: Said): Promise<void> {
    const isAwaited = () => message.state === 'sending' && this.isShown(message);
    while (isAwaited()) {
      const isLost = !(await this.chat.hasLine());
      if (this.view.destroyed) return;
      if (isLost && isAwaited() && this.isRead) return this.giveUp(message);
      await pause(REPEAT);
    }
  }

  /** The user has it before him: no page lies over it, and no other app. */
  private get isRead(): boolean {
    return this.pages.isOpen('/message/WebChatPage') && !document.hidden;
  }

  private giveUp(message: Said): void {
    this.outbox.giveUp(message);
    if (message.state !== 'unsent' || !this.cards.includes(message)) return;
    // It is sent again from where it stands.
    this.outbox.drop(message);
    void this.dialogs.showToast('发送失败，请重试');
  }

  /** Where it is going to stand, once it is known what stands there. */
  private placeOf(message: Said): Place | undefined {
    if (!this.isOpen || !isSameId(message.conversation_id, this.conversationId)) return undefined;
    const before = [...this.news, ...this.cards].filter((other) => this.isOwn(other) && other.state !== 'unsent');
    const alike = before.filter((other) => isSame(other, message));
    return { after: this.history.rows.at(-1)?.id ?? '', count: alike.length + 1 };
  }

  private isShown(said: Said): boolean {
    return this.news.includes(said) || this.cards.includes(said);
  }

  private outgoing({ accept_id, conversation_id, msg, msg_type, creat_time }: Said): ChatSendRecord {
    const oldest = this.history.rows[0] ?? this.news[0];
    return {
      ...senderOf(this.user),
      acceptServeId: accept_id,
      acceptCompanyId: this.acceptCompanyId,
      conversationId: conversation_id,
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
    if (!isHere) {
      if (!this.conversationId) this.aside.push(message);
      return;
    }
    // The company may be the first to write.
    if (!this.conversationId) this.learn({ conversationId: message.conversation_id, serverId: message.send_id });
    if (!this.known().some((other) => isRepeat(other, message))) this.add(message);
  }

  private known(): Said[] {
    return [...this.history.rows, ...this.news, ...this.cards];
  }

  /** What has left from here, and isn't known yet by the id that the platform gave it. */
  private nameless(): Said[] {
    return this.known().filter(({ id, state }) => !id && !state);
  }

  /** Gives what was written here the ids under which the platform has it. */
  private recognise(rows: ChatMessage[]): void {
    const known = new Set(this.known().map(({ id }) => String(id)));
    for (const row of rows) {
      if (!this.isOwn(row) || known.has(String(row.id))) continue;
      const own = this.nameless().find((message) => isSame(message, row));
      if (own) own.id = row.id;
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
    const left = [...this.news, ...this.cards].filter(({ state }) => !state);
    this.recognise(page.filter((row) => this.isOwn(row)).slice(-left.length));
    this.news = this.news.filter((said) => !page.some((row) => said.id && isSameId(said.id, row.id)));
  }

  /** A page of the conversation, oldest first; each older one follows the oldest message that is here. */
  private async ask(pageNum: number): Promise<ApiResult<ChatMessage[]>> {
    const page = await this.conversations.page(this.conversationId, pageNum, this.history.rows[0]?.id);
    return mapped(page, ({ sendCompanyId, rows }) => {
      this.acceptCompanyId = sendCompanyId ?? this.acceptCompanyId;
      return rows;
    });
  }

  /** Finds the user's conversation with the company, or who would serve a new one. False when nobody can say. */
  private async findConversation(): Promise<boolean> {
    const { companyId = '' } = this.partner;
    const known = await this.conversations.with(this.partner);
    if (!known.success) return false;
    this.learn(known.data);
    if (!this.conversationId && hasCompany({ companyId })) {
      const server = await this.http.getData('chat/getServer', { companyId }, 'chat');
      // He may have written by now.
      if (server.success && !this.conversationId) this.receiverUserId = server.data.user_id ?? this.partner.userId;
    }
    return true;
  }

  /** Who answers by now, and where. */
  private async findServer(): Promise<void> {
    const { companyId = this.acceptCompanyId, userId } = this.partner;
    const { success, data } = await this.conversations.with({ companyId, userId });
    if (!success) {
      await pause(LATER);
      if (!this.view.destroyed) await this.findServer();
      return;
    }
    this.learn(data);
  }

  /** Which conversation this is, and who answers there. What belongs to another one doesn't stand here. */
  private learn({ conversationId, serverId }: Conversation): void {
    // Several people of one company may have talks with the user.
    if (!conversationId || (this.conversationId && !isSameId(this.conversationId, conversationId))) return;
    this.conversationId = conversationId;
    this.receiverUserId = serverId;
    this.news = this.news.filter(({ conversation_id: id }) => !id || isSameId(id, conversationId));
    for (const message of this.aside.splice(0)) this.take(message);
  }

  /** Once the line is back: shows what came meanwhile. */
  private async catchUp(): Promise<void> {
    if (!this.isOpen) return;
    if (!this.conversationId) await this.findConversation();
    const { success, data: page } = await this.ask(1);
    if (!success) return;
    this.recognise(page);
    const known = new Set(this.known().map(({ id }) => String(id)));
    const missed = page.filter(({ id }) => !known.has(String(id)));
    if (missed.length < PAGE_SIZE) return missed.forEach((message) => this.add(message));
    // More than a page: the talk begins anew with the latest one, and with what hasn't left yet.
    this.news = this.news.filter(({ state }) => state);
    await this.history.restart();
  }
}
