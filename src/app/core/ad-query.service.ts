import { inject, Injectable } from '@angular/core';
import type { AdApply, AdPosition } from '../../api/advertise';
import type { ApiResult } from './api-result';
import { HttpUtil } from './http-util';

@Injectable({ providedIn: 'root' })
export class AdQueryService {
  private readonly http = inject(HttpUtil);

  /** The adverts that stand at a position: `adApplyList`, each with a stored `picturePath`. */
  getAdvertisePostionInfo(position: AdPosition): Promise<ApiResult<{ adApplyList?: AdApply[] | null }>> {
    return this.http.getData('advertise/advertise/queryadapplybythreeposition', { ...position });
  }
}
