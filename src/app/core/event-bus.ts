import { Injectable } from '@angular/core';

type Handler<T> = (payload: T) => void;

/** Named topics between screens and services. A payload reaches those who listen at that moment and is not kept. */
@Injectable({ providedIn: 'root' })
export class EventBus {
  private readonly topics = new Map<string, Set<Handler<never>>>();

  publish(topic: string, payload?: unknown): void {
    for (const handler of [...(this.topics.get(topic) ?? [])]) handler(payload as never);
  }

  subscribe<T = void>(topic: string, handler: Handler<T>): { unsubscribe(): void } {
    const handlers = this.topics.get(topic) ?? new Set();
    this.topics.set(topic, handlers.add(handler));
    return { unsubscribe: () => void handlers.delete(handler) };
  }

  /** Detaches every handler of the topic. */
  destroy(topic: string): void {
    this.topics.get(topic)?.clear();
  }
}
