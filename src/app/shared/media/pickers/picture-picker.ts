import { booleanAttribute, DestroyRef, Directive, inject, input, type OnInit, output, signal } from '@angular/core';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { isLocalFile } from '../../../phone/local-address';
import { SeveralPart } from '../../forms/form-part';
import type { ImageItem } from '../image-item';
import { ImgService } from '../img.service';
import { targetFor, type UploadMeta } from '../upload-rules';

/**
 * What the pickers for one picture and for many have in common: their records, and the upload of the new ones.
 *
 * As a field of a form (`formControlName="pictures"`) a picker gives the paths of its pictures, new ones with their
 * address on this phone: `FormUploads` stores these before the form is sent. Elsewhere the page uploads them here.
 */
@Directive()
export abstract class PicturePicker extends SeveralPart implements OnInit {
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

  protected readonly images = inject(ImgService);
  protected readonly dialogs = inject(Dialogs);
  private readonly http = inject(HttpUtil);
  private readonly page = inject(DestroyRef);
  private readonly items = signal<ImageItem[]>([]);
  private readonly uploading = new OneAtATime();

  /** In the order of the screen. */
  get imageItems(): ImageItem[] {
    return this.items();
  }

  set imageItems(items: ImageItem[]) {
    this.items.set(items);
  }

  /** There are other pictures than at first, or they stand in another order. */
  get isChanged(): boolean {
    return this.paths.join() !== (this.existimg() ?? []).join();
  }

  ngOnInit(): void {
    this.initImgItems(this.existimg() ?? []);
  }

  /** Shows stored pictures, unless there are some already. */
  initImgItems(paths: string[]): void {
    if (!this.imageItems.length) this.show(paths);
  }

  /**
   * Uploads the new pictures. What isn't given of the target is taken from the signed-in user.
   * Gives what `results` gives; nothing when a picture didn't arrive: it stays new, and the next upload sends it again.
   */
  async uploadFileMultipleFormData(target?: Partial<UploadMeta>): Promise<string[] | undefined> {
    if (this.isBusy()) return undefined;
    this.loading.emit(true);
    const isStored = await this.uploading.run(() => this.upload(target));
    if (this.page.destroyed) return undefined;
    this.loading.emit(false);
    if (!isStored) return undefined;
    this.results.emit(this.paths);
    return this.paths;
  }

  protected show(paths: string[]): void {
    this.imageItems = paths.map((path) => ({ imgFilePath: path, isNewAdd: isLocalFile(path) }));
  }

  /** While an upload is under way nothing can be picked or sent, and the user is told so. */
  isBusy(): boolean {
    if (this.uploading.busy()) void this.dialogs.showToast('正在上传中请稍后');
    return this.uploading.busy();
  }

  /** Takes the records over as they are now. */
  protected changeTo(items: ImageItem[]): void {
    if (this.page.destroyed) return;
    this.imageItems = items;
    this.giveSeveral(this.paths);
    this.localImgResults.emit(items);
  }

  protected picked(items: ImageItem[]): void {
    this.changeTo(items);
    if (this.immediateUpload()) void this.uploadFileMultipleFormData();
  }

  private get paths(): string[] {
    return this.imageItems.map((item) => item.imgFilePath);
  }

  /** True when every picture has its key. */
  private async upload(target?: Partial<UploadMeta>): Promise<boolean> {
    const items = this.imageItems.filter((item) => item.isNewAdd);
    if (!items.length) return true;
    const addresses = items.map((item) => item.imgFilePath);
    const keys = await this.images.uploadFileMultipleFormData(addresses, targetFor(this.http.getUserAccess(), target));
    items.forEach((item, index) => {
      if (keys[index]) Object.assign(item, { imgFilePath: keys[index], isNewAdd: false });
    });
    this.imageItems = [...this.imageItems];
    this.giveSeveral(this.paths);
    // Another one may have come meanwhile.
    return keys.every(Boolean) && this.upload(target);
  }
}

/** The record of a picture on this phone. */
export const newItem = (address: string): ImageItem => ({ imgFilePath: address, isNewAdd: true });
