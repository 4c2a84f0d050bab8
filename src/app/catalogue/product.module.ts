import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';

/** Pages that show goods outside the tabs. Those of a single item or set belong to buying. */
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
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class ProductPageModule {}
