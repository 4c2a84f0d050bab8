import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, merge, type Observable, Subject, takeUntil } from 'rxjs';
import type { ChatMessage } from '../../../api/chat';
import { type ApiResult, failed, mapped, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { EventBus } from '../../core/event-bus';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import { type ChatSendRecord, ChatService } from '../../core/messages/chat.service';
import { Pages } from '../../core/pages';
import { pause } from '../../core/pause';
import type { ChatPartner } from '../../core/picked';
import { hasCompany } from '../../core/session/user-access';
import { PagedList } from '../../shared/lists/paged-list';
import { SegetCurrentDatetime } from '../../shared/text/dates';
import { isSaidTo, Outbox } from './outbox';
import { ChatMsgType, isRepeat, isSame, isSameId, type Said, senderOf, timeAfter, timed } from './said';

const PAGE_SIZE = 20;
/** A lost line may go unnoticed for so many ms: what was sent meanwhile hasn't arrived. */
const UNNOTICED = 60_000;
/** While nobody reads what becomes of a message, it is tried again after so many ms. */
const REPEAT = 5000;

/** A message that went over the line, either way. */
interface Passed {
  message: Said;
  at: number;
  /** Of those that were said here: the name under which it lay on the phone. Cards have none. */
  name?: string;
  /** The line that took it was lost soon after. */
  isInDoubt?: boolean;
}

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
  /** What went over the line since then, cards included, in this order. */
  private passed: Passed[] = [];
  private isClosed = false;
  private readonly ended$ = new Subject<void>();

  constructor() {
    inject(DestroyRef).onDestroy(() => void this.close());
    const untilEnded = <T>(stream: Observable<T>) => stream.pipe(takeUntil(this.ended$));
    untilEnded(this.outbox.sent$).subscribe(({ said, message, name }) => {
      // Said before this talk was opened, or in another tab.
      if (!this.news.includes(said)) {
        if (this.isClosed || !isSaidTo(this.partner, message)) return;
        this.add(said);
      }
      this.pass(said, name);
    });
    this.outbox.deleted$.pipe(takeUntilDestroyed()).subscribe((message) => this.leave(message));
    const { message$, conversationId$, newServerId$, newAcceptId$, connected$ } = this.chat;
    untilEnded(message$).subscribe(({ msgList }) => this.take(msgList as ChatMessage));
    // It answers whoever begins a conversation, which the user may have done elsewhere.
    conversationId$
      .pipe(
        filter(() => !this.conversationId && !!this.passed.length),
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
    untilEnded(connected$).subscribe((isThere) => {
      if (!isThere) for (const one of this.passed) one.isInDoubt ||= isUnsure(one);
      else if (this.passed.some(({ isInDoubt }) => isInDoubt)) this.outbox.lookFirst(this.catchUp());
      else if (this.isOpen && !this.isClosed) void this.catchUp();
    });
  }

  /** What has just left may have gone into a dead line. Until that is sure the talk listens on. */
  private async close(): Promise<void> {
    this.isClosed = true;
    const mayBeLost = (one: Passed) => one.isInDoubt || isUnsure(one);
    while (this.news.some(({ state }) => state === 'sending') || this.passed.some(mayBeLost)) await pause(UNNOTICED);
    this.ended$.next();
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
      this.outbox.add(message, outgoing);
      void this.watch(message);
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

  /** Until it has gone out, or its writer reads here that it hasn't. */
  private async watch(message: Said): Promise<void> {
    while (message.state === 'sending' && !(await this.outbox.sendDue())) {
      if (this.isClosed || message.state !== 'sending') return;
      if (this.isRead) return this.outbox.giveUp(message);
      await pause(REPEAT);
    }
  }

  /** The user has it before him: no page lies over it, and no other app. */
  private get isRead(): boolean {
    return this.pages.isOpen('/message/WebChatPage') && !document.hidden;
  }

  /** A card that doesn't go out is sent again from where it stands. */
  private async sendCard(message: Said): Promise<void> {
    const isSent = await this.chat.sendMessage(this.outgoing(message));
    message.state = isSent ? undefined : 'unsent';
    if (isSent) this.pass(message);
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

  private pass(message: Said, name?: string): void {
    this.passed = [...this.passed.filter((one) => one.message !== message), { message, at: Date.now(), name }];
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
    if (this.known().some((other) => isRepeat(other, message))) return;
    this.add(message);
    this.pass(message);
  }

  private known(): Said[] {
    return [...this.history.rows, ...this.news, ...this.passed.map(({ message }) => message)];
  }

  /**
   * Gives what was written here the ids under which the platform has it. Rows follow each other as their messages went over
   * the line, but for those that crossed there.
   */
  private recognise(rows: ChatMessage[]): void {
    const known = new Set(this.known().map(({ id }) => String(id)));
    let next = 0;
    for (const row of rows) {
      let index = this.passed.findIndex(({ message }) => message.id && isSameId(message.id, row.id));
      if (this.isOwn(row) && !known.has(String(row.id))) {
        const isIt = ({ message }: Passed) => !message.id && isSame(message, row);
        index = this.passed.findIndex((one, at) => at >= next && isIt(one));
        if (index < 0) index = this.passed.findLastIndex(isIt);
        if (index >= 0) this.passed[index].message.id = row.id;
      }
      next = Math.max(next, index + 1);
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
    this.recognise(
      page.filter((row) => this.isOwn(row)).slice(-this.passed.filter(({ message }) => !message.id).length),
    );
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

  /** Once the line is back: says again what the last one has swallowed, and shows what came meanwhile. */
  private async catchUp(): Promise<void> {
    const inDoubt = this.passed.filter((one) => one.isInDoubt);
    if (!this.conversationId && !(await this.findConversation())) return;
    const { success, data: page } = this.conversationId ? await this.ask(1) : succeeded([]);
    if (!success) return;
    this.recognise(page);
    const known = new Set(this.known().map(({ id }) => String(id)));
    const missed = page.filter(({ id }) => !known.has(String(id)));
    const isCut = this.isOpen && missed.length >= PAGE_SIZE;
    for (const one of this.swallowed(inDoubt, page)) this.sayAgain(one, isCut);
    if (!this.isOpen) return;
    if (!isCut) {
      for (const message of missed) {
        this.add(message);
        this.pass(message);
      }
      return;
    }
    // More than a page: the talk begins anew with the latest one, and what was meant for an earlier one waits.
    this.news = this.news.filter(({ state }) => state);
    this.passed = [];
    await this.history.restart();
  }

  /** Those in doubt that aren't among the latest messages. */
  private swallowed(inDoubt: Passed[], page: ChatMessage[]): Passed[] {
    const isThere = ({ id }: Said) => !!id && page.some((row) => isSameId(row.id, id));
    // What went over the line before the page begins has arrived long ago.
    const isWhole = page.length < PAGE_SIZE || this.history.rows.some(isThere);
    const begin = isWhole ? 0 : this.passed.findIndex(({ message }) => isThere(message));
    const isLost = ({ id, state }: Said) => !id && !state;
    const lost = this.passed.filter((one, index) => inDoubt.includes(one) && isLost(one.message) && index >= begin);
    for (const one of inDoubt) one.isInDoubt = false;
    this.passed = this.passed.filter((one) => !lost.includes(one));
    return lost;
  }

  private sayAgain({ message, name }: Passed, isLate: boolean): void {
    // A card stands elsewhere, with a button of its own, as long as its talk is open.
    if (!name && !this.isClosed) message.state = 'unsent';
    else {
      this.outbox.add(message, this.outgoing(message), name);
      if (isLate) this.outbox.giveUp(message);
      else void this.watch(message);
    }
  }
}

/** Whether a line that is lost now may have been dead already when it took this. */
const isUnsure = ({ message, at }: Passed): boolean => !message.id && at > Date.now() - UNNOTICED;
