import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { EventBus } from '../../core/event-bus';
import { HttpUtil } from '../../core/http-util';
import type { MessageCounters } from '../../core/messages/message-counters';

export type Counter = keyof MessageCounters;

/** The unread messages of each kind, as the message centre shows them. */
@Injectable()
export class UnreadMessages {
  private readonly http = inject(HttpUtil);
  private readonly events = inject(EventBus);
  private readonly counters = signal<Partial<MessageCounters>>({});

  constructor() {
    this.copy();
    // The tab bar has counted and stored them.
    const counted = this.events.subscribe('updateMessageNumber', () => this.copy());
    inject(DestroyRef).onDestroy(() => counted.unsubscribe());
  }

  of(counter: Counter): number {
    return Number(this.counters()[counter]) || 0;
  }

  set(counter: Counter, count: number): void {
    this.counters.update((counters) => ({ ...counters, [counter]: count }));
  }

  /** Has them counted anew. */
  updateDynamicNum(): void {
    this.events.publish('MessageNum');
  }

  /** Takes a message off that was read or deleted here. */
  reduceUnReadNum(counter: Counter): void {
    const stored = this.http.getMessage();
    if (stored) this.http.setMessage({ ...stored, [counter]: Number(stored[counter]) - 1 });
    this.copy();
    this.updateDynamicNum();
  }

  private copy(): void {
    this.counters.set(this.http.getMessage() ?? {});
  }
}
