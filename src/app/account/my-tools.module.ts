import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** What the platform does for its users besides trade. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'combo-home', loadComponent: () => import('./services/combo-home.page') },
      { path: 'company-list', loadComponent: () => import('./staff/company-list.page') },
      { path: 'dedicated-service', loadComponent: () => import('./services/dedicated-service.page') },
      { path: 'enterprise-fans', loadComponent: () => import('./services/enterprise-fans.page') },
      { path: 'new-people-must-read', loadComponent: () => import('./guides/new-people-must-read.page') },
    ]),
  ],
})
export class MyToolsModule {}
