/*
 * Loads one brand by its id input and turns the answer into a profile, which the inherited page
 * logic and the shared template then draw.
 */
import { Component, input } from '@angular/core';
import { mapped } from '../../../core/api-result';
import { loaded } from '../../../shared/loading/loaded';
import { ProfilePage, profileParts, type ProfileTraits } from '../profile-page';
import { brandProfile } from './brand-profile';

/** What a brand shows to everybody. */
@Component({
  selector: 'app-brand-detail',
  imports: profileParts,
  templateUrl: '../profile.page.html',
})
export default class BrandDetailPage extends ProfilePage {
  readonly brandId = input('');
  /**
   * The base class reads the id under this name, and uses it as the company id until the profile
   * brings one.
   */
  protected readonly id = this.brandId;

  protected readonly traits: ProfileTraits = {
    companyType: 1,
    contacts: 'brand',
  };
  protected readonly profile = loaded(this.id, async (brandId) =>
    mapped(await this.http.getData('company/brandsinfo/querybrandbyid', { brandId }), brandProfile),
  );
}
