import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { studioSubPages } from './registration/sub-pages.routes';

/** The pages of design studios. */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'studio-reg-preview', loadComponent: () => import('./previews/studio-reg-preview.page') },
      { path: 'studio-reg', loadComponent: () => import('./registration/studio/studio-reg.page') },
      { path: 'studio-intro-info', loadComponent: () => import('./registration/studio/studio-intro-info.page') },
      ...studioSubPages,
    ]),
  ],
})
export class StudioModule {}
