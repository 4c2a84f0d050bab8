import { Component, input } from '@angular/core';
import type { InfoItem } from '../../../../api/infomanage';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { ViewNumberConversionPipe } from '../../../shared/text/pipes';

/** The lines below a publication's title. */
export interface PublicationCard {
  name?: string;
  /** The name is that of a running activity, or of one that is over. */
  progress?: 'running' | 'over';
  dates: string;
  place?: string;
}

/** Who has published it, or how it stands, and how it is received: `<button appPublicationCard [info]="…" [card]="…">`. */
@Component({
  selector: '[appPublicationCard]',
  imports: [ResizeImgFullDirective, ViewNumberConversionPipe],
  template: `
    @let publication = info();
    @if (publication.companyLogo; as logo) {
      <span class="logo"><img [resizeImgFull]="logo" alt="" /></span>
    }
    <span class="lines">
      @if (card().name) {
        <b [class]="card().progress ?? 'ellipsis'">{{ card().name }}</b>
      }
      <span class="asides">
        @if (card().dates) {
          <span>{{ card().dates }}</span>
        }
        @if (+(publication.scanNum || 0)) {
          <span>{{ publication.scanNum | viewNumberConversion }}次阅读</span>
        }
        @if (+(publication.enrollNum || 0)) {
          <span>{{ publication.enrollNum | viewNumberConversion }}人报名</span>
        }
      </span>
      @if (card().place) {
        <span class="asides">地址：{{ card().place }}</span>
      }
    </span>
  `,
  styleUrl: './publication-card.scss',
})
export class PublicationCardLines {
  readonly info = input.required<InfoItem>();
  readonly card = input.required<PublicationCard>();
}
