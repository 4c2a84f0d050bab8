import { Component, input } from '@angular/core';
import { mapped } from '../../../core/api-result';
import { loaded } from '../../../shared/loading/loaded';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { ProfilePage, profileParts, type ProfileTraits } from '../../profiles/profile-page';
import { thirdPartyProfile } from './third-party-profile';

/** What a third party shows to everybody. */
@Component({
  selector: 'app-third-party-detail',
  imports: profileParts,
  templateUrl: '../../profiles/profile.page.html',
})
export default class ThirdPartyDetailPage extends ProfilePage {
  /** Third parties have no other id than that of their company. */
  override readonly companyId = input('');
  protected readonly id = this.companyId;

  protected readonly traits: ProfileTraits = {
    companyType: 9,
    contacts: 'thirdparty',
    titleLength: 13,
    namesTrainings: true,
  };
  protected readonly profile = loaded(this.id, async (companyId) =>
    mapped(await this.http.getData('company/thirdparty/showthirdpartydetails', { companyId }), thirdPartyProfile),
  );

  constructor() {
    super();
    onShownAgain(() => this.content()?.scrollToTop());
  }
}
