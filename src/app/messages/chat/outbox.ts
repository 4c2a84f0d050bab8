import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { HttpUtil } from '../../core/http-util';
import { type ChatSendRecord, ChatService } from '../../core/messages/chat.service';
import { kept } from '../../core/own-storage';
import type { ChatPartner } from '../../core/picked';
import { hasCompany } from '../../core/session/user-access';
import { isSameId, type Said } from './said';

const PREFIX = 'outbox-';

interface Waiting {
  /** Under which it lies on the phone, in the order in which it was said. */
  name: string;
  said: Said;
  message: ChatSendRecord;
}

const storedMessages = (): Waiting[] =>
  kept
    .names()
    .filter((name) => name.startsWith(PREFIX) && kept.read(name))
    .sort()
    .map((name) => ({ name, ...JSON.parse(kept.read(name)!) }));

/**
 * What the user has said and no line has taken yet. It stays on the phone until he sends it again or deletes it: by the
 * time there is a line he may have written something else.
 */
@Injectable({ providedIn: 'root' })
export class Outbox {
  private readonly chat = inject(ChatService);
  private readonly http = inject(HttpUtil);
  private waiting = storedMessages();
  /** Gone out this very moment. */
  readonly sent$ = new Subject<Said>();
  /** Deleted in another tab. */
  readonly deleted$ = new Subject<Said>();

  constructor() {
    for (const { said } of this.waiting) said.state = 'unsent';
    // Another tab has the message too.
    addEventListener('storage', ({ key, newValue }) => {
      const one = !newValue && this.waiting.find(({ name }) => key?.startsWith(name));
      if (!one) return;
      if (newValue === null) this.settle(one);
      else {
        this.waiting = this.waiting.filter((other) => other !== one);
        this.deleted$.next(one.said);
      }
    });
  }

  /** Of the talk with this id. Where that isn't known, of the one with this company, or with this person on his own. */
  of(partner: ChatPartner): Said[] {
    const { conversationId, companyId, userId } = partner;
    const isHere = (message: ChatSendRecord): boolean => {
      if (conversationId && message.conversationId) return isSameId(conversationId, message.conversationId);
      if (hasCompany(partner)) return isSameId(companyId, message.acceptCompanyId);
      return !!userId && isSameId(userId, message.acceptServeId);
    };
    return this.waiting.filter(({ message }) => isHere(message)).map(({ said }) => said);
  }

  /** False when there is no line, and none soon. */
  send(said: Said, message: ChatSendRecord): Promise<boolean> {
    return this.post(this.add(said, message));
  }

  /** For what has left and never arrived: it waits here until its writer sends it again. */
  keep(said: Said, message: ChatSendRecord): void {
    said.state = 'unsent';
    this.add(said, message);
  }

  private add(said: Said, message: ChatSendRecord): Waiting {
    this.drop(said);
    const one = { name: `${PREFIX}${Date.now()}-${Math.random()}`, said, message };
    this.waiting = [...this.waiting, one];
    if (this.http.isLogin()) kept.write(one.name, JSON.stringify({ said, message }));
    return one;
  }

  drop(said: Said): void {
    for (const { name } of this.waiting.filter((one) => one.said === said)) {
      // Other tabs take one that is merely gone for one that was sent.
      kept.write(name, '');
      kept.remove(name);
    }
    this.waiting = this.waiting.filter((one) => one.said !== said);
  }

  private async post(one: Waiting): Promise<boolean> {
    const { said, message } = one;
    said.state = 'sending';
    const isDue = () => this.waiting.includes(one);
    // A picture may have been on its way into the store while its sender signed out.
    const isSent = isSameId(said.send_id, this.http.viewer()) && (await this.chat.sendMessage(message, isDue));
    if (!isDue()) return true;
    if (isSent) this.settle(one);
    else said.state = 'unsent';
    return isSent;
  }

  private settle(one: Waiting): void {
    const { name, said } = one;
    said.state = undefined;
    kept.remove(name);
    this.waiting = this.waiting.filter((other) => other !== one);
    this.sent$.next(said);
  }
}
