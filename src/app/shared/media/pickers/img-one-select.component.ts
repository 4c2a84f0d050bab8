/*
 * A button for at most one picture, which also serves as a form control. A tap asks for an
 * address, wraps it as a new record and hands it to the inherited `picked`, which replaces the
 * whole list, informs the form and, with `immediateUpload`, starts the upload. The template draws
 * the first record alone.
 */
import { Component } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add } from 'ionicons/icons';
import { ResizeImgDirective } from '../resize-img.directive';
import { newItem, PicturePicker } from './picture-picker';

/** One picture, which a new one replaces. It fills the box that it is put in. */
@Component({
  selector: 'img_one_select',
  imports: [IonIcon, ResizeImgDirective],
  template: `
    <button
      type="button"
      aria-label="上传图片"
      [class.filled]="imageItems.length"
      [disabled]="disabled()"
      (click)="getPicture()"
    >
      @if (imageItems[0]; as item) {
        <img [resizeImg]="item.imgFilePath" isFitCenter="true" alt="" />
      } @else {
        <ion-icon name="add" />
        <span>上传图片</span>
      }
    </button>
  `,
  styleUrls: ['./tiles.scss', './img-one-select.component.scss'],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: ImgOneSelectComponent, multi: true }],
})
export class ImgOneSelectComponent extends PicturePicker {
  constructor() {
    super();
    addIcons({ add });
  }

  /**
   * Goes through `changeTo`, so that the form and `localImgResults` get the empty list too.
   */
  resetImg(): void {
    this.changeTo([]);
  }

  async getPicture(): Promise<void> {
    if (this.isBusy()) return;
    const address = await this.images.showPicActionSheet(this.allowEdit());
    // Without an address the present picture stays.
    if (address) this.picked([newItem(address)]);
    else this.touched();
  }
}
