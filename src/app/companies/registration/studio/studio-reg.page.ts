import { Component, input } from '@angular/core';
import { RegistrationForm } from '../form/registration-form';
import { studio } from './studio';

/** Where a design studio registers. */
@Component({
  selector: 'app-studio-reg',
  imports: [RegistrationForm],
  template: '<app-registration-form [of]="studio" [pageAction]="pageAction()" />',
})
export default class StudioRegPage {
  readonly pageAction = input<string>();
  protected readonly studio = studio();
}
