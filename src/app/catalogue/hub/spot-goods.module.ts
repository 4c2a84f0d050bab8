/*
 * Maps paths to pages, each fetched only when its path is first opened; loadComponent takes the
 * default export of the imported file. The wildcard has to stay last, because the router takes the
 * first match and would send everything after it to the index tab.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { askedPages } from '../../core/asked-pages';

/** What leads buyers to suppliers and their spot goods: the brand hall, storefronts, scanners, and the platform's help. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'barcode-scanner', loadComponent: () => import('../scanner/barcode-scanner.page') },
      { path: 'buyer-service', loadComponent: () => import('./buyer-service.page') },
      { path: 'college-component', loadComponent: () => import('./college.page') },
      { path: 'company-logo-detail', loadComponent: () => import('./company-logo-detail.page') },
      { path: 'great-brand', loadComponent: () => import('./great-brand.page') },
      { path: 'more-brand', loadComponent: () => import('./more-brand.page') },
      { path: 'qr-scan', loadComponent: () => import('../scanner/qr-scan.page') },
      ...askedPages([{ path: 'scan-result', loadComponent: () => import('../scanner/scan-result.page') }]),
      {
        path: 'scan-result-product-list',
        // The router compares whole segments, so the shorter path "scan-result" doesn't catch this
        // one.
        loadComponent: () => import('../scanner/scan-result-product-list.page'),
      },
      { path: 'supplier-detail', loadComponent: () => import('../storefront/supplier-detail.page') },
      { path: '**', redirectTo: '/tabs/index' },
    ]),
  ],
})
export class SpotGoodsSecondPageModule {}
