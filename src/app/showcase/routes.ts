import type { Routes } from '@angular/router';
import { ShowcasePage } from './showcase.page';

/** In the edition "showcase" these take the place of the client's routes: shared pieces, each on a page of its own. */
export const routes: Routes = [
  { path: 'blocks', loadComponent: () => import('./blocks.page') },
  { path: 'inputs', loadComponent: () => import('./inputs.page').then((file) => file.InputsPage) },
  { path: 'pickers', loadComponent: () => import('./pickers.page').then((file) => file.PickersPage) },
  { path: 'pictures', loadComponent: () => import('./pictures.page').then((file) => file.PicturesPage) },
  { path: 'form', loadComponent: () => import('./form.page').then((file) => file.FormPage) },
  { path: 'list', loadComponent: () => import('./list.page').then((file) => file.ListPage) },
  { path: 'share', loadComponent: () => import('./share.page').then((file) => file.SharePage) },
  { path: 'security', loadChildren: () => import('../account/security.module').then((m) => m.SecurityModule) },
  { path: '**', component: ShowcasePage },
];
