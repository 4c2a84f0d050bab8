import { Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { InnerPagesDirective } from '../shared/inner-pages.directive';

/** Holds the pages on the way from the goods to the paid order. */
@Component({
  selector: 'app-place-order',
  imports: [InnerPagesDirective, IonRouterOutlet],
  template: '<ion-router-outlet innerPages />',
})
export default class PlaceOrderPage {}
