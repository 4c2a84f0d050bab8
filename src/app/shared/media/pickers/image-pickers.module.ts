/*
 * Bundles both picture pickers, so that importing this one module makes them usable in a template.
 */
import { NgModule } from '@angular/core';
import { ImgMultipleSelectComponent } from './img-multiple-select.component';
import { ImgOneSelectComponent } from './img-one-select.component';

const pickers = [ImgMultipleSelectComponent, ImgOneSelectComponent];

@NgModule({ imports: pickers, exports: pickers })
export class ImagePickersModule {}
