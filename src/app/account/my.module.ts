import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import MyPage from './my/my.page';

/** The My tab. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: MyPage },
      { path: 'enterprise-fans', loadComponent: () => import('./services/enterprise-fans.page') },
    ]),
  ],
})
export class MyPageModule {}
