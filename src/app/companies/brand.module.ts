import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** The pages of brands. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'brand-reg-preview', loadComponent: () => import('./previews/brand-reg-preview.page') },
      { path: 'brand-reg', loadComponent: () => import('./registration/brand/brand-reg.page') },
      { path: 'brand-intro-info', loadComponent: () => import('./registration/brand/brand-intro-info.page') },
    ]),
  ],
})
export class BrandModule {}
