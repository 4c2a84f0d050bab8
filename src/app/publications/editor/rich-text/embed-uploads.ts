import { inject, Injectable } from '@angular/core';
import { BelongType } from '../../../core/constants';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { ImgService } from '../../../shared/media/img.service';
import { mediaLength } from '../../../shared/media/media-length';
import { targetFor, type UploadMeta } from '../../../shared/media/upload-rules';
import { VideoCovers } from '../../../shared/media/video-covers';
import type { EmbedValues } from '../../../shared/publications/body/embeds';
import { toTime } from '../../../shared/text/times';

/** Gets pictures, videos and sounds for a body from this phone, stores them, and gives what their blocks are made of. */
@Injectable({ providedIn: 'root' })
export class EmbedUploads {
  private readonly images = inject(ImgService);
  private readonly covers = inject(VideoCovers);
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);

  async picture(): Promise<string[]> {
    const picture = await this.images.openCamerPhotolibrary();
    return picture ? this.store([picture]) : [];
  }

  /** Up to nine, in the order in which they were picked. */
  async pictures(): Promise<string[]> {
    const pictures = await this.images.openImgPicker();
    return pictures.length ? this.store(pictures) : [];
  }

  async video(): Promise<EmbedValues['videoBox'][]> {
    const path = await this.images.selectVideo(this.target(BelongType.Company));
    if (!path) return [];
    const [src, poster] = await Promise.all([this.addressOf(path), this.covers.firstPicture(path)]);
    if (!poster) void this.dialogs.showToast('获取视频封面图失败');
    return [{ src, poster }];
  }

  async audio(): Promise<EmbedValues['audiobox'][]> {
    const sound = await this.images.selectAudio(this.target(BelongType.Other));
    if (!sound) return [];
    const src = await this.addressOf(sound.path);
    return [{ src, duration: toTime(await mediaLength(src)), fileName: sound.fileName }];
  }

  /** The user has heard of pictures that didn't arrive; the others are taken. */
  private async store(pictures: string[]): Promise<string[]> {
    const keys = await this.images.uploadFileMultipleFormData(pictures, this.target(BelongType.Product));
    return Promise.all(keys.filter(Boolean).map((key) => this.addressOf(key)));
  }

  /** What can't be shown now is stored all the same. */
  private async addressOf(key: string): Promise<string> {
    return (await this.images.displayAddress(key, { longLived: true })) || key;
  }

  private target(belongType: BelongType): UploadMeta {
    return targetFor(this.http.getUserAccess(), { belongType });
  }
}
