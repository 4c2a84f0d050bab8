/*
 * Route table that shows the tabs page with a placeholder in each tab, and leads the bare path to
 * the index tab.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { PlaceholderPage } from '../placeholder.page';
import { TabsPage } from './tabs.page';

/**
 * An empty path matches the start of any address, so the redirect asks for a full match: it
 * applies only when nothing follows the tabs' own path.
 */
const routes: Routes = [
  {
    path: '',
    component: TabsPage,
    children: [
      { path: 'index', component: PlaceholderPage },
      { path: 'search-bar', component: PlaceholderPage },
      { path: 'information', component: PlaceholderPage },
      { path: 'order-card-new', component: PlaceholderPage },
      { path: 'my', component: PlaceholderPage },
      { path: '', redirectTo: 'index', pathMatch: 'full' },
    ],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class TabsPageModule {}
