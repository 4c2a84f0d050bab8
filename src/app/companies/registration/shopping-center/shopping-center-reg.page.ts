import { Component, input } from '@angular/core';
import { RegistrationForm } from '../form/registration-form';
import { mall } from './mall';

/** Where a shopping centre registers. */
@Component({
  selector: 'app-shopping-center-reg',
  imports: [RegistrationForm],
  template: '<app-registration-form [of]="mall" [pageAction]="pageAction()" />',
})
export default class ShoppingCenterRegPage {
  readonly pageAction = input<string>();
  protected readonly mall = mall();
}
