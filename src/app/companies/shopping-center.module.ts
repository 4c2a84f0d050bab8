/*
 * Maps the shopping centres' paths to lazily loaded pages, relative to where this module is
 * mounted. Each import must yield the page as default export, since none picks a named one.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** The pages of shopping centres. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: 'shopping-center-reg-preview',
        loadComponent: () => import('./previews/shopping-center-reg-preview.page'),
      },
      {
        path: 'shopping-center-reg',
        loadComponent: () => import('./registration/shopping-center/shopping-center-reg.page'),
      },
      {
        path: 'shopping-center-intro-info',
        loadComponent: () => import('./registration/shopping-center/shopping-center-intro-info.page'),
      },
    ]),
  ],
})
export class ShoppingCenterModule {}
