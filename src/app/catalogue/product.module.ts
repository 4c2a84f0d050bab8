import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import PlaceholderPage from '../core/placeholder.page';

/** Pages that show goods outside the tabs. */
const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/tabs/index' },
  {
    path: 'subjectDetailPage',
    loadComponent: () => import('./subject/subject-detail.page'),
  },
  {
    path: 'dayHotSales',
    loadComponent: () => import('./listing/day-hot-sales.page'),
  },
  {
    path: 'commentLists',
    loadChildren: () =>
      import('../shared/goods/comment-lists/comment-lists.page').then((m) => m.CommentListsPageModule),
  },
  {
    path: 'homeThemeList',
    loadComponent: () => import('./themes/home-theme-list.page'),
  },
  // Pages that aren't there yet.
  { path: 'productDetail', component: PlaceholderPage },
  { path: 'themeDetail', component: PlaceholderPage },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class ProductPageModule {}
