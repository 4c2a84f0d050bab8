import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** What users get for bringing others to the platform. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'make-money-page', loadComponent: () => import('./make-money/make-money.page') },
      { path: 'partner-introduction', loadComponent: () => import('./guides/partner-introduction.page') },
    ]),
  ],
})
export class MakeMoneyModule {}
