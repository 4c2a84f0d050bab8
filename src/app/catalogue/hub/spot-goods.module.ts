import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** What leads buyers to suppliers and their spot goods: the brand hall, storefronts, scanners, and the platform's help. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'buyer-service', loadComponent: () => import('./buyer-service.page') },
      { path: 'college-component', loadComponent: () => import('./college.page') },
      { path: 'company-logo-detail', loadComponent: () => import('./company-logo-detail.page') },
      { path: 'great-brand', loadComponent: () => import('./great-brand.page') },
      { path: 'more-brand', loadComponent: () => import('./more-brand.page') },
      { path: 'supplier-detail', loadComponent: () => import('../storefront/supplier-detail.page') },
      { path: '**', redirectTo: '/tabs/index' },
    ]),
  ],
})
export class SpotGoodsSecondPageModule {}
