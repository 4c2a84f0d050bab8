/*
 * Shows a company's picture at full width and lays the content projected by the page over its
 * lower edge. That overlay takes no pointer events, so a tap on a label reaches the picture
 * beneath and enlarges it as well.
 */
import { Component, inject, input } from '@angular/core';
import { CommonUtil } from '../../shared/common-util';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';

/** The picture at the top of a company's page, with what the page puts over its foot. A tap enlarges it. */
@Component({
  selector: 'app-profile-banner',
  imports: [ResizeImgFullDirective],
  template: `
    <img class="in-gallery" [resizeImgFull]="picture()" [isResize]="false" alt="" (click)="enlarge($event)" />
    <div><ng-content /></div>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      background: var(--line);
    }
    img {
      width: 100%;
      height: auto;
      aspect-ratio: auto 16 / 9;
    }
    div {
      position: absolute;
      right: var(--edge);
      bottom: 0.2rem;
      left: var(--edge);
      display: flex;
      gap: 0.16rem;
      pointer-events: none;
    }
    div ::ng-deep > * {
      max-width: 100%;
      padding: 0 0.2rem;
      border-radius: 0.24rem;
      color: var(--on-accent);
      background: var(--shade);
      font-size: var(--text-note);
      line-height: 0.48rem;
    }
  `,
})
export class ProfileBanner {
  readonly picture = input.required<string>();
  private readonly common = inject(CommonUtil);

  /**
   * The listener sits on the img itself, which has no children, so the target is that very element
   * and the cast holds. Moving the listener to a wrapper would break this.
   */
  protected enlarge({ target }: Event): void {
    void this.common.enlarge(target as HTMLImageElement);
  }
}
