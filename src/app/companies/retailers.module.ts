/*
 * Maps the retailers' paths to pages that are loaded when their route is needed. The paths are
 * relative to where this module is mounted, and each page must be its file's default export.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** The pages of retailers. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'retailers-reg-preview', loadComponent: () => import('./previews/retailers-reg-preview.page') },
      { path: 'retailers-reg', loadComponent: () => import('./registration/retailers/retailers-reg.page') },
      { path: 'retailers-intention', loadComponent: () => import('./registration/retailers/retailers-intention.page') },
      {
        path: 'retailers-intro-info',
        loadComponent: () => import('./registration/retailers/retailers-intro-info.page'),
      },
    ]),
  ],
})
export class RetailersModule {}
