import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import type { ChatMessage } from '../../../api/chat';
import { type ApiResult, succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { type ChatSendRecord, ChatService } from '../../core/messages/chat.service';
import { WAITING } from '../../core/messages/waiting-messages';
import { kept } from '../../core/own-storage';
import { pause, within } from '../../core/pause';
import type { ChatPartner } from '../../core/picked';
import { hasCompany } from '../../core/session/user-access';
import { readJson } from '../../shared/text/json';
import { Conversations } from './conversations';
import { hasArrived, isSame, isSameId, type Place, type Said } from './said';

/** A lost line may go unnoticed for so many ms: what was sent meanwhile hasn't arrived. */
const UNNOTICED = 60_000;
/** What can't go out is tried again after so many ms, and then after ever longer. */
const REPEAT = 5000;
const LONGEST_REPEAT = 300_000;
/** What was said since waits no longer for a look at what was said before. */
const LONGEST_LOOK = 10_000;
/** And no longer than that to learn what was said last. */
const LONGEST_QUESTION = 2000;
/** The tab that its user has before him goes first. */
const HIDDEN = 2000;

export interface Waiting {
  /** Under which it lies on the phone, in the order in which it was said. */
  name: string;
  said: Said;
  message: ChatSendRecord;
  /** Missing until it leaves where it was written before its talk was there. */
  place?: Place;
  /** It may have gone out: it is said only where it hasn't arrived. */
  isInDoubt?: boolean;
  /** On a full phone it lasts as long as this run. */
  isKept?: boolean;
}

/** Whether it was said in this talk. Where its id isn't known, to this company, or to this person on his own. */
export function isSaidTo(partner: ChatPartner, message: ChatSendRecord): boolean {
  const { conversationId, companyId, userId } = partner;
  if (conversationId && message.conversationId) return isSameId(conversationId, message.conversationId);
  if (hasCompany(partner)) return isSameId(companyId, message.acceptCompanyId);
  return !!userId && isSameId(userId, message.acceptServeId);
}

const receiverOf = ({ conversationId, acceptCompanyId, acceptServeId }: ChatSendRecord): ChatPartner => ({
  conversationId,
  companyId: acceptCompanyId,
  userId: acceptServeId,
});

/**
 * What the user has said and no line has taken yet. It stays on the phone, and goes out with the next line whether its
 * talk is open or not. What he has read as failed waits until he sends it again or deletes it: by then he may have written
 * something else.
 */
@Injectable({ providedIn: 'root' })
export class Outbox {
  private readonly chat = inject(ChatService);
  private readonly http = inject(HttpUtil);
  private readonly conversations = inject(Conversations);
  private waiting: Waiting[] = [];
  /** What has just gone out. */
  private left: Waiting[] = [];
  private count = 0;
  /** Stands for the latest change of the line. */
  private line = {};
  /** The client is being closed, or loaded anew: its questions end unanswered, and what leaves now may get nowhere. */
  private isClosing = false;
  /** Stands for the latest tries. */
  private turn?: object;
  /** The look that is on its way: there is one at a time. */
  private looking?: Promise<boolean>;
  /** Gone out this very moment. */
  readonly sent$ = new Subject<Waiting>();
  /** Left once, never arrived, and waits again. */
  readonly again$ = new Subject<Said>();
  /** Deleted, or found in the history. */
  readonly deleted$ = new Subject<Said>();

  constructor() {
    // Another tab has the message too.
    addEventListener('storage', ({ key, newValue }) => {
      const one = this.waiting.find(({ name }) => key?.startsWith(name));
      if (!one) return;
      if (newValue) return this.follow(one);
      if (newValue === '') return this.takeAway(one);
      this.forget(one);
      one.said.state = undefined;
      this.sent$.next(one);
    });
    addEventListener('pagehide', () => (this.isClosing = true));
    addEventListener('pageshow', () => (this.isClosing = false));
    this.chat.connected$.subscribe((isThere) => {
      this.line = {};
      if (!isThere) this.doubt();
      else void this.sendAll();
    });
    void this.sendAll();
  }

  of(partner: ChatPartner): Said[] {
    this.takeIn();
    return this.waiting.filter(({ message }) => isSaidTo(partner, message)).map(({ said }) => said);
  }

  add(said: Said, message: ChatSendRecord, place?: Place): void {
    said.state = 'sending';
    const count = String(this.count++).padStart(6, '0');
    this.put({ name: `${WAITING}${Date.now()}-${count}-${Math.random()}`, said, message, place });
    void this.sendAll();
  }

  /** Its writer reads that it isn't sent: from now on it waits for him. Not where it may have arrived. */
  giveUp(said: Said): void {
    const one = this.waiting.find((other) => other.said === said);
    if (!one || one.isInDoubt) return;
    said.state = 'unsent';
    this.keep(one);
    // The same words that were to go out after it move up.
    for (const later of this.waiting.slice(this.waiting.indexOf(one) + 1)) {
      if (!isSame(later.said, said) || !isSaidTo(receiverOf(one.message), later.message)) continue;
      if (!later.place || later.place.count === 1) continue;
      later.place.count--;
      this.keep(later);
    }
  }

  /** Its writer has deleted it, or it has arrived. It leaves its talk, in other tabs too; what this run has sent stays. */
  drop(said: Said): void {
    const one = this.waiting.find((other) => other.said === said);
    if (!one) return;
    // Other tabs take one that is merely gone for one that was sent.
    kept.write(one.name, '');
    kept.remove(one.name);
    this.takeAway(one);
  }

  /** Sends all that is due, in the order in which it was said. False while some of it has to wait. */
  private async sendDue(): Promise<boolean> {
    if (document.hidden) await pause(HIDDEN);
    let line: object | undefined;
    let unseen = new Set<Waiting>();
    for (;;) {
      // What couldn't be looked at may be by now.
      if (line !== this.line) unseen = new Set();
      line = this.line;
      const one = this.next(unseen);
      if (!one) return !unseen.size;
      if (!(await this.chat.hasLine()) || this.isClosing) return false;
      if (line !== this.line) continue;
      if (one.isInDoubt) {
        this.looking ??= this.look(one).finally(() => (this.looking = undefined));
        const isSeen = await within(LONGEST_LOOK, this.looking);
        // On a weak line one look is enough.
        if (!isSeen) for (const other of this.waiting) if (other.isInDoubt) unseen.add(other);
        continue;
      }
      const place = one.place ?? (await this.latestPlace(one));
      const leaves = () => !this.isClosing && line === this.line && this.next(unseen) === one && this.leave(one, place);
      if (!(await this.chat.sendMessage(one.message, leaves))) return false;
    }
  }

  private async sendAll(): Promise<void> {
    const turn = (this.turn = {});
    for (let wait = REPEAT; !(await this.sendDue()); wait = Math.min(2 * wait, LONGEST_REPEAT)) {
      await pause(wait);
      if (turn !== this.turn) return;
    }
  }

  /** It counts as gone in the moment in which it leaves. */
  private leave(one: Waiting, place: Place): true {
    one.place ??= place;
    one.said.state = undefined;
    kept.remove(one.name);
    this.forget(one);
    this.left = [...this.left, one];
    // A phone that slept meanwhile hears of the lost line first.
    setTimeout(() => (this.left = this.left.filter((other) => other !== one)), UNNOTICED);
    this.sent$.next(one);
    return true;
  }

  /** The line is lost, and may have been dead for a while. */
  private doubt(): void {
    const { left } = this;
    this.left = [];
    for (const one of left) this.put({ ...one, isInDoubt: true });
  }

  /** Whether it has arrived, and all others that follow the same message. False where nobody can tell. */
  private async look(first: Waiting): Promise<boolean> {
    const after = first.place?.after;
    const isAlike = (one: Waiting) => one.isInDoubt && !!after && isSameId(one.place?.after, after);
    const asked = this.waiting.filter((one) => one === first || isAlike(one));
    const since = await this.saidSince(first.message, after);
    if (!since.success) return false;
    // Another tab may have been quicker.
    for (const one of asked) if (this.isDue(one) && one.isInDoubt) this.settle(one, since.data);
    return true;
  }

  private settle(one: Waiting, since: ChatMessage[]): void {
    if (hasArrived(since, one.said, one.place ?? { count: 1 })) return this.drop(one.said);
    one.isInDoubt = false;
    one.said.id = undefined;
    one.said.state = 'sending';
    this.keep(one);
    this.again$.next(one.said);
  }

  /** For a message that was written before its talk was there. */
  private async latestPlace({ message }: Waiting): Promise<Place> {
    const latest = await within(LONGEST_QUESTION, this.saidSince(message));
    return { after: latest?.success ? (latest.data.at(-1)?.id ?? '') : undefined, count: 1 };
  }

  private async saidSince(message: ChatSendRecord, after?: string): Promise<ApiResult<ChatMessage[]>> {
    const { conversationId } = message;
    const known = conversationId ? succeeded({ conversationId }) : await this.conversations.with(receiverOf(message));
    if (!known.success) return known;
    return known.data.conversationId ? this.conversations.since(known.data.conversationId, after) : succeeded([]);
  }

  private next(but: Set<Waiting>): Waiting | undefined {
    this.takeIn();
    return this.waiting.find((one) => !but.has(one) && this.isDue(one));
  }

  private isDue(one: Waiting): boolean {
    this.follow(one);
    const isHis = isSameId(one.said.send_id, this.http.viewer());
    const { state } = one.said;
    return isHis && this.waiting.includes(one) && (state ? state === 'sending' : !!one.isInDoubt);
  }

  /** Another tab may have sent it by now, or told its writer that it couldn't. */
  private follow(one: Waiting): void {
    if (!one.isKept || !isSameId(one.said.send_id, this.http.viewer())) return;
    const stored = readJson<Waiting>(kept.read(one.name));
    one.place = stored?.place;
    // The doubt of a new start isn't stored.
    one.isInDoubt = stored && (one.isInDoubt || stored.isInDoubt);
    one.said.state = stored && (stored.said.state ?? one.said.state);
  }

  /** What an earlier run has left here, or another tab. */
  private takeIn(): void {
    const known = new Set(this.waiting.map(({ name }) => name));
    for (const name of kept.names().filter((one) => one.startsWith(WAITING) && !known.has(one))) {
      const stored = readJson<Waiting>(kept.read(name));
      if (!stored) continue;
      // Only what this run has sent stands in a talk as such.
      stored.said.state ??= 'sending';
      // Browsers write to the disk late: it may have gone out since.
      this.order({ ...stored, name, isKept: true, isInDoubt: stored.isInDoubt || !!stored.place });
      // Earlier versions didn't note what their users had read as failed, nor this.
      if (!stored.isKept) this.giveUp(stored.said);
    }
  }

  private put(one: Waiting): void {
    this.order(one);
    this.keep(one);
  }

  private order(one: Waiting): void {
    this.waiting = [...this.waiting, one].sort((a, b) => (a.name < b.name ? -1 : 1));
  }

  private keep(one: Waiting): void {
    // A picture may have been on its way into the store while its sender signed out.
    one.isKept = isSameId(one.said.send_id, this.http.viewer());
    if (!one.isKept) return;
    const text = JSON.stringify(one);
    kept.write(one.name, text);
    one.isKept = kept.read(one.name) === text;
  }

  private takeAway(one: Waiting): void {
    this.forget(one);
    if (one.said.state) this.deleted$.next(one.said);
  }

  private forget(one: Waiting): void {
    this.waiting = this.waiting.filter((other) => other !== one);
  }
}
