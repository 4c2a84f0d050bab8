/*
 * Wraps IndexPage in a module whose empty child path shows it.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import IndexPage from './index.page';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: IndexPage }])] })
export class IndexPageModule {}
