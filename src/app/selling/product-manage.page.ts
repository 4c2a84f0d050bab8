import { Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { InnerPagesDirective } from '../shared/inner-pages.directive';

/** Holds the pages on which sellers look after their products. */
@Component({
  selector: 'app-product-manage',
  imports: [InnerPagesDirective, IonRouterOutlet],
  template: '<ion-router-outlet innerPages />',
})
export default class ProductManagePage {}
