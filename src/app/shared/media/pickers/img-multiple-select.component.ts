/*
 * Lets the user fill a form field with several pictures from the camera or the album, up to a
 * limit. New addresses are cut to the free places, made into items and handed to the base class
 * through picked; removing and dragging hand it a changed list through changeTo. Uploading is the
 * base class's work too, with a message added here when something new was sent.
 */
import { booleanAttribute, Component, input, numberAttribute } from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { closeCircleOutline, imageOutline } from 'ionicons/icons';
import { type Move, moved, SortableList } from '../../lists/sortable-list.directive';
import { type ImageItem, ownWidths, UPLOAD_WIDTH } from '../image-item';
import { ResizeImgFullDirective } from '../resize-img-full.directive';
import type { UploadMeta } from '../upload-rules';
import { newItem, PicturePicker } from './picture-picker';

const MOST_PICTURES = 9;

/** Several pictures, three to a row, put in order by dragging. */
@Component({
  selector: 'img_multiple_select',
  imports: [IonIcon, ResizeImgFullDirective, SortableList],
  templateUrl: './img-multiple-select.component.html',
  styleUrls: ['./tiles.scss', './img-multiple-select.component.scss'],
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: ImgMultipleSelectComponent, multi: true }],
})
export class ImgMultipleSelectComponent extends PicturePicker {
  /** Nine when it is below one. */
  readonly maxImagesCount = input(MOST_PICTURES, { transform: numberAttribute });
  /** Offers the album twice: for one picture and for several. */
  readonly Imgs = input(true, { transform: booleanAttribute });
  /** "styleImg" is one tile wide, and takes no more once it has a picture. */
  readonly type = input<'other' | 'styleImg'>('other');
  /** Wider pictures are shrunk to it before they are sent. */
  readonly imgWidth = input(UPLOAD_WIDTH, { transform: numberAttribute });

  constructor() {
    super();
    addIcons({ closeCircleOutline, imageOutline });
  }

  async getPicture(): Promise<void> {
    if (this.isBusy()) return;
    const free = this.most - this.imageItems.length;
    // Below zero when the field already holds more than the limit, hence no test for exactly 0.
    if (free < 1) return this.tellFull();

    const album = () => this.images.openCamerPhotolibrary();
    const ways: Record<string, () => Promise<string | string[] | undefined>> = {
      拍照: () => this.images.startCamera(this.allowEdit()),
    };
    if (!this.Imgs()) ways['从手机相册选择'] = album;
    else {
      ways['从手机相册选择（单张）'] = album;
      // The picker gets the free places, not the limit: with 7 of 9 taken it is told 2.
      if (this.most > 1) ways['从手机相册选择（多张）'] = () => this.images.openImgPicker(free);
    }
    // One address, a list or nothing all become a flat list: 'a' gives ['a'], undefined gives [].
    const addresses = [(await this.dialogs.follow('选择', ways)) ?? []].flat();
    if (!addresses.length) return this.touched();
    // With 2 places free and 3 addresses, the first 2 are still taken and the user is told about
    // the limit.
    if (addresses.length > free) this.tellFull();
    const taken = addresses.slice(0, free);
    if (this.imgWidth() !== UPLOAD_WIDTH) for (const address of taken) ownWidths.set(address, this.imgWidth());
    this.picked([...this.imageItems, ...taken.map(newItem)]);
  }

  override async uploadFileMultipleFormData(target?: Partial<UploadMeta>): Promise<string[] | undefined> {
    // Read before the upload, so that it tells of the items as they stood when it began.
    const hasNew = this.imageItems.some((item) => item.isNewAdd);
    const paths = await super.uploadFileMultipleFormData(target);
    if (paths && hasNew) void this.dialogs.showToast('图片上传完成');
    return paths;
  }

  protected remove(item: ImageItem): void {
    // Compares the objects, not their addresses: a second item with the same picture stays.
    this.changeTo(this.imageItems.filter((other) => other !== item));
  }

  protected move(move: Move): void {
    this.changeTo(moved(this.imageItems, move));
  }

  private tellFull(): void {
    void this.dialogs.showToast('已达到图片总数量，不能再添加了');
  }

  /**
   * Text that isn't a number arrives as NaN, which fails the comparison and so gives nine as well.
   */
  private get most(): number {
    return this.maxImagesCount() >= 1 ? this.maxImagesCount() : MOST_PICTURES;
  }
}
