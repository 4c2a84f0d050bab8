/*
 * Puts the share and collect buttons into the shared title bar. Sharing appears once there is
 * something to collect. The star has two forms: on the viewer's own publication a tap is merely
 * reported, while on others the collects directive takes the tap and tells through on() whether
 * the star is filled. What to collect and whose it is come in as inputs, so nothing about the
 * viewer is worked out here.
 */
import { Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { star, starOutline } from 'ionicons/icons';
import type { Collectable } from '../../../../api/commons';
import { publicationQuestion } from '../../../shared/collecting/collect-and-follow';
import { CollectsDirective } from '../../../shared/collecting/collects.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { ShareButton } from '../../../shared/page-header/share-button';

/** The title bar of a publication, with the buttons that share and collect it. */
@Component({
  selector: 'app-publication-header',
  imports: [CollectsDirective, IonIcon, PageHeader, ShareButton],
  template: `
    <app-page-header [title]="title()" [backTo]="backTo()">
      <!-- Each in a block of its own: several at a time would not reach their slot. -->
      @if (collectable()) {
        <button appShare slot="end" (click)="share.emit()"></button>
      }
      @if (isOwn()) {
        <button type="button" slot="end" aria-label="收藏" (click)="collectOwn.emit()">
          <ion-icon name="star-outline" />
        </button>
      } @else if (collectable(); as thing) {
        <button
          type="button"
          slot="end"
          #heart="collects"
          [collects]="thing"
          [question]="question"
          [class.on]="heart.on()"
          [attr.aria-label]="heart.on() ? '取消收藏' : '收藏'"
        >
          <ion-icon [name]="heart.on() ? 'star' : 'star-outline'" />
        </button>
      }
    </app-page-header>
  `,
  styles: `
    :host {
      display: contents;
    }
    ion-icon {
      font-size: 0.44rem;
    }
    button.on {
      color: var(--accent);
    }
  `,
})
export class PublicationHeader {
  readonly title = input.required<string>();
  readonly backTo = input.required<string>();
  /** Nothing until the publication is here. */
  readonly collectable = input.required<Collectable | undefined>();
  /**
   * Asked before collectable in the template, so that a publication of one's own never gets the
   * directive.
   */
  readonly isOwn = input.required<boolean>();
  readonly share = output<void>();
  /**
   * Takes the place of collecting: the star stays an outline, and the page has the say on what to
   * tell the reader.
   */
  readonly collectOwn = output<void>();

  /**
   * Held as a member so that the template can hand it to the directive.
   */
  protected readonly question = publicationQuestion;

  /**
   * Both stars are registered, because the icon's name changes while the page is open.
   */
  constructor() {
    addIcons({ star, starOutline });
  }
}
