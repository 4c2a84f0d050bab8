import { inject, Injectable } from '@angular/core';
import { filter, Subject } from 'rxjs';
import { HttpUtil } from '../../core/http-util';
import { type ChatSendRecord, ChatService } from '../../core/messages/chat.service';
import { WAITING } from '../../core/messages/waiting-messages';
import { kept } from '../../core/own-storage';
import { within } from '../../core/pause';
import type { ChatPartner } from '../../core/picked';
import { hasCompany } from '../../core/session/user-access';
import { readJson } from '../../shared/text/json';
import { isSameId, type Said } from './said';

/** What was said may wait so many ms for a look at what was said before. */
const LONGEST_LOOK = 10_000;

export interface Waiting {
  /** Under which it lies on the phone, in the order in which it was said. */
  name: string;
  said: Said;
  message: ChatSendRecord;
  /** A full phone keeps nothing: then it lasts as long as this run. */
  isKept: boolean;
}

const storedAt = (name: string) => readJson<Pick<Waiting, 'said' | 'message'>>(kept.read(name));

/** Whether it was said in this talk. Where its id isn't known, to this company, or to this person on his own. */
export function isSaidTo(partner: ChatPartner, message: ChatSendRecord): boolean {
  const { conversationId, companyId, userId } = partner;
  if (conversationId && message.conversationId) return isSameId(conversationId, message.conversationId);
  if (hasCompany(partner)) return isSameId(companyId, message.acceptCompanyId);
  return !!userId && isSameId(userId, message.acceptServeId);
}

/**
 * What the user has said and no line has taken yet. It stays on the phone, and goes out with the next line whether its
 * talk is open or not. What he has read as failed waits until he sends it again or deletes it: by then he may have written
 * something else.
 */
@Injectable({ providedIn: 'root' })
export class Outbox {
  private readonly chat = inject(ChatService);
  private readonly http = inject(HttpUtil);
  private waiting: Waiting[] = [];
  private count = 0;
  private readonly looks = new Set<Promise<unknown>>();
  /** Gone out this very moment. */
  readonly sent$ = new Subject<Waiting>();
  /** Deleted in another tab. */
  readonly deleted$ = new Subject<Said>();

  constructor() {
    // Another tab has the message too.
    addEventListener('storage', ({ key, newValue }) => {
      const one = this.waiting.find(({ name }) => key?.startsWith(name));
      if (!one) return;
      if (newValue) one.said.state = readJson<Waiting>(newValue)?.said.state;
      else if (newValue === null) this.settle(one);
      else {
        this.forget(one);
        this.deleted$.next(one.said);
      }
    });
    // Talks hear of the line too, and say what they look for first.
    this.chat.connected$.pipe(filter(Boolean)).subscribe(() => queueMicrotask(() => void this.sendDue()));
    void this.sendDue();
  }

  of(partner: ChatPartner): Said[] {
    this.takeIn();
    return this.waiting.filter(({ message }) => isSaidTo(partner, message)).map(({ said }) => said);
  }

  /** `name` is that of something that left before and never arrived: it takes its old place. */
  add(said: Said, message: ChatSendRecord, name = this.newName()): void {
    said.state = 'sending';
    const one = { name, said, message, isKept: false };
    this.put(one);
    this.keep(one);
  }

  /** Its writer reads that it isn't sent: from now on it waits for him. */
  giveUp(said: Said): void {
    const one = this.waiting.find((other) => other.said === said);
    if (!one) return;
    said.state = 'unsent';
    this.keep(one);
  }

  drop(said: Said): void {
    const one = this.waiting.find((other) => other.said === said);
    if (!one) return;
    // Other tabs take one that is merely gone for one that was sent.
    kept.write(one.name, '');
    kept.remove(one.name);
    this.forget(one);
  }

  /** Nothing goes out before this has ended: what a line has swallowed was said before. */
  lookFirst(work: Promise<unknown>): void {
    const look: Promise<unknown> = within(LONGEST_LOOK, work)
      .catch((error: unknown) => console.error(error))
      .finally(() => this.looks.delete(look));
    this.looks.add(look);
  }

  /** Sends all that is due, in the order in which it was said. False when there is no line, and none soon. */
  async sendDue(): Promise<boolean> {
    for (;;) {
      if (this.looks.size) await Promise.all(this.looks);
      const one = this.next();
      if (!one) return true;
      if (!(await this.chat.sendMessage(one.message, () => this.leaves(one)))) return false;
    }
  }

  /** It counts as gone in the moment in which it leaves. */
  private leaves(one: Waiting): boolean {
    const isNext = !this.looks.size && this.next() === one;
    if (isNext) this.settle(one);
    return isNext;
  }

  private next(): Waiting | undefined {
    this.takeIn();
    return this.waiting.find((one) => this.isDue(one));
  }

  /** By what lies on the phone: another tab may have sent it by now, or have told its writer that it couldn't. */
  private isDue({ name, said, isKept }: Waiting): boolean {
    const { state } = isKept ? (storedAt(name)?.said ?? {}) : said;
    return state === 'sending' && isSameId(said.send_id, this.http.viewer());
  }

  /** What an earlier run has left here, or another tab. */
  private takeIn(): void {
    const known = new Set(this.waiting.map(({ name }) => name));
    for (const name of kept.names().filter((one) => one.startsWith(WAITING) && !known.has(one))) {
      const stored = storedAt(name);
      if (stored) this.put({ ...stored, name, isKept: true });
    }
  }

  private put(one: Waiting): void {
    this.waiting = [...this.waiting, one].sort((a, b) => (a.name < b.name ? -1 : 1));
  }

  private newName(): string {
    const count = String(this.count++).padStart(6, '0');
    return `${WAITING}${Date.now()}-${count}-${Math.random()}`;
  }

  private keep(one: Waiting): void {
    const { name, said, message } = one;
    // A picture may have been on its way into the store while its sender signed out.
    if (!isSameId(said.send_id, this.http.viewer())) return;
    kept.write(name, JSON.stringify({ said, message }));
    one.isKept = !!kept.read(name);
  }

  private settle(one: Waiting): void {
    one.said.state = undefined;
    kept.remove(one.name);
    this.forget(one);
    this.sent$.next(one);
  }

  private forget(one: Waiting): void {
    this.waiting = this.waiting.filter((other) => other !== one);
  }
}
