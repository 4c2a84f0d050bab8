import { inject, Injectable } from '@angular/core';
import { settings } from '../../../settings/settings';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';

const FAILED = '短连接获取失败';
/** What a phone on a poor network may take before a service counts as failed. */
const TIME_LIMIT = 15_000;

/** What the first service answers: 0 for a success. */
interface FirstReply {
  Code: number;
  ShortUrl?: string;
  LongUrl?: string;
}

/** Short links from one of two outside services. */
@Injectable({ providedIn: 'root' })
export class ShortLinks {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);

  /** Empty when neither service makes one: then the user has been told, and an operator unless it is tried again. */
  async make(address: string, isRetry: boolean): Promise<string> {
    const link = (await this.first(address).catch(() => '')) || (await this.second(address).catch(() => ''));
    if (!link) await this.complain(isRetry);
    return link;
  }

  /** The address behind a short link; empty when the service doesn't know it. Rejects when it can't be asked. */
  async expand(shortUrl: string): Promise<string> {
    const { Code, LongUrl } = await this.askFirst('query', { shortUrl });
    return (Code === 0 && LongUrl) || '';
  }

  private async first(address: string): Promise<string> {
    const { Code, ShortUrl } = await this.askFirst('create', { Url: address, TermOfValidity: '1-year' });
    return (Code === 0 && ShortUrl) || '';
  }

  private askFirst(action: 'create' | 'query', request: object): Promise<FirstReply> {
    const headers = { 'content-type': 'application/json', Token: settings.shortLinkToken };
    const body = JSON.stringify(request);
    return ask(`${settings.shortLinkUrl}admin/v2/${action}`, { method: 'POST', headers, body });
  }

  private async second(address: string): Promise<string> {
    // The key is the platform's secret: it is asked for each time and not kept.
    const constant = { constantName: 'BJQ_HKVNL_UIVMR_HOJR_TIQPVS_PV54' };
    const { success, data } = await this.http.read('commons/constant/queryconstantdatabyname', constant);
    if (!success || !data?.constantValue) return '';
    const query = `format=json&url=${encodeURIComponent(address)}&apikey=${data.constantValue}`;
    const { url, err, status } = await ask(`${settings.fallbackShortLinkUrl}api.php?${query}`);
    return status === 1 && !err ? url : '';
  }

  private async complain(isKnown: boolean): Promise<void> {
    const alert = { phone: Number(settings.alertPhone), message: FAILED };
    if (!isKnown) await this.http.read('messageserve/sendsms/sendsysmessage', alert);
    await this.dialogs.showToast(FAILED);
  }
}

const ask = async (address: string, request: RequestInit = {}) =>
  (await fetch(address, { ...request, signal: AbortSignal.timeout(TIME_LIMIT) })).json();
