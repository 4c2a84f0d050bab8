import { Component, input } from '@angular/core';
import { RegistrationForm } from '../form/registration-form';
import { brand } from './brand';

/** Where a brand registers. */
@Component({
  selector: 'app-brand-reg',
  imports: [RegistrationForm],
  template: '<app-registration-form [of]="brand" [pageAction]="pageAction()" />',
})
export default class BrandRegPage {
  readonly pageAction = input<string>();
  protected readonly brand = brand();
}
