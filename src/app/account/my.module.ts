import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import PlaceholderPage from '../core/placeholder.page';
import MyPage from './my/my.page';

/** The My tab. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: MyPage },
      { path: 'enterprise-fans', component: PlaceholderPage },
    ]),
  ],
})
export class MyPageModule {}
