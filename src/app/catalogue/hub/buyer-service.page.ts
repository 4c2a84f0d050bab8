/*
 * Shows one tall picture under a header whose button shares the page. The image's ratio reserves
 * its height before it has loaded: at a width of 375 pixels that is 990. The alt text carries the
 * picture's message for those who can't see it.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { CommonUtil } from '../../shared/common-util';
import { PageHeader } from '../../shared/page-header/page-header';
import { ShareButton } from '../../shared/page-header/share-button';

/** Tells of the buyers who choose goods for a shop. A picture carries all of it. */
@Component({
  selector: 'app-buyer-service',
  imports: [IonContent, PageHeader, ShareButton],
  template: `
    <app-page-header title="买手服务" backTo="/">
      <button appShare slot="end" (click)="sharePage()"></button>
    </app-page-header>
    <ion-content>
      <img
        src="assets/spot-goods/buyer-service.jpg"
        alt="买手1v1对接：选款、比价、验货、跟单。告诉专属客服您的店，收到选款单，确认后下单。"
      />
    </ion-content>
  `,
  styles: `
    img {
      width: 100%;
      aspect-ratio: 750 / 1980;
    }
  `,
})
export default class BuyerServicePage {
  private readonly common = inject(CommonUtil);

  protected sharePage(): void {
    // Not awaited, as nothing on the page depends on how the sharing ends.
    void this.common.sharePage({
      title: '买手服务',
      digest: '买手1v1对接',
      picture: 'assets/spot-goods/buyer_service_share_img.png',
      miniPath: 'buyer-service/buyer-service',
    });
  }
}
