/*
 * Gives the three writing pages a common outlet and loads each one when its route is first opened.
 */
import { Component, NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { InnerPagesDirective } from '../../../shared/inner-pages.directive';

/** Holds the pages on which companies write for the classroom. */
@Component({
  selector: 'app-fashion-classroom-publish-module',
  imports: [InnerPagesDirective, IonRouterOutlet],
  template: '<ion-router-outlet innerPages />',
})
export class FashionClassroomPublishModuleComponent {}

/**
 * The empty path adds no segment of its own, so the children sit directly below the address at
 * which this module is loaded. The imports name no export, which works because the pages are
 * default exports.
 */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: FashionClassroomPublishModuleComponent,
        children: [
          { path: 'fashion-classroom-publish', loadComponent: () => import('./fashion-classroom-publish.page') },
          { path: 'add-program', loadComponent: () => import('./add-program.page') },
          { path: 'enroll-charge', loadComponent: () => import('./enroll-charge.page') },
        ],
      },
    ]),
  ],
})
export class FashionClassroomPublishModuleModule {}
