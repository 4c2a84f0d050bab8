import { inject, Injectable } from '@angular/core';
import type { ChatMessage } from '../../../api/chat';
import { type ApiResult, mapped, succeeded } from '../../core/api-result';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import type { ChatPartner } from '../../core/picked';
import { hasCompany } from '../../core/session/user-access';
import { isSameId } from './said';

export const PAGE_SIZE = 20;
/** Nobody looks through more of a conversation for what he has just said. */
const MOST_PAGES = 50;
/** So many pages of the user's conversations are asked for at a time. */
const MOST_AT_ONCE = 8;

export interface Conversation {
  conversationId?: string;
  /** Who answers there. */
  serverId?: string;
}

interface HistoryPage {
  /** The other side's. */
  sendCompanyId?: string;
  rows: ChatMessage[];
}

/** The user's conversations, as the chat server has them. */
@Injectable({ providedIn: 'root' })
export class Conversations {
  private readonly http = inject(HttpUtil);

  /** The one with a company, or with somebody who belongs to none. Nothing stands in it where none has begun. */
  async with({ companyId = '', userId }: ChatPartner): Promise<ApiResult<Conversation>> {
    if (!hasCompany({ companyId })) return this.withPerson(userId);
    const user = this.http.getUserAccess();
    const request = { userId: user?.userId ?? '', acceptCompanyId: companyId, userType: user?.userType };
    const known = await this.http.getData('chat/getConversationId', { ...request, customerType: 1 }, 'chat');
    return mapped(known, ({ hadConversation, conversationId, serverId }) =>
      isSet(hadConversation) ? { conversationId, serverId } : {},
    );
  }

  /** Such people are told apart by their own ids alone. Most talks are among the latest: further pages come more at a time. */
  private async withPerson(personId?: string): Promise<ApiResult<Conversation>> {
    const { userId = '', companyId, userType } = this.http.getUserAccess() ?? {};
    const request = { userId, companyId, userType, customerType: 1, pageSize: PAGE_SIZE } as const;
    const ask = (pageNum: number) => this.http.getData('chat/getMyChatList', { ...request, pageNum }, 'chat');
    for (let first = 1, count = 1; ; first += count, count = Math.min(2 * count, MOST_AT_ONCE)) {
      const pages = Array.from({ length: count }, (_, index) => ask(first + index));
      for (const answer of pages) {
        const page = await answer;
        if (!page.success) return page;
        const known = page.data.find((row) => isSameId(row.send_user_id, personId));
        if (known) return succeeded({ conversationId: known.conversation_id, serverId: personId });
        if (page.data.length < PAGE_SIZE) return succeeded({});
      }
    }
  }

  /** A page of one, oldest first. Each older page ends before the oldest message that is here. */
  async page(conversationId: string | undefined, pageNum: number, oldestId?: string): Promise<ApiResult<HistoryPage>> {
    const request = {
      userId: this.http.viewer(),
      conversationId,
      pageNum: Math.max(1, pageNum - 1),
      pageSize: PAGE_SIZE,
      ...(pageNum > 1 && { lastMsgId: oldestId }),
    };
    const page = await this.http.getData('chat/getMyChatHistory', request, 'chat');
    return mapped(page, ({ sendCompanyId, msgList }) => ({ sendCompanyId, rows: msgList ?? [] }));
  }

  /** All that was said since this message, or since the beginning for an empty id. Without one, the latest page. */
  async since(conversationId: string, lastId?: string): Promise<ApiResult<ChatMessage[]>> {
    let rows: ChatMessage[] = [];
    for (let pageNum = 1; pageNum <= MOST_PAGES; pageNum++) {
      const page = await this.page(conversationId, pageNum, rows[0]?.id);
      if (!page.success) return page;
      rows = [...page.data.rows, ...rows];
      const begin = rows.findIndex(({ id }) => isSameId(id, lastId));
      if (begin >= 0) return succeeded(rows.slice(begin + 1));
      if (lastId === undefined || page.data.rows.length < PAGE_SIZE) break;
    }
    return succeeded(rows);
  }
}
