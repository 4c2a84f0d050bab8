import type { Routes } from '@angular/router';

/** What companies show to everybody, below "company-info". */
export const profileRoutes: Routes = [
  { path: 'brand/brand-detail', loadComponent: () => import('./brand/brand-detail.page') },
  { path: 'retailers/retailers-detail', loadComponent: () => import('./retailers/retailers-detail.page') },
  {
    path: 'shopping-center/shopping-center-detail',
    loadComponent: () => import('./shopping-center/shopping-center-detail.page'),
  },
  { path: 'contact-information', loadComponent: () => import('./contacts/contact-information.page') },
];
