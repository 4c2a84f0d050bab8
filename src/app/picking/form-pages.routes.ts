import type { Routes } from '@angular/router';
import { askedPages } from '../core/asked-pages';

/** Pages below "company-demand-publish" on which forms of all areas have something picked or written. */
export const formPages: Routes = askedPages([
  { path: 'category-selection', loadComponent: () => import('./categories/category-selection.page') },
  { path: 'fill-content', loadComponent: () => import('./text/fill-content.page') },
  { path: 'map-page', loadComponent: () => import('./address/map.page') },
  { path: 'upload-banner', loadComponent: () => import('./pictures/upload-banner.page') },
  { path: 'upLoad-activeImgs', loadComponent: () => import('./pictures/upload-active-imgs.page') },
  { path: 'upload-logo', loadComponent: () => import('./pictures/upload-logo.page') },
]);
