/*
 * Sends the module's bare path to the index tab and routes 'second-level-search-page' to its page;
 * pathMatch 'full' keeps the redirect from catching that one too.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import SecondLevelSearchPage from './keyword/second-level-search.page';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', redirectTo: '/tabs/index' },
      { path: 'second-level-search-page', component: SecondLevelSearchPage },
    ]),
  ],
})
export class SecondLevelPageModule {}
