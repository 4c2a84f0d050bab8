import { Component, input } from '@angular/core';
import { RegistrationForm } from '../form/registration-form';
import { retailer } from './retailer';

/** Where a retailer registers. */
@Component({
  selector: 'app-retailers-reg',
  imports: [RegistrationForm],
  template: '<app-registration-form [of]="retailer" [pageAction]="pageAction()" />',
})
export default class RetailersRegPage {
  readonly pageAction = input<string>();
  protected readonly retailer = retailer();
}
