import { effect, inject, Injectable, NgZone } from '@angular/core';
import dayjs from 'dayjs';
import { filter, skip, Subject } from 'rxjs';
import type { Socket } from 'socket.io-client';
import { settings } from '../../../settings/settings';
import { RightCode, type UserAccess } from '../../../api/user';
import { EventBus } from '../event-bus';
import { HttpUtil } from '../http-util';
import { SecurityService } from '../session/security.service';
import { hasRight } from '../session/user-access';

/** Makes a user known to the chat server. */
export interface ChatRegistration {
  userId: string;
  userName?: string | null;
  companyId?: string;
  companyType?: number | string;
  companyLogo?: string;
  refreshTime: string;
  companyName?: string;
  phone?: string;
  userLogo?: string;
  companyAbbr?: string;
  terminalType: 2;
  /** 1 for customer-service staff. */
  serverPer: 1 | 2;
  userType?: number | string;
}

/** What the other side is shown of whoever writes. */
export interface ChatSender {
  userId: string;
  userName: string;
  userLogo: string;
  phone?: string;
  companyId?: string;
  companyName?: string;
  companyAbbr?: string;
  companyLogo?: string;
  terminalType: 2;
  platformType: 1;
}

export interface ChatSendRecord extends ChatSender {
  /** The receiver and the conversation, where they are known. */
  acceptServeId?: string;
  acceptCompanyId?: string;
  conversationId?: string;
  /** When the oldest message was written that the talk shows. */
  lastMsgTime: string | null;
  msg: string;
  msgType: number;
  creatDate: string;
}

/** Hands a conversation over to another member of the service staff. */
export interface ChatTurnOverRecord {
  userId: string;
  newServerId: string;
  chatId: string;
  terminalType: 2;
}

export const chatRegistration = (user: UserAccess): ChatRegistration => ({
  userId: user.userId,
  userName: user.userName,
  companyId: user.companyId,
  companyType: user.companyType,
  companyLogo: user.companyLogo,
  refreshTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
  companyName: user.companyName,
  phone: user.phone,
  userLogo: user.userPhoto,
  companyAbbr: user.companyAbbreviation,
  terminalType: 2,
  serverPer: hasRight(user, RightCode.CUSTOMER_SERVICE) ? 1 : 2,
  userType: user.userType,
});

/** A lost line is often back after so many ms. */
const PATIENCE = 8000;

const isConnected = (io: Socket): Promise<boolean> =>
  new Promise((tell) => {
    if (io.connected) return tell(true);
    io.once('connect', () => tell(true));
    setTimeout(() => tell(false), PATIENCE);
  });

/** The client's connection to the chat server. What arrives is handed to those who listen and is not kept. */
@Injectable({ providedIn: 'root' })
export class ChatService {
  private readonly http = inject(HttpUtil);
  private readonly security = inject(SecurityService);
  private readonly events = inject(EventBus);
  private readonly zone = inject(NgZone);

  readonly message$ = new Subject<{ msgList: unknown }>();
  readonly totalNum$ = new Subject<unknown>();
  readonly conversationId$ = new Subject<string>();
  readonly newAcceptId$ = new Subject<string>();
  readonly serverChatList$ = new Subject<unknown[]>();
  readonly newServerId$ = new Subject<string>();
  /** Conversations that the user has handed over: they are no longer his. */
  readonly turnedOver$ = new Subject<string>();
  /** True whenever a connection stands, false when it is lost. What was said in between nobody hands on. */
  readonly connected$ = new Subject<boolean>();

  /** The open connection and the user in its address. */
  private connection?: { userId: string; io: Promise<Socket | undefined> };
  /** After a refusal. One for all, or each message that is written meanwhile would begin a row of its own. */
  private nextTry?: ReturnType<typeof setTimeout>;

