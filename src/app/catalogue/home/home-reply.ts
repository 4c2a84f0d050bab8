import { inject, Injectable } from '@angular/core';
import type { HomeConfig } from '../../../api/product';
import type { ApiResult } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';

/** Whether this run begins with the home tab, as most do. */
export const beginsAtHome = (): boolean =>
  ['/', '/tabs', '/tabs/index'].includes(location.pathname) && localStorage.getItem('firstIn') === '1';

/** What the home tab is made of. It is on its way as soon as this service is there, which may be long before the tab. */
@Injectable({ providedIn: 'root' })
export class HomeReply {
  private readonly http = inject(HttpUtil);
  private early: Promise<ApiResult<HomeConfig>> | undefined = this.ask();

  /** The early reply for whoever comes first, and a new one for all others. */
  take(): Promise<ApiResult<HomeConfig>> {
    const reply = this.early ?? this.ask();
    this.early = undefined;
    return reply;
  }

  private ask(): Promise<ApiResult<HomeConfig>> {
    return this.http.getData('product/spottradeditem/apphomeitems');
  }
}
