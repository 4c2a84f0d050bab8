/*
 * Ties the path more-publish-demand to its page, with forChild so that no second router is set up.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import MorePublishDemandComponent from './feed/more-publish-demand.page';

@NgModule({
  imports: [RouterModule.forChild([{ path: 'more-publish-demand', component: MorePublishDemandComponent }])],
})
export class MoreInfoListModule {}
