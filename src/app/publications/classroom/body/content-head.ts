import { Component, input } from '@angular/core';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { relativeTime } from '../../../shared/text/times';
import { Abstract } from './abstract';

/** Over what there is to read: title, cover, where it comes from and when, and within it what the page adds to that. */
@Component({
  selector: 'app-content-head',
  imports: [Abstract, ResizeImgFullDirective],
  template: `
    <h1 class="two-lines">{{ title() }}</h1>
    <div>
      <span class="cover"><img src="assets/icon/img_icon_loading_1_1.png" [resizeImgFull]="cover()" alt="" /></span>
      <span>
        <b class="ellipsis">{{ name() }}</b>
        <span class="asides">
          <time>{{ relativeTime(date()) }}</time>
          <ng-content />
        </span>
      </span>
      <ng-content select="[slot=end]" />
    </div>
    @if (abstract(); as abstract) {
      <app-abstract>{{ abstract }}</app-abstract>
    }
  `,
  styleUrl: './content-head.scss',
})
export class ContentHead {
  readonly title = input.required<string>();
  readonly name = input<string>();
  readonly date = input<string>();
  readonly cover = input<string | null>();
  readonly abstract = input<string | null>();

  protected readonly relativeTime = relativeTime;
}
