/*
 * Fetches settings of the platform and spares repeated requests. Each getter names a key and a way
 * to ask; `kept` answers from sessionStorage while the entry is fresh, else joins a request under
 * way or starts one through `ask`. Only successes are stored, so a failure is followed by a new
 * try.
 */
import { inject, Injectable } from '@angular/core';
import type { OrderConstants } from '../../api/selling';
import { type ApiResult, failed, succeeded } from '../core/api-result';
import { HttpUtil } from '../core/http-util';
import { readJson } from '../shared/text/json';
import type { Standard } from './standards/choice';

const KEPT_FOR = 30 * 60_000;

/** What the platform sets for all sellers. It is kept for half an hour, whichever page has asked. */
@Injectable({ providedIn: 'root' })
export class SellingConstants {
  private readonly http = inject(HttpUtil);
  private readonly asked = new Map<string, Promise<ApiResult<unknown>>>();

  /** The specs that it offers for products. */
  getProductDefaultStandards(): Promise<ApiResult<Standard[]>> {
    return this.kept('ProductDefaultStandards', async () => {
      const constantName = 'PRODUCT_SPECIFICATIONS';
      const reply = await this.http.getData('commons/constant/queryconstantdatabyname', { constantName });
      if (!reply.success) return reply;
      const { constantValue } = reply.data;
      const tree = typeof constantValue === 'string' ? readJson<Standard[]>(constantValue) : constantValue;
      // Text that doesn't yield a list becomes a failure here, before `ask` could store it for
      // half an hour.
      return Array.isArray(tree) ? succeeded(tree) : failed();
    });
  }

  /** What new offers pay back. */
  getProductConstant(): Promise<ApiResult<OrderConstants>> {
    return this.kept('ProductConstant', () => this.http.getData('commons/constant/getorderrelevantinformation'));
  }

  private kept<T>(key: string, ask: () => Promise<ApiResult<T>>): Promise<ApiResult<T>> {
    const known = readJson<{ value: T; timestamp: number }>(sessionStorage.getItem(key));
    if (known && Date.now() - known.timestamp < KEPT_FOR) return Promise.resolve(succeeded(known.value));
    // Callers that come while a request runs get the same promise, so two pages at once cause one
    // request.
    const asked = (this.asked.get(key) as Promise<ApiResult<T>> | undefined) ?? this.ask(key, ask);
    this.asked.set(key, asked);
    return asked;
  }

  private async ask<T>(key: string, ask: () => Promise<ApiResult<T>>): Promise<ApiResult<T>> {
    const result = await ask();
    // Removed after success and failure alike: later callers then find the stored value or ask
    // anew. It runs only after the await, so `kept` has set the entry by then.
    this.asked.delete(key);
    if (result.success) sessionStorage.setItem(key, JSON.stringify({ value: result.data, timestamp: Date.now() }));
    return result;
  }
}
