import { Injectable } from '@angular/core';
import type { PushNotification } from './messages/push-opener';

/** What screens and services tell each other, with what goes along. */
export interface Events {
  /** The cart, or whose it is, has changed. */
  getmytruck: void;
  /** Unread messages are to be counted anew; then how many there are. */
  MessageNum: void;
  updateMessageNumber: number;
  'JPush:open': PushNotification;
  /** The session has ended: by a sign-in on another phone, or by its age. */
  multi_terminal_login_hint: void;
  login_bytoken_timeout: void;
  /** The user has begun to register a company. */
  companyBegun: void;
  shareWXSuccess: void;
  /** A publication of the user's has changed; the id of an enrolment that was cancelled. */
  'update-demand-publish-list': void;
  enrollCancelled: string;
  // For others than this client's own pages: another kind of home page is shown, and the camera hides the tabs.
  setHomePage: void;
  tabsHide: void;
  tabsShow: void;
}

export type Topic = keyof Events;
type Payload<T extends Topic> = Events[T] extends void ? [] : [payload: Events[T]];
type Handler = (payload: never) => void;

/** Named topics between screens and services. A payload reaches those who listen at that moment and is not kept. */
@Injectable({ providedIn: 'root' })
export class EventBus {
  private readonly topics = new Map<string, Set<Handler>>();

  publish<T extends Topic>(topic: T, ...[payload]: Payload<T>): void {
    this.tell(topic, payload);
  }

  subscribe<T extends Topic>(topic: T, handler: (payload: Events[T]) => void): { unsubscribe(): void } {
    return this.hear(topic, handler);
  }

  /** On a topic that a page has chosen for what another one hands back to it (see `Pages`). */
  tell(topic: string, payload?: unknown): void {
    for (const handler of [...(this.topics.get(topic) ?? [])]) handler(payload as never);
  }

  hear<T>(topic: string, handler: (payload: T) => void): { unsubscribe(): void } {
    const handlers = this.topics.get(topic) ?? new Set();
    this.topics.set(topic, handlers.add(handler));
    return { unsubscribe: () => void handlers.delete(handler) };
  }

  /** Detaches every handler of the topic. */
  destroy(topic: string): void {
    this.topics.get(topic)?.clear();
  }
}
