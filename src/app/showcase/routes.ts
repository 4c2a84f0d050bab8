import type { Routes } from '@angular/router';
import ShowcasePage from './showcase.page';

const pieces: Routes = [
  { path: 'ask', loadComponent: () => import('./ask.page') },
  { path: 'blocks', loadComponent: () => import('./blocks.page') },
  { path: 'inputs', loadComponent: () => import('./inputs.page') },
  { path: 'pickers', loadComponent: () => import('./pickers.page') },
  { path: 'pictures', loadComponent: () => import('./pictures.page') },
  { path: 'form', loadComponent: () => import('./form.page') },
  { path: 'list', loadComponent: () => import('./list.page') },
  { path: 'ordering', loadComponent: () => import('./ordering.page') },
  { path: 'share', loadComponent: () => import('./share.page') },
];

/** What the edition "showcase" has beside the client's own pages: shared pieces, each on a page of its own. */
export const routes: Routes = [
  ...pieces,
  { path: 'showcase', component: ShowcasePage, data: { paths: pieces.map(({ path }) => path) } },
];
