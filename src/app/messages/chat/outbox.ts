import { inject, Injectable } from '@angular/core';
import { filter, Subject } from 'rxjs';
import { HttpUtil } from '../../core/http-util';
import { type ChatSendRecord, ChatService } from '../../core/messages/chat.service';
import { kept } from '../../core/own-storage';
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
    .filter((name) => name.startsWith(PREFIX))
    .sort()
    .map((name) => ({ name, ...JSON.parse(kept.read(name)!) }));

/** What the user has said and no line has taken yet. It stays on the phone, and goes out as soon as there is one. */
@Injectable({ providedIn: 'root' })
export class Outbox {
  private readonly chat = inject(ChatService);
  private readonly http = inject(HttpUtil);
  private waiting = storedMessages();
  /** Gone out this very moment. */
  readonly sent$ = new Subject<Said>();

  constructor() {
    for (const { said } of this.waiting) said.state = 'unsent';
    this.chat.connected$.pipe(filter(Boolean)).subscribe(() => void this.goOn());
    // Another tab that has the message too was quicker.
    addEventListener('storage', ({ key, newValue }) => {
      const gone = newValue === null && this.waiting.find(({ name }) => key?.startsWith(name));
      if (gone) this.settle(gone);
    });
  }

  /** Of the talk with this id, or with this company where the id isn't known. */
  of({ conversationId, companyId }: { conversationId?: string; companyId?: string }): Said[] {
    return this.waiting
      .filter(({ message }) =>
        conversationId && message.conversationId
          ? isSameId(conversationId, message.conversationId)
          : !!companyId && isSameId(companyId, message.acceptCompanyId),
      )
      .map(({ said }) => said);
  }

  /** False when there is no line, and none soon. */
  send(said: Said, message: ChatSendRecord): Promise<boolean> {
    this.drop(said);
    const one = { name: `${PREFIX}${Date.now()}-${Math.random()}`, said, message };
    this.waiting = [...this.waiting, one];
    if (this.http.isLogin()) kept.write(one.name, JSON.stringify({ said, message }));
    return this.post(one);
  }

  drop(said: Said): void {
    for (const { name } of this.waiting.filter((one) => one.said === said)) kept.remove(name);
    this.waiting = this.waiting.filter((one) => one.said !== said);
  }

  /** Tries all that was held up, one after another. */
  async goOn(): Promise<void> {
    for (const one of this.waiting) {
      if (one.said.state === 'unsent' && !(await this.post(one))) return;
    }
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

  private settle({ said }: Waiting): void {
    said.state = undefined;
    this.drop(said);
    this.sent$.next(said);
  }
}
