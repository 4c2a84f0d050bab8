/*
 * Shows a company's sections after dropping the parts that have nothing to show. The input stays
 * unchanged, because filtering builds new section objects.
 */
import { Component, computed, inject, input } from '@angular/core';
import { CoveredVideo } from '../../shared/carousel/covered-video';
import { MediaSlides } from '../../shared/carousel/media-slides';
import { CommonUtil } from '../../shared/common-util';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { isEmpty, type Section } from './section';

/** What a company tells of itself: texts, facts, pictures and a film. `<app-company-sections [sections]="…" />` */
@Component({
  selector: 'app-company-sections',
  imports: [CoveredVideo, MediaSlides, ResizeImgFullDirective],
  templateUrl: './company-sections.html',
  styleUrl: './company-sections.scss',
})
export class CompanySections {
  readonly sections = input.required<Section[]>();

  private readonly common = inject(CommonUtil);
  /**
   * A section whose parts are all empty stays in the list with its title and an empty parts array.
   */
  protected readonly shown = computed(() =>
    this.sections().map((section) => ({ ...section, parts: section.parts.filter((part) => !isEmpty(part)) })),
  );

  /**
   * Takes the event's target for an image, so it must be bound to image elements.
   */
  protected enlarge({ target }: Event): void {
    void this.common.enlarge(target as HTMLImageElement);
  }
}
