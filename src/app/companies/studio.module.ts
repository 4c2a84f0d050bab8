import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';

/** The pages of design studios. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'studio-reg-preview', loadComponent: () => import('./previews/studio-reg-preview.page') },
      { path: 'studio-reg', loadComponent: () => import('./registration/studio/studio-reg.page') },
      { path: 'studio-intro-info', loadComponent: () => import('./registration/studio/studio-intro-info.page') },
      { path: 'upload-team-pic', loadComponent: () => import('../picking/pictures/upload-team-pic.page') },
    ]),
  ],
})
export class StudioModule {}
