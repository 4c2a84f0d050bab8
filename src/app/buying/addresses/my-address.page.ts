import { Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { InnerPagesDirective } from '../../shared/inner-pages.directive';

/** Holds the pages of the address book. */
@Component({
  selector: 'app-my-address',
  imports: [InnerPagesDirective, IonRouterOutlet],
  template: '<ion-router-outlet innerPages />',
})
export default class MyAddressComponent {}
