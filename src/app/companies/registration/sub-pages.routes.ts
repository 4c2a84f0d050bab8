import type { Routes } from '@angular/router';
import { askedPages } from '../../core/asked-pages';

/** Pages below "company-info" that the registration forms open. */
export const subPages: Routes = askedPages([
  { path: 'add-contact', loadComponent: () => import('./contacts/add-contact.page') },
  { path: 'input-contact', loadComponent: () => import('./contacts/input-contact.page') },
  { path: 'upload-identity', loadComponent: () => import('./credentials/upload-identity.page') },
  { path: 'urgent-demand', loadComponent: () => import('./urgent-demand/urgent-demand.page') },
  { path: 'upload-multiple-page', loadComponent: () => import('../../picking/pictures/upload-multiple.page') },
  { path: 'upload-video', loadComponent: () => import('../../picking/pictures/upload-video.page') },
]);

/** The same below "company-info/studio". */
export const studioSubPages: Routes = askedPages([
  { path: 'upload-team-pic', loadComponent: () => import('../../picking/pictures/upload-team-pic.page') },
]);
