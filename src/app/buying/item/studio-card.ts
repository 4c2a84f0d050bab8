/*
 * Loads the studio behind an item's companyId and shows it with buttons to follow and to visit it.
 * Logo, name and id come from that answer, while the three scores are read from the item itself.
 * An empty card holds the place during loading; if no studio comes, nothing is rendered.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { star, starOutline } from 'ionicons/icons';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { followableStudio } from '../../shared/collecting/collect-and-follow';
import { FollowsDirective } from '../../shared/collecting/follows.directive';
import type { PreparedItem } from '../../shared/goods/prepared-item';
import { loaded } from '../../shared/loading/loaded';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';

/** The design studio that sells an item, to follow and to visit. */
@Component({
  selector: 'app-studio-card',
  imports: [FollowsDirective, IonIcon, ResizeImgFullDirective],
  template: `
    @if (studioInfo.value(); as shown) {
      <div class="card">
        <span class="logo"><img [resizeImgFull]="shown.logoPath" alt="" /></span>
        <b class="ellipsis">{{ shown.studioName }}</b>
        <button type="button" class="button" #follow="follows" [follows]="followed()">
          <span
            ><ion-icon [name]="follow.on() ? 'star' : 'star-outline'" />{{ follow.on() ? '已关注' : '关注店铺' }}</span
          >
        </button>
        <button type="button" class="button main" (click)="goStudioDetailComponent()">进店逛逛</button>
        <p class="scores">
          <span>质量：{{ item().companyScoreQuality }}</span>
          <span>物流：{{ item().companyScoreLogistics }}</span>
          <span>服务：{{ item().companyScoreService }}</span>
        </p>
      </div>
    } @else if (studioInfo.loading()) {
      <div class="card awaited"><p class="scores">&nbsp;</p></div>
    }
  `,
  styleUrl: './seller-card.scss',
})
export class StudioCard {
  readonly item = input.required<PreparedItem>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly router = inject(Router);

  /**
   * Reads companyId through the item signal, so the studio follows the item when another one is
   * passed in. No failure handler is given, so this card adds no message of its own.
   */
  protected readonly studioInfo = loaded(
    () => this.item().companyId,
    (studioId) => this.http.getData('company/studio/querystudioforproduct', { studioId }),
  );
  /**
   * Stays undefined until the studio is there. The follow button sits inside the same condition in
   * the template, so it is created only with a studio to follow.
   */
  protected readonly followed = computed(() => {
    const studio = this.studioInfo.value();
    return studio && followableStudio(studio);
  });

  constructor() {
    addIcons({ star, starOutline });
  }

  protected goStudioDetailComponent(): void {
    // The value is certain here because the button exists only while a studio is shown.
    const { studioId } = this.studioInfo.value()!;
    const defaultHref = this.router.url;
    // The supplier card opens the same route with a supplierCode and no type; here type and
    // studioId tell that page to expect a studio.
    void this.pages.open('/spot-goods-second-page/supplier-detail', { studioId, type: 'studio', defaultHref });
  }
}
