/*
 * Maps the addresses of the account settings to their pages, each loaded only when its route is
 * first opened.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** The settings of an account. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: 'identity-authentication',
        // The page is a default export, which the router unwraps by itself. Its submit() names
        // this route's full address, so the path can't change here alone.
        loadComponent: () => import('./identity/identity-authentication.page'),
      },
      { path: 'setting-list', loadComponent: () => import('./settings/setting-list.page') },
      { path: 'help-center', loadComponent: () => import('./settings/help-center.page') },
      { path: 'help-detail', loadComponent: () => import('./settings/help-detail.page') },
      { path: 'feedback', loadComponent: () => import('./settings/feedback.page') },
      { path: 'about', loadComponent: () => import('./settings/about.page') },
    ]),
  ],
})
export class MySettingPageModule {}
