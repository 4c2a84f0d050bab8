/*
 * Uploads the chosen pictures and hands them back together as a list of image blocks. Choosing and
 * uploading come from PicturePage; this class turns the paths into blocks and answers.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../../../core/dialogs';
import { ImagePickersModule } from '../../../../shared/media/pickers/image-pickers.module';
import { PicturePage } from '../../../../shared/media/pickers/picture-page';
import { PageHeader } from '../../../../shared/page-header/page-header';
import { BlockType } from '../../../../shared/publications/body/content-blocks';
import { answerTo } from './new-block';

/** Up to nine pictures for a body. Each becomes a block of its own. */
@Component({
  selector: 'app-add-image',
  imports: [ImagePickersModule, IonContent, PageHeader],
  template: `
    <app-page-header title="选择图片">
      <button type="button" slot="end" (click)="submit()">提交</button>
    </app-page-header>
    <ion-content>
      <section class="card"><img_multiple_select #picker /></section>
    </ion-content>
  `,
})
export default class AddImagePage extends PicturePage {
  private readonly dialogs = inject(Dialogs);

  protected async submit(): Promise<void> {
    const paths = await this.upload();
    // No list at all ends the attempt without a word from here, whereas an empty list means that
    // nothing was chosen and is told to the user.
    if (!paths) return;
    if (!paths.length) return this.dialogs.showToast('添加内容不能为空！');
    // Two paths give two blocks with one picture each. No editFlag is passed, so they count as new
    // blocks.
    const resultsArr = paths.map((imagesSrc) => answerTo(undefined, { contentType: BlockType.IMAGE, imagesSrc }));
    // The other adding pages answer with a single block. isArr marks this answer as one that
    // carries its blocks in resultsArr.
    this.pages.answer('/company-demand-publish/add-image', { resultsArr, isArr: true });
  }
}
