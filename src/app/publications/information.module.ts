import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import InformationPage from './feed/information/information.page';

/** The information tab. */
@NgModule({ imports: [RouterModule.forChild([{ path: '', component: InformationPage }])] })
export class InformationPageModule {}
