import { Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { InnerPagesDirective } from '../shared/inner-pages.directive';

/** Holds the pages of orders that were placed. */
@Component({
  selector: 'app-my-order',
  imports: [InnerPagesDirective, IonRouterOutlet],
  template: '<ion-router-outlet innerPages />',
})
export default class MyOrderPage {}
