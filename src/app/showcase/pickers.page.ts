/*
 * Shows the picker for many pictures and the picker for one, with what they report: the number of
 * local pictures and the keys that were stored. The query fills the first picker and sets its
 * limit, once, when the page is built. The buttons for saving call the pickers through their
 * template references, and the answers come back as (results) events, while the video button asks
 * ImgService itself. All of them write to `stored`, so the page shows just the latest answer.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { BelongType } from '../core/constants';
import { ImgService } from '../shared/media/img.service';
import { ImagePickersModule } from '../shared/media/pickers/image-pickers.module';

/** The picture pickers in a form, with the stored pictures of its query: /pickers?key=a.jpg. */
@Component({
  selector: 'app-pickers',
  imports: [ImagePickersModule, IonContent],
  template: `
    <ion-content>
      <p class="note">产品图片</p>
      <div class="form">
        <img_multiple_select
          #many
          [existimg]="keys"
          [maxImagesCount]="most"
          (results)="stored = $event"
          (localImgResults)="count = $event.length"
        />
      </div>
      <p class="note">营业执照</p>
      <div class="form one"><img_one_select #one (results)="stored = $event" /></div>
      <p class="note" id="count">{{ count }}</p>
      <p class="note" id="stored">{{ stored.join(' ') }}</p>
      <div class="form">
        <button class="field" (click)="video()">视频</button>
        <button class="field" (click)="many.uploadFileMultipleFormData()">保存图片</button>
        <button class="field" (click)="one.uploadFileMultipleFormData({ belongType: company })">保存执照</button>
      </div>
    </ion-content>
  `,
  styles: `
    .form {
      padding: var(--edge);
    }

    .one img_one_select {
      width: 3rem;
      height: 2rem;
    }
  `,
})
export default class PickersPage {
  private readonly images = inject(ImgService);
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  protected readonly keys = this.query.getAll('key');
  /**
   * Without `most` in the query the limit is 9; with ?most=3 it is 3.
   */
  protected readonly most = Number(this.query.get('most') ?? 9);
  protected readonly company = BelongType.Company;
  protected count = this.keys.length;
  protected stored: string[] = [];

  protected async video(): Promise<void> {
    const key = await this.images.selectVideo({ belongType: BelongType.Company });
    // Without a key the list is emptied, so an earlier answer doesn't stay on the page.
    this.stored = key ? [key] : [];
  }
}
