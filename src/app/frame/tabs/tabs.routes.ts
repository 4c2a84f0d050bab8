/*
 * Puts TabsPage around the five tabs' routes and sends the empty path to 'index'. The home module
 * is imported statically and comes along with these routes; the other four are fetched when first
 * needed. The paths have to match those in TabsPage's list of tabs.
 */
import type { Routes } from '@angular/router';
import { IndexPageModule } from '../../catalogue/home/index.module';
import TabsPage from './tabs.page';

export const tabRoutes: Routes = [
  {
    path: '',
    component: TabsPage,
    children: [
      { path: 'index', loadChildren: () => IndexPageModule },
      {
        path: 'search-bar',
        loadChildren: () => import('../../catalogue/search/search-bar.module').then((m) => m.SearchBarPageModule),
      },
      {
        path: 'information',
        loadChildren: () => import('../../publications/information.module').then((m) => m.InformationPageModule),
      },
      {
        path: 'order-card-new',
        loadChildren: () => import('../../buying/cart/order-card-new.module').then((m) => m.OrderCardNewPageModule),
      },
      { path: 'my', loadChildren: () => import('../../account/my.module').then((m) => m.MyPageModule) },
      { path: '', redirectTo: 'index', pathMatch: 'full' },
    ],
  },
];
