import type { Routes } from '@angular/router';

/** The pages below "product" on which goods are bought. */
export const buyingRoutes: Routes = [
  {
    path: 'productDetail',
    loadChildren: () => import('./item/product-detail.page').then((m) => m.ProductDetailPageModule),
  },
  {
    path: 'themeDetail',
    loadChildren: () => import('./theme-detail/theme-detail.page').then((m) => m.ThemeDetailPageModule),
  },
];
