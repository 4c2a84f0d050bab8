/*
 * Offers a share button and, where following is allowed, a star that shows and switches whether
 * the company is followed. The follows directive holds that state, and the template reads it back
 * through follow.on() for the colour, the label and the icon. Both outputs only report to the page
 * around it, which decides what happens next.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { star, starOutline } from 'ionicons/icons';
import type { Followable } from '../../../api/commons';
import { FollowsDirective } from '../../shared/collecting/follows.directive';
import { ShareButton } from '../../shared/page-header/share-button';

/** The buttons in the title bar of a company's page. */
@Component({
  selector: 'app-profile-actions',
  imports: [FollowsDirective, IonIcon, ShareButton],
  template: `
    <button appShare class="icon" (click)="share.emit()"></button>
    @if (canFollow()) {
      <button
        type="button"
        class="icon"
        #follow="follows"
        [follows]="followed()"
        [class.on]="follow.on()"
        [attr.aria-label]="follow.on() ? '取消关注' : '关注'"
        (switched)="switched.emit()"
      >
        <ion-icon [name]="follow.on() ? 'star' : 'star-outline'" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      padding-right: 0.08rem;
    }
    .on {
      color: var(--accent);
    }
  `,
})
export class ProfileActions {
  /** Nothing until the company is known. */
  readonly followed = input.required<Followable | undefined>();
  /**
   * When this is false the star isn't created at all, so switched can't fire either.
   */
  readonly canFollow = input(true);
  readonly share = output<void>();
  /** The user has begun to follow the company, or ceased to. */
  readonly switched = output<void>();

  /**
   * The template asks for icons by name, so they must be registered first; starOutline is found as
   * star-outline.
   */
  constructor() {
    addIcons({ star, starOutline });
  }
}
