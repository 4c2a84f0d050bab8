import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** The pages of shopping centres. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: 'shopping-center-reg',
        loadComponent: () => import('./registration/shopping-center/shopping-center-reg.page'),
      },
    ]),
  ],
})
export class ShoppingCenterModule {}
