/*
 * Route table of the tabs page, in which three tabs load their modules on demand and two show a
 * placeholder.
 */
import type { Routes } from '@angular/router';
import { PlaceholderPage } from '../placeholder.page';
import { TabsPage } from './tabs.page';

/**
 * By the ranks in PreloadLater, my (2) comes before search-bar (3), and index, which isn't listed
 * there, gets 16.
 */
export const tabRoutes: Routes = [
  {
    path: '',
    component: TabsPage,
    children: [
      {
        path: 'index',
        loadChildren: () => import('../../catalogue/home/index.module').then((m) => m.IndexPageModule),
      },
      {
        path: 'search-bar',
        loadChildren: () => import('../../catalogue/search/search-bar.module').then((m) => m.SearchBarPageModule),
      },
      { path: 'information', component: PlaceholderPage },
      { path: 'order-card-new', component: PlaceholderPage },
      { path: 'my', loadChildren: () => import('../../account/my.module').then((m) => m.MyPageModule) },
      { path: '', redirectTo: 'index', pathMatch: 'full' },
    ],
  },
];
