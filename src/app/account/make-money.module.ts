import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** What users get for bringing others to the platform. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'make-money-page', loadComponent: () => import('./make-money/make-money.page') },
      // Pages that aren't there yet.
      { path: '**', loadComponent: () => import('../core/placeholder.page') },
    ]),
  ],
})
export class MakeMoneyModule {}
