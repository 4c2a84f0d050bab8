/*
 * Gathers standalone directives, so that a component gets them with a single import.
 */
import { NgModule } from '@angular/core';
import { InputFilterDirective } from '../input/input-filter.directive';
import { FilterSlidesHeightDirective } from './filter-slides-height.directive';
import { FilterVideoHeightDirective } from './filter-video-height.directive';
import { LazyLoadBgDirective } from './lazy-load-bg.directive';
import { OssSignDirective } from './oss-sign.directive';
import { ResizeImgDirective } from './resize-img.directive';
import { ResizeImgFullDirective } from './resize-img-full.directive';

/**
 * Serves as both imports and exports: a directive has to be in both to reach the templates of
 * those who import the module, and one list keeps the two alike.
 */
const directives = [
  FilterSlidesHeightDirective,
  FilterVideoHeightDirective,
  InputFilterDirective,
  LazyLoadBgDirective,
  OssSignDirective,
  ResizeImgDirective,
  ResizeImgFullDirective,
];

/** Stored pictures and videos on any element, and the filter of input fields. */
@NgModule({ imports: directives, exports: directives })
export class DirectivesModule {}
