import { booleanAttribute, Directive, inject, type OnInit, input, output } from '@angular/core';
import { BelongType } from '../../../core/constants';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import type { ImageItem } from '../image-item';
import { ImgService } from '../img.service';
import type { UploadMeta } from '../upload-rules';

/** What the pickers for one picture and for many have in common: their records, and the upload of the new ones. */
@Directive()
export abstract class PicturePicker implements OnInit {
  /** Stored paths of the pictures to begin with. Read once. */
  readonly existimg = input<string[] | null>();
  /** The user may crop the picture. */
  readonly allowEdit = input(false, { transform: booleanAttribute });
  /** Uploads at once what was picked. */
  readonly immediateUpload = input(false, { transform: booleanAttribute });

  /** The records, whenever a picture was picked, removed or moved. */
  readonly localImgResults = output<ImageItem[]>();
  /** True from the start of an upload to its end, however it ends. */
  readonly loading = output<boolean>();
  /** The stored paths of all pictures, once every one of them is stored. */
  readonly results = output<string[]>();

  /** In the order of the screen. */
  imageItems: ImageItem[] = [];

  protected readonly images = inject(ImgService);
  protected readonly dialogs = inject(Dialogs);
  private readonly http = inject(HttpUtil);
  private isUploading = false;

  ngOnInit(): void {
    this.initImgItems(this.existimg() ?? []);
  }

  /** Shows stored pictures, unless there are some already. */
  initImgItems(paths: string[]): void {
    if (!this.imageItems.length) this.imageItems = paths.map((path) => ({ imgFilePath: path, isNewAdd: false }));
  }

  /**
   * Uploads the new pictures. What isn't given of the target is taken from the signed-in user.
   * Gives what `results` gives; nothing when a picture didn't arrive: it stays new, and the next upload sends it again.
   */
  async uploadFileMultipleFormData(target: Partial<UploadMeta> = {}): Promise<string[] | undefined> {
    if (this.isBusy()) return undefined;
    this.isUploading = true;
    this.loading.emit(true);
    const isStored = await this.upload(target);
    this.isUploading = false;
    this.loading.emit(false);
    if (!isStored) return undefined;
    const paths = this.imageItems.map((item) => item.imgFilePath);
    this.results.emit(paths);
    return paths;
  }

  /** While an upload is under way nothing can be picked or sent, and the user is told so. */
  protected isBusy(): boolean {
    if (this.isUploading) void this.dialogs.toast('正在上传中请稍后');
    return this.isUploading;
  }

  /** Takes the records over as they are now. */
  protected changeTo(items: ImageItem[]): void {
    this.imageItems = items;
    this.localImgResults.emit(items);
  }

  protected picked(items: ImageItem[]): void {
    this.changeTo(items);
    if (this.immediateUpload()) void this.uploadFileMultipleFormData();
  }

  protected send(addresses: string[], meta: UploadMeta): Promise<string[]> {
    return this.images.uploadFileMultipleFormData(addresses, meta);
  }

  /** True when every picture has its key. */
  private async upload(target: Partial<UploadMeta>): Promise<boolean> {
    const items = this.imageItems.filter((item) => item.isNewAdd);
    if (!items.length) return true;
    const user = this.http.getUserAccess();
    const keys = await this.send(
      items.map((item) => item.imgFilePath),
      {
        companyId: target.companyId || user?.companyId,
        companyType: target.companyType || user?.companyType,
        belongType: target.belongType || BelongType.Product,
      },
    );
    items.forEach((item, index) => {
      if (keys[index]) Object.assign(item, { imgFilePath: keys[index], isNewAdd: false });
    });
    return keys.every(Boolean);
  }
}

/** The record of a picture on this phone. */
export const newItem = (address: string): ImageItem => ({ imgFilePath: address, isNewAdd: true });
