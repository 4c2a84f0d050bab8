/*
 * Maps addresses to the pages for publishing and for looking after what was published. The routes
 * are grouped by purpose and joined into one flat list for the router. Pages are loaded when first
 * opened, and the classroom forms bring a routing module of their own.
 */
import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { askedPages } from '../core/asked-pages';

/**
 * Paths are matched literally, and callers write them out as strings: the album form asks for
 * demand-custom-tempelate in just this spelling. Renaming one means changing its callers too. The
 * four pages wrapped in askedPages each hand back blocks through Pages.answer.
 */
const editorPages: Routes = [
  { path: 'quill-editor', loadComponent: () => import('./editor/rich-text/quill-editor.page') },
  { path: 'quill-img-change', loadComponent: () => import('./editor/rich-text/quill-img-change.page') },
  { path: 'demand-custom-tempelate', loadComponent: () => import('./editor/blocks/demand-custom-tempelate.page') },
  ...askedPages([
    { path: 'add-content', loadComponent: () => import('./editor/blocks/add/add-content.page') },
    { path: 'add-image', loadComponent: () => import('./editor/blocks/add/add-image.page') },
    { path: 'add-custom-video', loadComponent: () => import('./editor/blocks/add/add-custom-video.page') },
    { path: 'add-audio', loadComponent: () => import('./editor/blocks/add/add-audio.page') },
  ]),
];

/**
 * Each import stands without picking an export, which the router accepts for a default export. A
 * page that exports its class by name would need a then, as the classroom module below does.
 */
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

/**
 * One entry stands for a whole group of pages: the rest of the address, such as enroll-charge, is
 * matched by the routes of the loaded module.
 */
const classroomForms: Routes = [
  {
    path: 'fashion-classroom-publish-module',
    // The module is a named export, so it has to be picked from the loaded file by its class name.
    loadChildren: () =>
      import('./classroom/writing/fashion-classroom-publish-module.module').then(
        (m) => m.FashionClassroomPublishModuleModule,
      ),
  },
];

/** What publishers see of what they have published, and enrolled users of their enrolments. */
const ownPages: Routes = [
  { path: 'demand-pulish-list', loadComponent: () => import('./mine/list/demand-pulish-list.page') },
  { path: 'demand-publish-detail', loadComponent: () => import('./mine/detail/demand-publish-detail.page') },
  {
    path: 'new-activity-publish-detail',
    loadComponent: () => import('./mine/detail/new-activity-publish-detail.page'),
  },
  { path: 'more-enroll', loadComponent: () => import('./mine/audience/more-enroll.page') },
  {
    path: 'promotion-activites-view-list',
    loadComponent: () => import('./mine/audience/promotion-activites-view-list.page'),
  },
  {
    path: 'promotion-activities-edit-list',
    loadComponent: () => import('./mine/enrolment/promotion-activities-edit-list.page'),
  },
  {
    path: 'promotion-activities-edit',
    // The router compares whole segments, so this path doesn't catch
    // promotion-activities-edit-list, although that begins with the same words. The order of the
    // two is therefore free.
    loadComponent: () => import('./mine/enrolment/promotion-activities-edit.page'),
  },
];

/**
 * The pages on which companies publish. Like those that pick something for a form, each lies over the page before it,
 * of whichever area that is.
 */
@NgModule({ imports: [RouterModule.forChild([...editorPages, ...publishingPages, ...classroomForms, ...ownPages])] })
export class CompanyDemandPublishModule {}
