import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** The pages on which third parties register. What others see of them has a module of its own. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'third-party-reg-preview', loadComponent: () => import('./previews/third-party-reg-preview.page') },
      { path: 'third-party-reg', loadComponent: () => import('./registration/third-party/third-party-reg.page') },
    ]),
  ],
})
export class ThirdPartyModule {}
