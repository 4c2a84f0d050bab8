import { Component, input } from '@angular/core';
import { RegistrationForm } from '../form/registration-form';
import { thirdParty } from './third-party';

/** Where a third party registers. */
@Component({
  selector: 'app-third-party-reg',
  imports: [RegistrationForm],
  template: '<app-registration-form [of]="thirdParty" [pageAction]="pageAction()" />',
})
export default class ThirdPartyRegPage {
  readonly pageAction = input<string>();
  protected readonly thirdParty = thirdParty();
}
