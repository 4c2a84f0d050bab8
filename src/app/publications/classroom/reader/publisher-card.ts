/*
 * Shows who published an album, with the number of followers and a button to follow. `company`
 * derives the publisher from the `album` input and the viewer's access, and decides whether there
 * is a card at all. Its id in turn is the key by which `followers` loads the count, which is asked
 * for again whenever the page is shown anew.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { personAdd, personAddOutline } from 'ionicons/icons';
import type { Followable } from '../../../../api/commons';
import type { ContentAlbum } from '../../../../api/classroom';
import { isSame } from '../../../shared/is-same';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { loadFailure } from '../../../core/reason-of';
import { isIndividual } from '../../../core/session/user-access';
import { FollowsDirective } from '../../../shared/collecting/follows.directive';
import { loaded } from '../../../shared/loading/loaded';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';

/** The company behind an album, for people of other companies to follow. */
@Component({
  selector: 'app-publisher-card',
  imports: [FollowsDirective, IonIcon, ResizeImgFullDirective],
  template: `
    @if (company(); as company) {
      <div class="row">
        <span class="pic round"><img [resizeImgFull]="company.caredPicture" isResize="false" alt="" /></span>
        <span>
          <b>{{ company.caredName }}</b>
          @if (+(followers.value() || 0)) {
            <small>已被{{ followers.value() }}人关注</small>
          }
        </span>
        <button type="button" class="button main" plain #follow="follows" [follows]="company">
          <span><ion-icon [name]="follow.on() ? 'person-add' : 'person-add-outline'" />关注</span>
        </button>
      </div>
    }
  `,
  styles: `
    .row {
      margin-top: var(--gap);
      border: 0;
    }
    ion-icon {
      margin-right: 0.08rem;
      vertical-align: -0.04rem;
    }
  `,
})
export class PublisherCard {
  readonly album = input.required<ContentAlbum>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);

  /** Nobody for visitors and individuals, who don't follow companies here. */
  protected readonly company = computed<Followable | undefined>(
    () => {
      // The access counts only while somebody is signed in; otherwise it is taken as null, and the
      // card stays away.
      const viewer = this.http.viewer() ? this.http.getUserAccess() : null;
      const { publishCompanyId, publishCompanyType = '', publishCompanyName, publishCompanyLogo } = this.album();
      // A viewer without a company type, an individual, and an album that names no publishing
      // company all lead to no card.
      if (!viewer?.companyType || isIndividual(viewer) || !publishCompanyId) return undefined;
      return {
        caredId: publishCompanyId,
        caredType: publishCompanyType,
        caredName: publishCompanyName,
        caredPicture: publishCompanyLogo ?? '',
      };
    },
    // The same company, read again, isn't another one.
    { equal: isSame },
  );
  /**
   * Depends on the id alone, so another album of the same company needs no new request. The
   * template leaves the number out while it is missing or 0, and a failure only shows a message:
   * the button to follow stays.
   */
  protected readonly followers = loaded(
    () => this.company()?.caredId,
    (caredId) => this.http.getData('commons/concern/companycaredcount', { caredId }),
    (failure) => this.dialogs.showToast(loadFailure(failure)),
  );

  constructor() {
    addIcons({ personAdd, personAddOutline });
    // People may have followed or unfollowed the company while another page was open.
    onShownAgain(() => this.followers.reload());
  }
}
