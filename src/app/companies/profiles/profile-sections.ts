/*
 * Draws a list of sections, each with a title and tag, followed by whichever of text, picture,
 * facts, slides and film it has. Empty lists and missing values leave no element behind. The order
 * of these blocks is fixed by the template and not by the data.
 */
import { Component, inject, input } from '@angular/core';
import { CoveredVideo } from '../../shared/carousel/covered-video';
import { MediaSlides } from '../../shared/carousel/media-slides';
import { CommonUtil } from '../../shared/common-util';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import type { ProfileSection } from './profile';

/** What a company tells of itself: texts, facts, pictures and a film. */
@Component({
  selector: 'app-profile-sections',
  imports: [CoveredVideo, MediaSlides, ResizeImgFullDirective],
  template: `
    @for (section of sections(); track section.title) {
      <section>
        <h2>
          {{ section.title }} <small>{{ section.tag }}</small>
        </h2>
        @if (section.text) {
          <p>{{ section.text }}</p>
        }
        @if (section.picture; as picture) {
          <img class="in-gallery" [resizeImgFull]="picture" [isResize]="false" alt="" (click)="enlarge($event)" />
        }
        @if (section.facts?.length) {
          <dl>
            @for (fact of section.facts; track $index) {
              @if (fact.value === undefined) {
                <dt class="heading">{{ fact.label }}</dt>
              } @else {
                <dt>{{ fact.label }}</dt>
                <dd>{{ fact.value }}</dd>
              }
            }
          </dl>
        }
        @if (section.pictures?.length) {
          <app-media-slides [paths]="section.pictures!" />
        }
        @if (section.film?.path; as path) {
          <app-covered-video [path]="path" [picture]="section.film!.picture || undefined" />
        }
      </section>
    }
  `,
  styleUrl: './sections.scss',
})
export class ProfileSections {
  /**
   * Sections are tracked by title, so titles should be unique within one list. A fact whose value
   * is undefined becomes a heading across the list; an empty string or null still gives an
   * ordinary row.
   */
  readonly sections = input.required<ProfileSection[]>();
  private readonly common = inject(CommonUtil);

  /**
   * The click listener is on the img, so the target is the picture that was tapped, whichever
   * section it belongs to.
   */
  protected enlarge({ target }: Event): void {
    void this.common.enlarge(target as HTMLImageElement);
  }
}
