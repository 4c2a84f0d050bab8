/*
 * Shows one kind of the platform's messages as a paged list, and lets the user open them or delete
 * them. The `type` input picks an entry of `kinds`, which decides the service path, the unread
 * counter and how a message becomes a row. Pages come through getList into msgList. Opening marks
 * a message as read before the service answers and takes that back on failure, while a deletion
 * changes the list only once the service has agreed. Both lower the counter that UnreadMessages
 * shares.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import type { PushMessage } from '../../../api/messageserve';
import { type ApiResult, mapped } from '../../core/api-result';
import { CommonService } from '../../core/common.service';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { MyMessageService } from '../../core/messages/my-message.service';
import { isIndividual } from '../../core/session/user-access';
import { openInApp } from '../../phone/in-app-browser';
import { ListEnd } from '../../shared/lists/list-end';
import { ResizeImgDirective } from '../../shared/media/resize-img.directive';
import { DateFormatSimplePipe, InfoTypeConversionPipe } from '../../shared/text/pipes';
import { isSameId } from '../chat/said';
import { LiveList } from './live-list';
import { type MessageRow, plainRow, secondType } from './message-row';
import { UnreadMessages } from './unread-messages';

/**
 * Its keys are the values that the `type` input takes. Only recommendations go through secondType,
 * since their title and text may have to be read out of specialMessage.
 */
const kinds = {
  onPush: { path: 'messageserve/push/queryrecommendmessage', counter: 'Push', empty: '没有推送~', toRow: secondType },
  onNotice: { path: 'messageserve/push/querynotifymessage', counter: 'Notice', empty: '没有通知~', toRow: plainRow },
  onDeal: { path: 'messageserve/push/querytrademessage', counter: 'Deal', empty: '没有交易~', toRow: plainRow },
} as const;

const PAGE_SIZE = 10;

/** What is asked before all messages of a type go. */
const questions: Record<number, string> = {
  1: '清空所有交易消息吗？',
  2: '清空所有通知消息吗？',
  5: '清空所有推送吗？',
};

/** The platform's messages of one kind. A tap opens what a message speaks of, a slide the ways to delete it. */
@Component({
  selector: 'app-message-list',
  imports: [
    DateFormatSimplePipe,
    InfoTypeConversionPipe,
    IonItem,
    IonItemOption,
    IonItemOptions,
    IonItemSliding,
    ListEnd,
    ResizeImgDirective,
  ],
  templateUrl: './message-list.html',
  styleUrl: './rows.scss',
})
export class MessageList implements OnInit {
  readonly type = input.required<keyof typeof kinds>();

  private readonly http = inject(HttpUtil);
  private readonly messages = inject(MyMessageService);
  private readonly unread = inject(UnreadMessages);
  private readonly common = inject(CommonService);
  private readonly dialogs = inject(Dialogs);

  /**
   * LiveList injects services, so it has to be built in an injection context such as this
   * initialiser. An empty or zero messageId falls through to pushId, and a message with neither is
   * its own key, so that two such messages aren't taken for one.
   */
  protected readonly msgList = new LiveList<MessageRow>(
    PAGE_SIZE,
    (pageNum, pageSize) => this.getList(pageNum, pageSize),
    ({ message }) => message.messageId || message.pushId || message,
  );
  protected readonly pageSize = PAGE_SIZE;
  /** Messages that are being deleted. */
  private readonly leaving = new Set<PushMessage>();

  /**
   * A getter, because a required input can't be read while the fields are being set up.
   */
  protected get kind(): (typeof kinds)[keyof typeof kinds] {
    return kinds[this.type()];
  }

  /**
   * The first page is asked for here and not in a constructor: getList reads `type`, which has its
   * value only by now.
   */
  ngOnInit(): void {
    void this.msgList.next();
  }

  /** Opens what the message points to: a web page or a page of the client. */
  protected jumpPage({ message }: MessageRow): void {
    // Not awaited: the target opens without waiting for the service.
    void this.messageState(message);
    if (Number(message.linkType) === 1) void openInApp(message.linkUrl);
    else this.common.openPageMark(message.msgTargetUrl, message.msgTargetParam);
  }

  protected async delMessage(row: MessageRow): Promise<void> {
    const { messageId, messageState } = row.message;
    const userId = this.http.viewer();
    // While the first request runs, a second tap on the same message ends here and sends nothing.
    if (!this.isOwn(row.message) || this.leaving.has(row.message)) return;
    this.leaving.add(row.message);
    const { success } = await this.http.getData('messageserve/push/delmesssage', {
      messageId: messageId || '',
      userId,
    });
    // Released on a refusal too, so that the user can try again.
    this.leaving.delete(row.message);
    if (!success) return this.dialogs.showToast('删除失败');
    this.msgList.remove((other) => other === row);
    // 1 stands for unread. A message that was read before has already left the counter.
    if (Number(messageState) === 1) this.unread.reduceUnReadNum(this.kind.counter);
    return this.dialogs.showToast('删除成功');
  }

  /**
   * Clears by the msgType of the given message, not by the kind of this list: rows of another type
   * stay.
   */
  protected async delAllMessage(of: PushMessage): Promise<void> {
    const { msgType } = of;
    const message = questions[msgType] ?? '清空所有同类推送吗？';
    // Ownership is checked after the answer, as the account may change while the question is open.
    if (!(await this.dialogs.confirm({ header: '提示', message, short: true })) || !this.isOwn(of)) return;
    const userId = this.http.viewer();
    const { success } = await this.http.getData('messageserve/push/delallmesssage', { msgType, userId });
    if (!success) return this.dialogs.showToast('删除失败');
    this.msgList.remove((row) => row.message.msgType === msgType);
    // Unread messages may also have gone from pages that aren't loaded, so they are counted anew
    // instead of subtracted.
    this.unread.updateDynamicNum();
  }

  /** Somebody else may have signed in. Some services send ids as numbers. */
  private isOwn({ userId }: PushMessage): boolean {
    return isSameId(userId, this.http.viewer());
  }

  private async messageState(message: PushMessage): Promise<void> {
    if (Number(message.messageState) !== 1) return;
    // Before the answer, so that a second tap sends nothing.
    message.messageState = 2;
    const read = {
      messageId: message.messageId || '',
      userId: this.http.viewer(),
      messageIdList: [],
      pushId: message.pushId || '',
    };
    // Back to unread on failure, so that the next tap tries again.
    if ((await this.messages.readMessage(read)).success) this.unread.reduceUnReadNum(this.kind.counter);
    else message.messageState = 1;
  }

  private async getList(pageNum: number, pageSize: number): Promise<ApiResult<MessageRow[]>> {
    const user = this.http.getUserAccess()!;
    const { userId, companyId } = user;
    // Individual users get their notices from a path of their own; the other kinds use the same
    // path for everybody.
    const path = this.type() === 'onNotice' && isIndividual(user) ? 'messageserve/push/querymessage' : this.kind.path;
    const page = await this.http.getData(path, { userId, companyId, pageNum, pageSize });
    return mapped(page, (messages) => messages.map(this.kind.toRow));
  }
}
