/*
 * Lets the user put together a list of pictures and hands it back as one text. The picker starts
 * with the pictures passed in, and the line below it counts what it holds at the moment.
 * Confirming uploads through the inherited upload(), checks the lower bound and then answers the
 * page that asked.
 */
import { Component, inject, input, numberAttribute } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../core/dialogs';
import { severalOf } from '../../shared/forms/form-part';
import { ImagePickersModule } from '../../shared/media/pickers/image-pickers.module';
import { PicturePage } from '../../shared/media/pickers/picture-page';
import { PageHeader } from '../../shared/page-header/page-header';

/** Several pictures in the order in which they are to be seen. What they show and how many there may be is the caller's. */
@Component({
  selector: 'app-upload-multiple-page',
  imports: [ImagePickersModule, IonContent, PageHeader],
  template: `
    <app-page-header [title]="pageTitle() || '上传图片组件'" backTo="/tabs/my" />
    <ion-content>
      <section class="card">
        <p>{{ pageDesc() }}</p>
        <img_multiple_select
          #picker
          [existimg]="severalOf(imagesDataIn())"
          [Imgs]="imgs() !== '0'"
          [maxImagesCount]="maxImagesCount()"
        />
        <p>
          已有 <b>{{ picker.imageItems.length }}</b>张/最多{{ maxImagesCount() }}张
        </p>
      </section>
    </ion-content>
    <div class="dock"><button type="button" class="button full" (click)="dismiss()">确定</button></div>
  `,
  styles: `
    p {
      color: var(--ink-3);
      font-size: var(--text-note);
      line-height: 1.5;

      &:first-child:not(:empty) {
        margin-bottom: 0.2rem;
      }

      &:last-child {
        margin-top: 0.2rem;
        text-align: right;
      }
    }

    b {
      color: var(--accent);
    }
  `,
})
export default class UploadMultiplePage extends PicturePage {
  readonly imagesDataIn = input<string>();
  /**
   * The transform accepts text as well as numbers: '6' becomes 6, while a missing or non-numeric
   * value falls back to 9.
   */
  readonly maxImagesCount = input(9, { transform: (count: unknown) => numberAttribute(count, 9) });
  /** Fewer are too few, but none will do. */
  readonly minImagesCount = input(0, { transform: (count: unknown) => numberAttribute(count, 0) });
  readonly pageTitle = input<string>();
  readonly pageDesc = input<string>();
  /** "0": single pictures alone can be taken from the album. */
  readonly imgs = input<string>();

  private readonly dialogs = inject(Dialogs);
  /**
   * A template reaches only members of its class, so the imported function needs a field.
   */
  protected readonly severalOf = severalOf;

  protected async dismiss(): Promise<void> {
    const paths = await this.upload();
    // Stops only when upload() gives no list at all. An empty list is truthy and goes on, which
    // lets the user hand back no pictures.
    if (!paths) return;
    const least = this.minImagesCount();
    // With a minimum of 3, two pictures bring the message and leave the page open, while none or
    // three pass.
    if (paths.length && paths.length < least) return this.dialogs.showToast(`终端形象图片最少上传${least}张`);
    // The commas keep the order of the list; an empty list becomes an empty text.
    this.pages.answer('/company-info/upload-multiple-page', paths.join(','));
  }
}
