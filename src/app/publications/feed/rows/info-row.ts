import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { InfoItem } from '../../../../api/infomanage';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { DateFormatSimplePipe, InfoTypeConversionPipe, ViewNumberConversionPipe } from '../../../shared/text/pipes';
import { infoRowView } from './info-row-view';

/** A publication in a list: `<button appInfoRow [info]="info" (click)="open(info)"></button>` */
@Component({
  selector: 'button[appInfoRow]',
  imports: [DateFormatSimplePipe, InfoTypeConversionPipe, ResizeImgFullDirective, ViewNumberConversionPipe],
  templateUrl: './info-row.html',
  styleUrl: './info-row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { type: 'button' },
})
export class InfoRow {
  readonly info = input.required<InfoItem>();
  /** Shows when it was published, also where it has been brought to the top since. */
  readonly firstDate = input(false, { transform: booleanAttribute });

  protected readonly view = computed(() => infoRowView(this.info()));
  protected readonly date = computed(() => (!this.firstDate() && this.info().refreshDate) || this.info().passDate);
}
