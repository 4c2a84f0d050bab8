/*
 * Gathers the reading, record and classroom pages under one parent with its own outlet. The parent
 * comes with the module, while the code of a child page is fetched only when somebody first goes
 * there.
 */
import { Component, NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { InnerPagesDirective } from '../shared/inner-pages.directive';

/** Holds the pages by which people read what others publish, and those of the classroom. */
@Component({
  selector: 'app-infomodule',
  imports: [InnerPagesDirective, IonRouterOutlet],
  template: '<ion-router-outlet innerPages />',
})
export class InfomodulePage {}

/**
 * Each import gives no component name, so Angular takes the default export: a page listed here has
 * to keep it. The paths are case-sensitive and are also written out as strings elsewhere, such as
 * '/infomodule/HomeSearchPage' on the information page, so a path and its callers must change
 * together. The empty path needs a full match, because as a prefix it would match every address.
 */
const children: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/tabs/index' },
  { path: 'newActivityDetailPage', loadComponent: () => import('./feed/detail/new-activity-detail.page') },
  { path: 'DemandDetailPage', loadComponent: () => import('./feed/detail/demand-detail.page') },
  { path: 'HomeSearchPage', loadComponent: () => import('./feed/search/home-search.page') },
  { path: 'Enrollment', loadComponent: () => import('./feed/enrollment/enrollment.page') },
  { path: 'homeInfoList', loadComponent: () => import('./feed/home-info-list.page') },
  { path: 'MgActivityPage', loadComponent: () => import('./records/enrolments/mg-activity.page') },
  { path: 'myAttention', loadComponent: () => import('./records/follows/my-attention.page') },
  { path: 'myCollection', loadComponent: () => import('./records/collections/my-collection.page') },
  { path: 'myFootprint', loadComponent: () => import('./records/footprints/my-footprint.page') },
  {
    path: 'FashionClassroomShowPlayPage',
    loadComponent: () => import('./classroom/reader/fashion-classroom-show-play.page'),
  },
  {
    path: 'PublishFashionClassroomDetailPage',
    // Paths that begin with "Publish" lead to the publisher's folder, and the like-named ones
    // without it to the reader's. Mixing them up would still compile.
    loadComponent: () => import('./classroom/publisher/publish-fashion-classroom-detail.page'),
  },
  {
    path: 'PublishFashionClassroomShowDetailPage',
    loadComponent: () => import('./classroom/publisher/publish-fashion-classroom-show-detail.page'),
  },
  {
    path: 'PublishFashionClassroomShowPlayPage',
    loadComponent: () => import('./classroom/publisher/publish-fashion-classroom-show-play.page'),
  },
  { path: 'EnrollListPage', loadComponent: () => import('./classroom/publisher/enroll-list.page') },
  {
    path: 'FashionClassroomShowDetailPage',
    loadComponent: () => import('./classroom/reader/fashion-classroom-show-detail.page'),
  },
  {
    path: 'FashionClassroomDetailPage',
    loadComponent: () => import('./classroom/reader/fashion-classroom-detail.page'),
  },
  { path: 'fashionClassroomPage', loadComponent: () => import('./classroom/reader/fashion-classroom.page') },
];

/**
 * forChild() adds the routes to the router that already runs. The parent's empty path takes up no
 * part of the address, so a child's path follows directly on the prefix under which the module is
 * mounted.
 */
@NgModule({ imports: [RouterModule.forChild([{ path: '', component: InfomodulePage, children }])] })
export class InfomodulePageModule {}
