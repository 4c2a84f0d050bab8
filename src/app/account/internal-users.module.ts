import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** The people of a company. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', loadComponent: () => import('./staff/internal-users.page') },
      { path: 'inner-user', loadComponent: () => import('./staff/inner-user.page') },
    ]),
  ],
})
export class InternalUsersPageModule {}
