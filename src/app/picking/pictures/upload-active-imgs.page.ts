/*
 * Takes several pictures, up to a given number, and answers with their stored paths as one text.
 * Paths come in and go out in the same form, joined by commas. The answer leaves when the picker
 * reports its results, not when the button's handler ends.
 */
import { Component, computed, input, numberAttribute } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { severalOf } from '../../shared/forms/form-part';
import { ImagePickersModule } from '../../shared/media/pickers/image-pickers.module';
import { PicturePage } from '../../shared/media/pickers/picture-page';
import { PageHeader } from '../../shared/page-header/page-header';

/** Pictures for an enrolment or an activity. Those that are picked are stored at once, and end the page. */
@Component({
  selector: 'app-upLoad-activeImgs',
  imports: [ImagePickersModule, IonContent, PageHeader],
  template: `
    <app-page-header title="上传图片" backTo="/tabs/my" />
    <ion-content>
      <section class="card">
        <h2>请上传图片<small>（png/jpg）</small></h2>
        <p class="note">最多上传{{ imgNum() }}张</p>
        <img_multiple_select
          #picker
          class="pictures"
          [existimg]="existImg()"
          [maxImagesCount]="imgNum()"
          immediateUpload
          (results)="getBannerPathResults($event)"
        />
      </section>
    </ion-content>
    <div class="dock"><button type="button" class="button full" (click)="dismiss()">提交</button></div>
  `,
  styleUrl: './single-picture.page.scss',
})
export default class UploadActiveImgsPage extends PicturePage {
  /** Stored paths joined by ",". */
  readonly bannerPathData = input<string>();
  /**
   * A count that arrives as text becomes a number, so "3" gives 3; a missing or unreadable one
   * gives 9.
   */
  readonly imgNum = input(9, { transform: (count: unknown) => numberAttribute(count, 9) });
  protected readonly existImg = computed(() => severalOf(this.bannerPathData()));

  protected dismiss(): void {
    // The result is dropped here, since only getBannerPathResults answers.
    void this.upload();
  }

  protected getBannerPathResults(paths: string[]): void {
    // Two paths "a" and "b" go out as "a,b", an empty list as empty text.
    this.pages.answer('/company-demand-publish/upLoad-activeImgs', paths.join(','));
  }
}
