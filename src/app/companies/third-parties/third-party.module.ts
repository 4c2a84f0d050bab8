import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** What third parties show to everybody. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'third-party-page', loadComponent: () => import('./third-party.page') },
      { path: 'third-party-detail', loadComponent: () => import('./detail/third-party-detail.page') },
    ]),
  ],
})
export class ThirdPartyModule {}
