import { inject, Injectable } from '@angular/core';
import type { UnreadCount } from '../../../api/messageserve';
import type { UserAccess } from '../../../api/user';
import { DEFAULT_TERMINAL_ID } from '../constants';
import { EventBus } from '../event-bus';
import { HttpUtil } from '../http-util';
import { SecurityService } from '../session/security.service';
import { isIndividual } from '../session/user-access';
import { JPushHelper } from './jpush-helper';
import { type MessageCounters, unreadTotal } from './message-counters';
import { MyMessageService } from './my-message.service';

/** An individual gets recommendations as his notices too. */
export function countersOf(
  count: Partial<UnreadCount>,
  chats: number,
  companyType: UserAccess['companyType'],
): MessageCounters {
  const Push = count.recommendNum || 0;
  const Notice = isIndividual({ companyType }) ? Push : count.notifyNum || 0;
  return { Push, Deal: count.tradedNum || 0, Notice, Interaction: chats, Record: 0, recommend: 0 };
}

/** Counts unread messages, saves the counters and shows their sum on the app's icon. */
@Injectable({ providedIn: 'root' })
export class UnreadCounter {
  private readonly http = inject(HttpUtil);
  private readonly messages = inject(MyMessageService);
  private readonly events = inject(EventBus);
  private readonly push = inject(JPushHelper);
  private readonly security = inject(SecurityService);
  private latest = 0;

  constructor() {
    this.events.subscribe('MessageNum', () => void this.count());
  }

  /** Publishes the sum as "updateMessageNumber". A count that failed changes nothing. */
  async count(): Promise<void> {
    const user = this.http.getUserAccess();
    if (!user) {
      this.showOnIcon(0);
      return this.events.publish('updateMessageNumber', 0);
    }
    const { userId } = user;
    const number = ++this.latest;
    const messages = await this.messages.getAllMessageUnReadNumAPI({ userId });
    if (!messages.success) return;
    const chats = await this.http.getData('chat/getUnreadNum', { userId }, 'chat');
    // Somebody else may have signed in meanwhile, or nobody; and a later count knows better.
    if (!chats.success || this.http.getUserAccess()?.userId !== userId || number !== this.latest) return;

    const counters = countersOf(messages.data, chats.data.unReadNum || 0, user.companyType);
    const total = unreadTotal(counters);
    this.http.setMessage(counters);
    this.showOnIcon(total);
    this.events.publish('updateMessageNumber', total);
  }

  /** When the app goes to the background its icon shows what was counted last, records included. */
  showSavedOnIcon(): void {
    const counters = this.http.getMessage();
    if (counters) this.showOnIcon(unreadTotal(counters) + Number(counters.Record));
  }

  /** Only a real device that is registered for pushes has a number on its icon. */
  private showOnIcon(total: number): void {
    if (this.security.terminalId === DEFAULT_TERMINAL_ID || !localStorage.getItem('jgRegId')) return;
    this.push.setApplicationIconBadgeNumber(total);
    this.push.setBadge(total);
  }
}
