import { inject, Injectable } from '@angular/core';
import { filter, Subject } from 'rxjs';
import { HttpUtil } from '../../core/http-util';
import { type ChatSendRecord, ChatService } from '../../core/messages/chat.service';
import { kept } from '../../core/own-storage';
import { isSameId, type Said } from './said';

const NAME = 'outbox';

/** What the user has said and no line has taken yet. It stays on the phone, and goes out as soon as there is one. */
@Injectable({ providedIn: 'root' })
export class Outbox {
  private readonly chat = inject(ChatService);
  private readonly http = inject(HttpUtil);
  private waiting: { said: Said; message: ChatSendRecord }[] = JSON.parse(kept.read(NAME) ?? '[]');
  /** Gone out this very moment. */
  readonly sent$ = new Subject<Said>();

  constructor() {
    for (const { said } of this.waiting) said.state = 'unsent';
    this.chat.connected$.pipe(filter(Boolean)).subscribe(() => void this.goOn());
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
  async send(said: Said, message: ChatSendRecord): Promise<boolean> {
    this.keep([...this.waiting.filter((one) => one.said !== said), { said, message }]);
    said.state = 'sending';
    // A picture may have been on its way into the store while its sender signed out.
    const isSent = isSameId(said.send_id, this.http.viewer()) && (await this.chat.sendMessage(message));
    said.state = isSent ? undefined : 'unsent';
    if (isSent) {
      this.drop(said);
      this.sent$.next(said);
    }
    return isSent;
  }

  drop(said: Said): void {
    this.keep(this.waiting.filter((one) => one.said !== said));
  }

  /** Tries all that was held up, one after another. */
  async goOn(): Promise<void> {
    for (const { said, message } of this.waiting) {
      if (said.state === 'unsent' && !(await this.send(said, message))) return;
    }
  }

  private keep(waiting: typeof this.waiting): void {
    this.waiting = waiting;
    if (this.http.isLogin()) kept.write(NAME, JSON.stringify(waiting));
  }
}
