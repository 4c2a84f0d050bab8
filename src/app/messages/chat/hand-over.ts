/*
 * Asks which members of the user's company are online, lets the user pick one, and turns the
 * conversation over to that colleague. getServeList fetches and offers the choice, and the alert's
 * confirming button passes the picked id to changeServe. The page hears of it through handedOver,
 * only once the chat service has accepted.
 */
import { Component, DestroyRef, inject, input, output } from '@angular/core';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { ChatService } from '../../core/messages/chat.service';
import { reasonOf } from '../../core/reason-of';
import { isSameId } from './said';

/** Lets a member of the service staff hand the conversation over to a colleague: `<button appHandOver slot="end">`. */
@Component({
  selector: 'button[appHandOver]',
  template: '移交',
  host: { type: 'button', '(click)': 'getServeList()' },
})
export class HandOver {
  readonly conversationId = input<string>();
  /** The conversation is no longer the user's. */
  readonly handedOver = output<void>();

  private readonly http = inject(HttpUtil);
  private readonly chat = inject(ChatService);
  private readonly dialogs = inject(Dialogs);
  private readonly page = inject(DestroyRef);

  protected async getServeList(): Promise<void> {
    const { userId, companyId = '' } = this.http.getUserAccess()!;
    const reply = await this.http.getData('chat/getUserOnline', { companyId }, 'chat');
    if (!reply.success) return this.dialogs.showToast(reasonOf(reply));
    // The user is online too, but can't be his own successor.
    const colleagues = reply.data.filter(({ user_id }) => !isSameId(user_id, userId));
    if (!colleagues.length) return this.dialogs.showToast('没有在线客服');
    await this.dialogs.alert({
      header: '移交对话',
      inputs: colleagues.map(({ user_id, campany_name }) => ({ type: 'radio', label: campany_name, value: user_id })),
      buttons: ['取消', { text: '确定', handler: (serverId?: string) => this.changeServe(userId, serverId) }],
    });
  }

  /** False keeps the list open. */
  private changeServe(userId: string, newServerId?: string): boolean {
    // Read on confirming, not when the list opened, so the conversation chosen by then counts.
    const chatId = this.conversationId();
    if (!newServerId || !chatId) {
      void this.dialogs.showToast(newServerId ? '请先选择对话' : '请先选择客服');
      return false;
    }
    this.chat.turnOver({ userId, newServerId, chatId, terminalType: 2 }).then(
      () => {
        void this.dialogs.showToast('对话移交成功');
        // The page may be gone before the answer, and a destroyed output throws when it emits.
        if (!this.page.destroyed) this.handedOver.emit();
      },
      () => this.dialogs.showToast('移交失败'),
    );
    // Closes the list at once; the outcome follows as a toast.
    return true;
  }
}
