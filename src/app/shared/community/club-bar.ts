/*
 * Draws two cards side by side, one with a head count that the parent hands in and one that
 * invites users, and each opens its own page through `Pages`. It loads nothing itself and keeps no
 * state.
 */
import { Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { giftOutline, peopleOutline } from 'ionicons/icons';
import { Pages } from '../../core/pages';

/** How many people a user has brought to the platform, and the way to invite more. */
@Component({
  selector: 'app-club-bar',
  imports: [IonIcon],
  template: `
    <button class="card" (click)="pages.open('/asset/clubLivenessPage')">
      <ion-icon name="people-outline" />社群人数<b>{{ communityNum() }}</b>
    </button>
    <button class="card" (click)="pages.open('/make-money/make-money-page')">
      <ion-icon name="gift-outline" />邀请用户
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--gap);
      padding: 0 var(--edge);
    }
    .card {
      display: flex;
      gap: 0.12rem;
      align-items: center;
      height: 0.96rem;
      margin: var(--gap) 0 0;
    }
    b {
      margin-left: auto;
    }
    ion-icon {
      color: var(--accent);
      font-size: 0.4rem;
    }
  `,
})
export class ClubBar {
  protected readonly pages = inject(Pages);
  /**
   * Without a value the bold text stays empty, while 0 is shown as 0.
   */
  readonly communityNum = input<number>();

  constructor() {
    // The template finds these by their hyphenated names, so an icon added there has to be
    // registered here too.
    addIcons({ giftOutline, peopleOutline });
  }
}
