import { inject, Injectable } from '@angular/core';
import { type ApiResult, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';

/** What many users search. */
@Injectable({ providedIn: 'root' })
export class HotTerms {
  private readonly http = inject(HttpUtil);

  /** The platform knows the places that search by numbers. */
  async of(searchPage: number | undefined, pageSize: number): Promise<ApiResult<string[]>> {
    const page = { pageNum: 1, pageSize, searchPage };
    return mapped(await this.http.getData('commons/searchhistory/showhotsearchtermbypage', page), (terms) =>
      terms.flatMap(({ seachValue }) => seachValue || []),
    );
  }
}
