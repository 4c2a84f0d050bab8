import { inject, Injectable } from '@angular/core';
import type { ApiResult } from './api-result';
import { HttpUtil } from './http-util';

/** Names a place for adverts. */
export interface AdPosition {
  channelSign: string;
  pageSign: string;
  resourceSign: string;
}

@Injectable({ providedIn: 'root' })
export class AdQueryService {
  private readonly http = inject(HttpUtil);

  /** The adverts that stand at a position: `adApplyList`, each with a stored `picturePath`. */
  getAdvertisePostionInfo<Ad = { picturePath: string }>(
    position: AdPosition,
  ): Promise<ApiResult<{ adApplyList: Ad[] }>> {
    return this.http.getData('advertise/advertise/queryadapplybythreeposition', { ...position });
  }
}
