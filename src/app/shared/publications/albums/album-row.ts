import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Code } from '../../../../api/call';
import { ResizeImgFullDirective } from '../../media/resize-img-full.directive';

/** An album of the classroom in a list. What stands in it comes below its title. */
@Component({
  selector: 'button[appAlbumRow]',
  imports: [ResizeImgFullDirective],
  template: `
    <span class="cover"><img src="assets/icon/img_icon_loading_1_1.png" [resizeImgFull]="cover()" alt="" /></span>
    <span class="words">
      <b class="two-lines">{{ name() }}</b>
      <span class="ellipsis">{{ publisher() }}</span>
      <span class="foot"><ng-content /></span>
    </span>
  `,
  styleUrl: './album-row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { type: 'button' },
})
export class AlbumRow {
  readonly name = input<string>();
  readonly cover = input<string | null>();
  readonly publisher = input<string>();
}

/** "9999", "1W", "1.2W": how often an album was played. */
export function playCount(count: Code | undefined): string {
  return Number(count) >= 10_000 ? `${Math.round(Number(count) / 1000) / 10}W` : String(count ?? 0);
}
