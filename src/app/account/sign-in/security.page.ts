import { Component } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { SignInSteps } from './sign-in-steps';

/** Holds the sign-in pages. */
@Component({
  selector: 'app-security',
  imports: [IonRouterOutlet],
  template: '<ion-router-outlet />',
  providers: [SignInSteps],
})
export default class SecurityPage {}
