import { inject, Injectable } from '@angular/core';
import { Dialogs } from '../../core/dialogs';
import { OneAtATime } from '../../core/one-at-a-time';
import { pause } from '../../core/pause';
import { copyText } from '../../phone/clipboard';
import { saveToGallery } from '../../phone/gallery';
import { drawn, loadPicture } from '../media/canvas';
import { ImgService } from '../media/img.service';

export interface Download {
  /** Stored path or address. */
  url: string;
  isSelect: boolean;
}

/** The gallery needs a moment between two pictures. */
const PAUSE = 800;

/** Saves pictures to the gallery. */
@Injectable({ providedIn: 'root' })
export class PictureDownloads {
  private readonly dialogs = inject(Dialogs);
  private readonly images = inject(ImgService);
  private readonly saving = new OneAtATime();

  /** Saves the chosen ones and copies the product's description. True when all of them are in the gallery. */
  async save(pictures: Download[], description: string): Promise<boolean> {
    const chosen = pictures.filter(({ isSelect }) => isSelect);
    if (!chosen.length) {
      void this.dialogs.showToast('请选择图片');
      return false;
    }
    // On a slow line they may take longer than the screen is covered.
    if (this.saving.busy()) void this.dialogs.showToast('正在下载中请稍后');
    return !!(await this.saving.run(() => this.saveAll(chosen, description)));
  }

  /** Saves a single picture, such as somebody's QR code. */
  async saveOne(url: string): Promise<void> {
    await this.saving.run(async () => {
      try {
        if (await saveToGallery(await this.load(url))) void this.dialogs.showToast('保存成功');
      } catch (error) {
        console.warn('A picture can’t be saved', error);
        void this.dialogs.showToast('保存失败');
      }
    });
  }

  private async saveAll(pictures: Download[], description: string): Promise<boolean> {
    void copyText(description).catch(() => undefined);
    const closeLoading = await this.dialogs.loading(30_000);
    try {
      for (const [index, { url }] of pictures.entries()) {
        const picture = await this.load(url);
        if (index) await pause(PAUSE);
        if (!(await saveToGallery(picture))) return false;
      }
    } catch (error) {
      console.warn('A picture can’t be saved', error);
      void this.dialogs.showToast('保存失败');
      return false;
    } finally {
      closeLoading();
    }
    void this.dialogs.showToast('下载成功。商品标题已经复制，分享时可直接粘贴');
    return true;
  }

  /** The picture as it is stored, as data address. */
  private async load(url: string): Promise<string> {
    const picture = await loadPicture(await this.images.displayAddress(url), true);
    return drawn(picture, { width: picture.naturalWidth, height: picture.naturalHeight }).toDataURL('image/png');
  }
}
