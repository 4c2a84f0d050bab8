/*
 * Switches between four kinds of messages and keeps the unread numbers beside them. The chosen tab
 * and the signed-in viewer together decide which list is current. News from the chat service makes
 * the page ask for the unread chats again, while entering the page updates the other numbers
 * through UnreadMessages.
 */
import { Component, computed, inject, NgModule, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterModule } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { HttpUtil } from '../../core/http-util';
import { ChatService } from '../../core/messages/chat.service';
import { PageHeader } from '../../shared/page-header/page-header';
import { BadgeCountPipe } from '../../shared/text/pipes';
import { NoMsgModule } from '../../shared/widgets/no-msg';
import { ConversationList } from './conversation-list';
import { MessageList } from './message-list';
import { UnreadMessages } from './unread-messages';

/**
 * Because of "as const" the types stay literal, so changeType accepts these four and no other
 * string.
 */
const tabs = [
  { type: 'onInteraction', text: '沟通', icon: 'ly', counter: 'Interaction' },
  { type: 'onPush', text: '推送', icon: 'ts', counter: 'Push' },
  { type: 'onNotice', text: '通知', icon: 'tz', counter: 'Notice' },
  { type: 'onDeal', text: '交易', icon: 'jy', counter: 'Deal' },
] as const;

/** The user's conversations, and what the platform tells him: recommendations, notices and trade messages. */
@Component({
  selector: 'app-all-message',
  imports: [BadgeCountPipe, ConversationList, IonContent, MessageList, NoMsgModule, PageHeader],
  providers: [UnreadMessages],
  templateUrl: './all-message.page.html',
  styleUrl: './all-message.page.scss',
})
export default class AllMessagePage {
  private readonly http = inject(HttpUtil);
  /**
   * Provided by this component, so the numbers live and end with the page.
   */
  protected readonly unread = inject(UnreadMessages);
  private readonly content = viewChild.required(IonContent);

  protected readonly tabs = tabs;
  protected readonly msgNavType = signal<(typeof tabs)[number]['type']>('onInteraction');
  /** Each tab begins anew when it is opened, and so does whoever signs in. */
  protected readonly lists = computed(() => {
    const type = this.msgNavType();
    return this.http.viewer() ? [{ type }] : [];
  });

  constructor() {
    // The rows themselves are ignored here; their arrival is the sign to count again.
    inject(ChatService)
      .serverChatList$.pipe(takeUntilDestroyed())
      .subscribe(() => void this.getChatUnread());
  }

  /**
   * Ionic calls this on every entry, also on the return to a kept page, when the constructor
   * doesn't run.
   */
  ionViewDidEnter(): void {
    this.unread.updateDynamicNum();
  }

  protected changeType(type: (typeof tabs)[number]['type']): void {
    this.msgNavType.set(type);
    void this.content().scrollToTop();
  }

  private async getChatUnread(): Promise<void> {
    const { success, data } = await this.http.getData('chat/getUnreadNum', { userId: this.http.viewer() }, 'chat');
    // After a failure the last number stays; a missing one counts as 0.
    if (success) this.unread.set('Interaction', data.unReadNum || 0);
  }
}

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: AllMessagePage }])] })
export class AllMessagePageModule {}
