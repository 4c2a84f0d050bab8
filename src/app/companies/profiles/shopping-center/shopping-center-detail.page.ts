/*
 * Shows one shopping centre in the shared profile template: `mallId` is sent to the platform, and
 * `mapped` is given `mallProfile` to build the `profile` from the answer.
 */
import { Component, input } from '@angular/core';
import { mapped } from '../../../core/api-result';
import { loaded } from '../../../shared/loading/loaded';
import { ProfilePage, profileParts, type ProfileTraits } from '../profile-page';
import { mallProfile } from './mall-profile';

/** What a shopping centre shows to everybody. */
@Component({
  selector: 'app-shopping-center-detail',
  imports: profileParts,
  templateUrl: '../profile.page.html',
})
export default class ShoppingCenterDetailPage extends ProfilePage {
  readonly mallId = input('');
  /**
   * Must stay above `profile`, whose initialiser reads `this.id` while the object is being built.
   */
  protected readonly id = this.mallId;

  protected readonly traits: ProfileTraits = {
    companyType: 4,
    contacts: 'mall',
  };
  protected readonly profile = loaded(this.id, async (mallId) =>
    mapped(await this.http.getData('company/mall/showmallinfobymallid', { mallId }), mallProfile),
  );
}
