import { inject, Injectable } from '@angular/core';
import { ApiResult } from '../core/api-result';
import { HttpUtil } from '../core/http-util';

/** One option of a static list. Forms show, compare and store its name. */
export interface StaticOption {
  name: string;
  value: string;
}

/** A class of spot goods; the top ones are the clothing lines. */
export interface GoodsClass {
  name: string;
  value: string;
  /** 1 while the class is in use. */
  state: number;
  childList?: GoodsClass[] | null;
  remarks?: string;
  extern?: unknown;
}

/** The option lists and the class tree that the platform hands out. Each is asked for once; a failure is asked again. */
@Injectable({ providedIn: 'root' })
export class StaticLists {
  private readonly http = inject(HttpUtil);
  private readonly asked = new Map<string, Promise<ApiResult>>();

  /** The options of a key such as "design_style" or "range_age". */
  options<Option extends object = StaticOption>(type: string): Promise<ApiResult<Option[]>> {
    return this.once(type, () => this.http.getData('commons/staticdata/querystaticdatabykey', { type }));
  }

  classTree(): Promise<ApiResult<GoodsClass[]>> {
    return this.once('', () => this.http.getData('commons/staticdata/queryspotgoodsclass'));
  }

  /** Everybody gets a copy: screens reorder the lists and mark what is chosen in them. */
  private async once<Row>(key: string, ask: () => Promise<ApiResult<Row[]>>): Promise<ApiResult<Row[]>> {
    const asked = this.asked.get(key) ?? ask();
    this.asked.set(key, asked);
    const { success, data, error } = await asked;
    if (!success && this.asked.get(key) === asked) this.asked.delete(key);
    return new ApiResult(success, success ? structuredClone(data || []) : [], error);
  }
}
