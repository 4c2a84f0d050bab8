/*
 * Shows the search page at the empty path below wherever this module is mounted.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import SearchBarPage from './search-bar.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: SearchBarPage }])] })
export class SearchBarPageModule {}
