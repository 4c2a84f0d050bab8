/*
 * Shows the conversations page by page and keeps them current. One LiveList holds the rows: the
 * list's end asks it for the next page, and the chat service's streams put rows in or take them
 * out. When the chat connects, the first page is fetched again. Rows pass through
 * shownConversation on each of these ways in. The opened conversation is remembered until the list
 * is shown again, and is then marked as read.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';
import type { ChatConversation } from '../../../api/chat';
import { type ApiResult, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { ChatService } from '../../core/messages/chat.service';
import { Pages } from '../../core/pages';
import { ListEnd } from '../../shared/lists/list-end';
import { onShownAgain } from '../../shared/loading/shown-again';
import { OssSignDirective } from '../../shared/media/oss-sign.directive';
import { BadgeCountPipe } from '../../shared/text/pipes';
import { isSameId } from '../chat/said';
import { shownConversation } from './conversation-row';
import { LiveList } from './live-list';

const PAGE_SIZE = 20;

/** The user's conversations, the latest at the top. */
@Component({
  selector: 'app-conversation-list',
  imports: [BadgeCountPipe, ListEnd, OssSignDirective],
  template: `
    @for (row of conversations.rows; track row.conversation_id) {
      <button type="button" class="row" (click)="goToWebChat(row)">
        <span class="marked">
          <span class="pic"><img src="assets/icon/person-icon.png" [ossSign]="row.send_companyLogo" alt="" /></span>
          @if (row.unread_num > 0) {
            <span class="badge">{{ row.unread_num | badgeCount }}</span>
          }
        </span>
        <span>
          <b>{{ row.send_companyName || row.send_phone }}</b>
          <small>{{ row.overView_msg || '无' }}</small>
        </span>
        <i>{{ row.refresh_time }}</i>
      </button>
    }
    <app-list-end
      [list]="conversations"
      empty="没有消息"
      [end]="conversations.rows.length < pageSize ? '' : '已显示完所有数据'"
      (next)="conversations.next()"
    />
  `,
  styleUrl: './rows.scss',
})
export class ConversationList {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);

  protected readonly conversations = new LiveList<ChatConversation>(
    PAGE_SIZE,
    (pageNum, pageSize) => this.getMassageList(pageNum, pageSize),
    // The chat server's lists and its news may write it in different ways.
    (row) => String(row.conversation_id),
  );
  /**
   * The template compares with it: 19 rows get no closing words, 20 or more do.
   */
  protected readonly pageSize = PAGE_SIZE;
  /**
   * Set by goToWebChat, cleared by markRead.
   */
  private opened?: string;

  /**
   * The subscriptions belong in the constructor, as takeUntilDestroyed() without an argument needs
   * the injection context.
   */
  constructor() {
    void this.conversations.next();
    const { serverChatList$, turnedOver$, connected$ } = inject(ChatService);
    // News is brought into the same form as loaded rows, or times and previews would differ within
    // the list.
    serverChatList$
      .pipe(takeUntilDestroyed())
      .subscribe((rows) => this.conversations.put((rows as ChatConversation[]).map((row) => shownConversation(row))));
    turnedOver$
      .pipe(takeUntilDestroyed())
      .subscribe((id) => this.conversations.remove((row) => isSameId(row.conversation_id, id)));
    // The filter lets only a made connection through; its loss triggers nothing.
    connected$.pipe(filter(Boolean), takeUntilDestroyed()).subscribe(() => void this.catchUp());
    onShownAgain(() => this.markRead());
  }

  protected goToWebChat(row: ChatConversation): void {
    this.opened = row.conversation_id;
    // Clears the badge at once, without waiting for the chat page or the server.
    row.unread_num = 0;
    const chatData = {
      companyName: row.send_companyName,
      companyLogo: row.send_companyLogo,
      userId: row.send_user_id,
      phone: row.send_phone,
      conversationId: row.conversation_id,
    };
    void this.pages.open('/message/WebChatPage', { chatData, fromWhere: 'massageList' });
  }

  /** What came into the opened conversation while the user was there he has read there. */
  private markRead(): void {
    // Looked up by id instead of keeping the row: news brings newly built objects, so the one that
    // was clicked may no longer be the one shown.
    const row = this.conversations.rows.find((row) => isSameId(row.conversation_id, this.opened));
    if (row) row.unread_num = 0;
    this.opened = undefined;
  }

  /** Shows what was said while the chat's line was lost. */
  private async catchUp(): Promise<void> {
    // Fetches directly, not through next(), which would ask for the following page. After a
    // failure the rows stay as they are.
    const { success, data } = await this.getMassageList(1, PAGE_SIZE);
    if (success) this.conversations.put(data);
  }

  private async getMassageList(pageNum: number, pageSize: number): Promise<ApiResult<ChatConversation[]>> {
    // The "!" takes a signed-in user for granted: without one, the destructuring throws.
    // AllMessagePage's lists is empty in that case.
    const { userId, companyId, userType } = this.http.getUserAccess()!;
    const request = { userId, companyId, userType, customerType: 1, pageNum, pageSize } as const;
    // Shaping the rows here serves both next() and catchUp(): one refreshed today at 09:30 shows
    // "09:30", an older one its date.
    return mapped(await this.http.getData('chat/getMyChatList', request, 'chat'), (rows) =>
      rows.map((row) => shownConversation(row)),
    );
  }
}
