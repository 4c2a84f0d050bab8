import { inject, Injectable } from '@angular/core';
import { HttpUtil } from '../../core/http-util';
import { jpegText } from '../../shared/media/canvas';

/** Has the platform read the front of an identity card. */
@Injectable({ providedIn: 'root' })
export class IdentityCardReader {
  private readonly http = inject(HttpUtil);

  /** The name and the number on the picture at this address, as far as they can be read. */
  async read(address: string): Promise<{ userName?: string; userIdcardNumber?: string }> {
    const idcardOne = await jpegText(address);
    const { success, data } = await this.http.getData('filemanage/ai/idcard', { idcardOne });
    return success ? data : {};
  }
}
