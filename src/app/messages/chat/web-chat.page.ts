/*
 * Shows one talk with a chat partner, or a placeholder text when nobody is signed in or no partner
 * was handed over. The inputs and the viewer feed `talks`, a list of at most one entry, from which
 * the template builds the talk view. The page then reads the running talk back out of that view,
 * to give its conversation to the hand-over button and to settle it on leaving.
 */
import { Component, computed, ElementRef, inject, input, NgModule, viewChild } from '@angular/core';
import { RouterModule } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { RightCode } from '../../../api/user';
import type { ChatOrderCard, ChatProductCard } from '../../../api/chat';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import type { ChatPartner } from '../../core/picked';
import { hasRight } from '../../core/session/user-access';
import { PageHeader } from '../../shared/page-header/page-header';
import { NoMsgModule } from '../../shared/widgets/no-msg';
import { HandOver } from './hand-over';
import { TalkView } from './talk-view';

/** The chat with a company, or with the other side of a conversation from the message centre. */
@Component({
  selector: 'app-web-chat',
  imports: [HandOver, IonContent, NoMsgModule, PageHeader, TalkView],
  template: `
    <app-page-header [title]="chatData()?.companyName || chatData()?.phone || ''">
      @if (isStaff()) {
        <button appHandOver slot="end" [conversationId]="talk()?.conversationId" (handedOver)="goBack()"></button>
      }
    </app-page-header>
    @for (talk of talks(); track talk) {
      <app-talk [partner]="talk.partner" [isListed]="talk.isListed" [product]="talk.product" [order]="talk.order" />
    } @empty {
      <ion-content>
        <app-no-msg
          ><p>{{ isSignedIn() ? '没有消息' : '请先登录' }}</p></app-no-msg
        >
      </ion-content>
    }
  `,
})
export default class WebChatPage {
  readonly chatData = input(undefined, { transform: handedOver<ChatPartner> });
  readonly fromWhere = input<string>();
  /** What the user comes from. */
  readonly product = input(undefined, { transform: handedOver<ChatProductCard> });
  readonly order = input(undefined, { transform: handedOver<ChatOrderCard> });

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  /**
   * Undefined while the placeholder stands, so whatever is read through it needs the `?.`.
   */
  private readonly view = viewChild(TalkView);

  protected readonly isSignedIn = computed(() => !!this.http.viewer());
  /** One, and another one for whoever comes with another query or signs in meanwhile. */
  protected readonly talks = computed(() => {
    const partner = this.chatData();
    if (!this.http.viewer() || !partner) return [];
    // The odd spelling is the value compared with, so whoever links here must pass exactly this. A
    // listed talk takes its conversation id from the partner as given; any other is looked up
    // first.
    const isListed = this.fromWhere() === 'massageList';
    // A new object at each recomputation: the template tracks entries by identity, so a changed
    // input replaces the whole talk view instead of updating the old one.
    return [{ partner, isListed, product: this.product(), order: this.order() }];
  });
  protected readonly talk = computed(() => this.view()?.talk);

  protected readonly isStaff = computed(
    () => this.isSignedIn() && hasRight(this.http.getUserAccess(), RightCode.CUSTOMER_SERVICE),
  );

  /**
   * Ionic keeps a page in the DOM when another is pushed over it, so a playing video would go on
   * being heard.
   */
  ionViewWillLeave(): void {
    for (const video of this.element.querySelectorAll('video')) video.pause();
    // It goes on behind the page that comes.
    void this.talk()?.settle();
  }

  protected goBack(): void {
    void this.pages.back();
  }
}

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: WebChatPage }])] })
export class WebChatPageModule {}
