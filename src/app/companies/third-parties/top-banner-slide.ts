import { Component, inject, input } from '@angular/core';
import type { AdApply, AdPosition } from '../../../api/advertise';
import { AdQueryService } from '../../core/ad-query.service';
import { mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { openInApp } from '../../phone/in-app-browser';
import { advertTarget } from '../../shared/adverts/advert-target';
import { Carousel } from '../../shared/carousel/carousel';
import { loaded } from '../../shared/loading/loaded';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';

/** The adverts of one place. Nothing where it has none. */
@Component({
  selector: 'top-banner-slide',
  imports: [Carousel, ResizeImgFullDirective],
  template: `
    @if (slides.value()?.length) {
      <app-carousel [items]="slides.value()!" period="5000" dots>
        <ng-template let-advert>
          <button type="button" [attr.aria-label]="advert.adName" (click)="onSlideClick(advert)">
            <img [resizeImgFull]="advert.picturePath" alt="" />
          </button>
        </ng-template>
      </app-carousel>
    } @else if (isInitShowOne() === 'true') {
      <div><img src="assets/icon/img_icon_loading_16_9.png" alt="" /></div>
    } @else if (slides.loading()) {
      <div></div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    div,
    button {
      display: block;
      width: 100%;
      aspect-ratio: 750 / 300;
      background: var(--line);
    }
    div > img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
})
export class TopBannerSlide {
  readonly place = input.required<AdPosition>();
  /** "true" shows a placeholder for as long as there are none. */
  readonly isInitShowOne = input('false');

  private readonly ads = inject(AdQueryService);
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);

  protected readonly slides = loaded(this.place, async (place) =>
    mapped(await this.ads.getAdvertisePostionInfo(place), ({ adApplyList }) => adApplyList ?? []),
  );

  protected onSlideClick(advert: AdApply): void {
    if (!this.http.loginAlert()) return;
    const target = advertTarget(advert);
    if (target && 'address' in target) void openInApp(target.address);
    else if (target) void this.pages.openWith(target.route, target.params);
  }
}
