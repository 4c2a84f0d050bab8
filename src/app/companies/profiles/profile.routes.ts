/*
 * Maps paths to the pages that companies show; each page is a dynamic import, so its code is
 * fetched only when the route is needed. The imports name no export, so those modules must export
 * their page as default.
 */
import type { Routes } from '@angular/router';
import type { KeywordPagePath } from '../../core/pages';

/** What companies show to everybody, below "company-info". */
export const profileRoutes: Routes = [
  { path: 'brand/brand-detail', loadComponent: () => import('./brand/brand-detail.page') },
  { path: 'retailers/retailers-detail', loadComponent: () => import('./retailers/retailers-detail.page') },
  {
    path: 'shopping-center/shopping-center-detail',
    loadComponent: () => import('./shopping-center/shopping-center-detail.page'),
  },
  { path: 'studio/studio-detail', loadComponent: () => import('./studio/studio-detail.page') },
  { path: 'studio/studio-order-page', loadComponent: () => import('./studio/studio-order.page') },
  {
    path: 'studio/find-desine-studio',
    // The path in data repeats the route's own full address; satisfies makes the compiler check it
    // against KeywordPagePath.
    loadComponent: () => import('../../picking/keyword/find-desine-studio.page'),
    data: { path: '/company-info/studio/find-desine-studio' satisfies KeywordPagePath, folded: 10 },
  },
  { path: 'contact-information', loadComponent: () => import('./contacts/contact-information.page') },
];
