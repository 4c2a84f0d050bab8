import { inject, Injectable } from '@angular/core';
import type { ReadRequest, UnreadCount } from '../../../api/messageserve';
import type { ApiResult } from '../api-result';
import { HttpUtil } from '../http-util';

/** The unread trade messages and notices that were counted last. */
@Injectable({ providedIn: 'root' })
export class ImSessionStore {
  unreadTradedMsgCount = 0;
  unreadNotifyMsgCount = 0;
}

@Injectable({ providedIn: 'root' })
export class MyMessageService {
  private readonly http = inject(HttpUtil);
  private readonly store = inject(ImSessionStore);

  /** Marks a push message as read. The path is the platform's spelling. */
  readMessage(request: ReadRequest): Promise<ApiResult<unknown>> {
    return this.http.getData('messageserve/push/readmesssage', request);
  }

  getAllMessageUnReadNumAPI(request: { userId: string }): Promise<ApiResult<Partial<UnreadCount>>> {
    return this.http.getData('messageserve/push/messagecount', request);
  }

  async getAllMessageUnReadNum(): Promise<void> {
    const userId = this.http.getUserAccess()?.userId;
    if (!userId) return;
    const { success, data } = await this.getAllMessageUnReadNumAPI({ userId });
    if (!success) return;
    this.store.unreadTradedMsgCount = data.tradedNum ?? 0;
    this.store.unreadNotifyMsgCount = data.notifyNum ?? 0;
  }
}
