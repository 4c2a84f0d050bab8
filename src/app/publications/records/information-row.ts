import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';

/** A publication among a user's own records: its publisher's logo, and beside it what the page puts in. */
@Component({
  selector: 'button[appInformationRow]',
  imports: [ResizeImgFullDirective],
  template: `
    <span class="pic"><img src="assets/icon/tmsr_logo.png" [resizeImgFull]="picture()" alt="" /></span>
    <span class="words"><ng-content /></span>
  `,
  styleUrl: './information-row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { type: 'button', class: 'row' },
})
export class InformationRow {
  readonly picture = input<string | null>();
}
