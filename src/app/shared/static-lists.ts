import { inject, Injectable } from '@angular/core';
import type { SpotGoodsClass, StaticDataKey, StaticOption } from '../../api/commons';
import { type ApiResult, failed, mapped } from '../core/api-result';
import { HttpUtil } from '../core/http-util';

/**
 * The option lists and the class tree that the platform hands out. Each is asked for once, and again after a failure or an
 * empty answer.
 */
@Injectable({ providedIn: 'root' })
export class StaticLists {
  private readonly http = inject(HttpUtil);
  private readonly asked = new Map<string, Promise<ApiResult<unknown>>>();

  options(type: StaticDataKey): Promise<ApiResult<StaticOption[]>> {
    return this.once(type, () => this.http.getData('commons/staticdata/querystaticdatabykey', { type }));
  }

  /** An empty one counts as none. */
  classTree(): Promise<ApiResult<SpotGoodsClass[]>> {
    return this.once('', async () => {
      const classes = await this.http.getData('commons/staticdata/queryspotgoodsclass');
      return classes.success && !classes.data.length ? failed() : classes;
    });
  }

  /** Everybody gets a copy: screens reorder the lists and mark what is chosen in them. */
  private async once<Row>(key: string, ask: () => Promise<ApiResult<Row[]>>): Promise<ApiResult<Row[]>> {
    const asked = (this.asked.get(key) as ReturnType<typeof ask> | undefined) ?? ask();
    this.asked.set(key, asked);
    const result = await asked;
    const isThere = result.success && result.data.length;
    if (!isThere && this.asked.get(key) === asked) this.asked.delete(key);
    return mapped(result, (rows) => structuredClone(rows));
  }
}
