import { NgModule } from '@angular/core';
import { DirectivesModule } from './media/directives.module';
import { ImagePickersModule } from './media/pickers/image-pickers.module';
import { PipesModule } from './text/pipes';

/** What most pages with pictures, forms and amounts need. */
@NgModule({ exports: [DirectivesModule, ImagePickersModule, PipesModule] })
export class SharedDirectivesModule {}
