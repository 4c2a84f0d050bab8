import { Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';

/** Holds the sign-in pages. */
@Component({
  selector: 'app-security',
  imports: [IonRouterOutlet],
  template: '<ion-router-outlet />',
})
export default class SecurityPage {}
