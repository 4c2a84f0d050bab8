/*
 * Shows one retailer in the shared profile template: `channelId` goes to the platform, and
 * `mapped` is given `retailerProfile` to turn the answer into the `profile` of the page.
 */
import { Component, input } from '@angular/core';
import { mapped } from '../../../core/api-result';
import { loaded } from '../../../shared/loading/loaded';
import { ProfilePage, profileParts, type ProfileTraits } from '../profile-page';
import { retailerProfile } from './retailer-profile';

/** What a retailer shows to everybody. */
@Component({
  selector: 'app-retailers-detail',
  imports: profileParts,
  templateUrl: '../profile.page.html',
})
export default class RetailersDetailPage extends ProfilePage {
  readonly channelId = input('');
  /**
   * The same signal under the name `id`. Fields are set in order, so it has to stand above
   * `profile`, which takes it at once.
   */
  protected readonly id = this.channelId;

  protected readonly traits: ProfileTraits = {
    companyType: 3,
    contacts: 'channel',
    contactsForCompanies: true,
  };
  protected readonly profile = loaded(this.id, async (channelId) =>
    mapped(
      await this.http.getData('company/channelsinfo/querychannelsinfoebychannelid', { channelId }),
      retailerProfile,
    ),
  );
}