  constructor() {
    // Nobody hears the messages of a user who has left, and another tab may have signed somebody in.
    effect(() => {
      if (this.http.viewer() === (this.connection?.userId ?? '')) return;
      this.close();
      void this.socket();
    });
    // The server forgets whoever loses his line, and has told nobody what came meanwhile.
    this.connected$.pipe(skip(1), filter(Boolean)).subscribe(() => {
      const user = this.http.getUserAccess();
      if (user) void this.register(chatRegistration(user));
      this.events.publish('MessageNum');
    });
  }

  /** Makes the signed-in user known to the chat server. */
  async register(registration: ChatRegistration): Promise<void> {
    const { userId } = registration;
    if (!userId || userId !== this.http.viewer()) return;
    if (userId !== this.connection?.userId) {
      this.close();
      this.connection = { userId, io: this.open(userId) };
    }
    (await this.connection.io)?.emit('registerMsg', registration);
  }

  /** False when there is no connection, and none soon. */
  async hasLine(): Promise<boolean> {
    return !!(await this.line());
  }

  /**
   * False when there is no connection, and none soon: then the message isn't sent later either. One that isn't due any
   * more once the connection stands stays here.
   */
  async sendMessage(message: ChatSendRecord, isDue = () => true): Promise<boolean> {
    const io = await this.line();
    if (!io) return false;
    if (isDue()) io.emit('send', message);
    return true;
  }

  /** Resolves with "移交成功", rejects with "移交失败". */
  async turnOver(request: ChatTurnOverRecord): Promise<string> {
    const done = await (await this.socket())?.emitWithAck('turnOver', request);
    if (done !== true) throw '移交失败';
    this.turnedOver$.next(request.chatId);
    return '移交成功';
  }

  private async line(): Promise<Socket | undefined> {
    const io = await this.socket();
    return io && (await isConnected(io)) ? io : undefined;
  }

  /** The signed-in user's connection. One that couldn't be opened is tried again with each use. */
  private async socket(): Promise<Socket | undefined> {
    const user = this.http.getUserAccess();
    if (user && !this.connection) await this.register(chatRegistration(user));
    return this.connection?.io;
  }

  /** The id in the address says who the user is, this that he is: asked for anew whenever a lost line is back. */
  private async proof(): Promise<{ token: string }> {
    await this.security.checkTokenRefreshTimer();
    return { token: this.http.getUserAccess()?.token ?? '' };
  }

  private close(): void {
    void this.connection?.io.then((io) => io?.close());
    this.connection = undefined;
  }

  private async open(userId: string): Promise<Socket | undefined> {
    try {
      const { io: openSocket } = await import('socket.io-client');
      const address = `${settings.socketUrl.replace('http', 'ws')}?userId=${userId}&&type=2`;
      const io = openSocket(address, {
        path: '/wxsocket/socket.io',
        transports: ['websocket'],
        forceNew: true,
        auth: (prove) => void this.proof().then(prove),
      });
      // The socket speaks outside Angular's zone, where screens aren't drawn anew.
      const hand = <T>(event: string, to: Subject<T>) => io.on(event, (value) => this.zone.run(() => to.next(value)));
      hand('getMsg', this.message$);
      hand('totalNum', this.totalNum$);
      hand('conversationId', this.conversationId$);
      hand('newAcceptId', this.newAcceptId$);
      hand('serveChatList', this.serverChatList$);
      hand('serverId', this.newServerId$);
      io.on('connect_error', () => {
        if (io.active || this.connection?.userId !== userId) return;
        this.close();
        // It isn't tried again by itself, and may have been refused for the token's age alone.
        clearTimeout(this.nextTry);
        this.nextTry = setTimeout(() => void this.socket(), PATIENCE);
      });
      io.on('connect', () => this.zone.run(() => this.connected$.next(true)));
      io.on('disconnect', () => this.zone.run(() => this.connected$.next(false)));
      return io;
    } catch (error) {
      console.warn('The chat could not be loaded', error);
      if (this.connection?.userId === userId) this.connection = undefined;
      return undefined;
    }
  }
}
