/*
 * Draws the foot bar it is handed and reports taps through outputs, without working out any
 * enrolment rule itself. hasPublisher brings the three ways to the company, two of them disabled
 * unless a company has published; enrolling brings the big button, whose action settles how it
 * behaves. With "enrol" a tap goes up to the page, with "refuse" the button is grey but still
 * answers with a toast, and without an action it is disabled.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { businessOutline, callOutline, chatbubbleEllipsesOutline } from 'ionicons/icons';
import { Dialogs } from '../../../core/dialogs';
import type { FootBar } from './enrolling';

/** The foot of a publication: the ways to its company, and the button by which readers take part. */
@Component({
  selector: 'app-publication-bar',
  imports: [IonIcon],
  template: `
    <div class="dock">
      @if (bar().hasPublisher) {
        <button type="button" class="way" [disabled]="!isCompanys()" (click)="goHomePage.emit()">
          <ion-icon name="business-outline" />企业
        </button>
        <button type="button" class="way" [disabled]="!isCompanys()" (click)="goWebChat.emit()">
          <ion-icon name="chatbubble-ellipses-outline" />留言
        </button>
        <button type="button" class="way" (click)="goContact.emit()"><ion-icon name="call-outline" />联系信息</button>
      }
      @if (bar().enrolling; as enrolling) {
        <button
          type="button"
          class="button full"
          [class.grey]="enrolling.action !== 'enrol'"
          [disabled]="!enrolling.action"
          (click)="enrolling.action === 'enrol' ? goEnrollment.emit() : refuse()"
        >
          {{ enrolling.text }}
        </button>
      }
    </div>
  `,
  styles: `
    .way {
      display: grid;
      flex: none;
      justify-items: center;
      min-width: 0.92rem;
      min-height: 0.8rem;
      color: var(--ink-2);
      font-size: var(--text-tiny);
    }
    .way:disabled {
      color: var(--hint);
    }
    ion-icon {
      font-size: 0.4rem;
    }
    .button.full {
      flex: 1;
      width: auto;
    }
    .button.full.grey {
      background: var(--line-2);
      opacity: 1;
    }
  `,
})
export class PublicationBar {
  /**
   * Both parts are independent: a bar may have the three ways without the big button, or the big
   * button alone.
   */
  readonly bar = input.required<FootBar>();
  /** Published by a company: the platform has no page and doesn't talk. */
  readonly isCompanys = input.required<boolean>();
  readonly goHomePage = output<void>();
  readonly goWebChat = output<void>();
  readonly goContact = output<void>();
  /**
   * Sent for the action "enrol" alone, so the page need not check the action again.
   */
  readonly goEnrollment = output<void>();

  private readonly dialogs = inject(Dialogs);

  /**
   * The template names its icons, and they are looked up among those registered here: an icon
   * newly used there must be added here too.
   */
  constructor() {
    addIcons({ businessOutline, callOutline, chatbubbleEllipsesOutline });
  }

  /**
   * The only tap that ends inside this component; the page isn't told of it.
   */
  protected refuse(): void {
    void this.dialogs.showToast('活动不接受报名！');
  }
}
