import { inject, Injectable } from '@angular/core';
import { HttpUtil } from '../../core/http-util';

export const isVideo = (path: string): boolean => /\.(mp4|mov|MP4|MOV)/.test(path);

/** The first pictures of stored videos. */
@Injectable({ providedIn: 'root' })
export class VideoCovers {
  private readonly http = inject(HttpUtil);

  /** The address of a picture, ready to be shown; empty when there is none. */
  async firstPicture(videoPath: string): Promise<string> {
    const { success, data } = await this.http.getData('filemanage/ossfile/getvideofirstpicture', { videoPath });
    return (success && data.firstPicture) || '';
  }
}
