/*
 * Routes one path to the second-level search and others to a placeholder. The wildcard must stay
 * last, because the router takes the first match.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PlaceholderPage } from '../../core/placeholder.page';
import { SecondLevelSearchPage } from './second-level-search.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: 'second-level-search-page', component: SecondLevelSearchPage },
      { path: '**', component: PlaceholderPage },
    ]),
  ],
})
export class SecondLevelPageModule {}
