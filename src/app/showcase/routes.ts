import type { Routes } from '@angular/router';
import ShowcasePage from './showcase.page';

/** In the edition "showcase" these take the place of the client's routes: shared pieces, each on a page of its own. */
export const routes: Routes = [
  { path: 'blocks', loadComponent: () => import('./blocks.page') },
  { path: 'inputs', loadComponent: () => import('./inputs.page') },
  { path: 'pickers', loadComponent: () => import('./pickers.page') },
  { path: 'pictures', loadComponent: () => import('./pictures.page') },
  { path: 'form', loadComponent: () => import('./form.page') },
  { path: 'list', loadComponent: () => import('./list.page') },
  { path: 'share', loadComponent: () => import('./share.page') },
  { path: 'security', loadChildren: () => import('../account/security.module').then((m) => m.SecurityModule) },
  { path: '**', component: ShowcasePage },
];
