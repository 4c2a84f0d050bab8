import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import PlaceholderPage from '../core/placeholder.page';

const editorPages: Routes = [
  { path: 'quill-editor', loadComponent: () => import('./editor/rich-text/quill-editor.page') },
  { path: 'quill-img-change', loadComponent: () => import('./editor/rich-text/quill-img-change.page') },
  { path: 'demand-custom-tempelate', loadComponent: () => import('./editor/blocks/demand-custom-tempelate.page') },
  { path: 'add-content', loadComponent: () => import('./editor/blocks/add/add-content.page') },
  { path: 'add-image', loadComponent: () => import('./editor/blocks/add/add-image.page') },
  { path: 'add-custom-video', loadComponent: () => import('./editor/blocks/add/add-custom-video.page') },
  { path: 'add-audio', loadComponent: () => import('./editor/blocks/add/add-audio.page') },
];

const publishingPages: Routes = [
  { path: 'activity-publish', loadComponent: () => import('./publishing/activity/activity-publish.page') },
  { path: 'active-session', loadComponent: () => import('./publishing/activity/active-session.page') },
  { path: 'demand-pulish', loadComponent: () => import('./publishing/demand/demand-pulish.page') },
  { path: 'invited-object', loadComponent: () => import('./publishing/demand/invited-object.page') },
  { path: 'contact-info', loadComponent: () => import('./publishing/contact/contact-info.page') },
  { path: 'select-contacts', loadComponent: () => import('./publishing/contact/select-contacts.page') },
  { path: 'active-publish-guide', loadComponent: () => import('./publishing/guides/active-publish-guide.page') },
  { path: 'need-publish-guide', loadComponent: () => import('./publishing/guides/need-publish-guide.page') },
];

const classroomForms: Routes = [
  {
    path: 'fashion-classroom-publish-module',
    loadChildren: () =>
      import('./classroom/writing/fashion-classroom-publish-module.module').then(
        (m) => m.FashionClassroomPublishModuleModule,
      ),
  },
];

/** Pages that aren't there yet. */
const comingSoon: Routes = [
  'demand-pulish-list',
  'new-activity-publish-detail',
  'demand-publish-detail',
  'more-enroll',
  'promotion-activites-view-list',
  'promotion-activities-edit-list',
  'promotion-activities-edit',
].map((path) => ({ path, component: PlaceholderPage }));

/**
 * The pages on which companies publish. Like those that pick something for a form, each lies over the page before it,
 * of whichever area that is.
 */
@NgModule({ imports: [RouterModule.forChild([...editorPages, ...publishingPages, ...classroomForms, ...comingSoon])] })
export class CompanyDemandPublishModule {}
