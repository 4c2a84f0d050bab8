import { Component, computed, ElementRef, inject, input, NgModule, viewChild } from '@angular/core';
import { RouterModule } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import type { ChatOrderCard, ChatProductCard } from '../../../api/chat';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { hasRight } from '../../core/session/user-access';
import { PageHeader } from '../../shared/page-header/page-header';
import { readJson } from '../../shared/text/json';
import { NoMsgModule } from '../../shared/widgets/no-msg';
import { HandOver } from './hand-over';
import type { Partner } from './talk';
import { TalkView } from './talk-view';

/** The chat with a company, or with the other side of a conversation from the message centre. */
@Component({
  selector: 'app-web-chat',
  imports: [HandOver, IonContent, NoMsgModule, PageHeader, TalkView],
  template: `
    <app-page-header [title]="partner()?.companyName || partner()?.phone || ''" ownBack (back)="goBack()">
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
  /** JSON text of a `Partner`. */
  readonly chatData = input<string>();
  readonly fromWhere = input<string>();
  /** JSON texts of what the user comes from. */
  readonly product = input<string>();
  readonly order = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly view = viewChild(TalkView);
  private readonly leaving = new OneAtATime();

  protected readonly partner = computed(() => readJson<Partner>(this.chatData()));
  protected readonly isSignedIn = computed(() => !!this.http.viewer());
  /** One, and another one for whoever comes with another query or signs in meanwhile. */
  protected readonly talks = computed(() => {
    const partner = this.partner();
    if (!this.http.viewer() || !partner) return [];
    const isListed = this.fromWhere() === 'massageList';
    const product = readJson<ChatProductCard>(this.product());
    return [{ partner, isListed, product, order: readJson<ChatOrderCard>(this.order()) }];
  });
  protected readonly talk = computed(() => this.view()?.talk);

  protected readonly isStaff = computed(() => this.isSignedIn() && hasRight(this.http.getUserAccess(), '2002'));

  ionViewWillLeave(): void {
    for (const video of this.element.querySelectorAll('video')) video.pause();
  }

  protected goBack(): void {
    void this.leaving.run(() => {
      // It goes on behind the page that comes.
      void this.talk()?.settle();
      return this.pages.back();
    });
  }
}

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: WebChatPage }])] })
export class WebChatPageModule {}
