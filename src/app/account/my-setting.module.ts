import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** The settings of an account. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: 'identity-authentication',
        loadComponent: () => import('./identity/identity-authentication.page'),
      },
      // Pages that aren't there yet.
      { path: '**', loadComponent: () => import('../core/placeholder.page') },
    ]),
  ],
})
export class MySettingPageModule {}
