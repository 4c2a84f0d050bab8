import { TestBed } from '@angular/core/testing';
import type { ServerReply } from '../requests/server-reply';
import { decrypt, type DeviceKeys, encrypt, makeDeviceKeys } from '../session/device-keys';
import { SecurityService } from '../session/security.service';
import { SessionSecrets } from '../session/session-secrets';
import { StorageHelper } from '../storage-helper';

export interface SentRequest {
  path: string;
  method: string;
  params: Record<string, string>;
  appToken: string | null;
}

type Answer = object | ((params: Record<string, string>) => unknown);

let serverKeys: Promise<DeviceKeys> | undefined;

/** A server for unit tests of the session: it answers by path and notes what was sent. */
export class FakePlatform {
  readonly sent: SentRequest[] = [];
  readonly store = new Map<string, unknown>();
  /** No request gets through. */
  isOffline = false;

  /** Replies by path; without one a sign-in succeeds, and everything else without data. */
  constructor(private readonly answers: Record<string, Answer> = {}) {
    localStorage.clear();
    sessionStorage.clear();
    vi.stubGlobal('fetch', (url: string, init: RequestInit) => this.answer(new URL(url, location.href), init));
    const store = {
      getItem: async (key: string) => this.store.get(key) ?? null,
      setItem: async (key: string, value: unknown) => void this.store.set(key, value),
      remove: async (key: string) => void this.store.delete(key),
    };
    TestBed.configureTestingModule({ providers: [{ provide: StorageHelper, useValue: store }] });
  }

  /** How often the path was asked for. */
  count(path: string): number {
    return this.sent.filter((request) => request.path === path).length;
  }

  /** What a field of the last request for the path says in clear. */
  async secret(path: string, field: string): Promise<string> {
    const request = this.sent.findLast((one) => one.path === path);
    return decrypt(request!.params[field], await keys());
  }

  /** A text as the server sends it to a device: encrypted with the device's key. */
  seal(text: string, { tokenModulus, tokenExponent }: Record<string, string>): string {
    return encrypt(text, { modulus: tokenModulus, exponent: tokenExponent });
  }

  private async answer(url: URL, { method = 'GET', headers, body }: RequestInit): Promise<Response> {
    if (this.isOffline) throw new TypeError('Failed to fetch');
    const path = url.pathname.replace(/^\/(api\/)?/, '');
    const params = JSON.parse((method === 'GET' ? url.searchParams : new URLSearchParams(String(body))).get('data')!);
    this.sent.push({ path, method, params, appToken: new Headers(headers).get('appToken') });
    const answer = this.answers[path] ?? (await this.usual(path, params));
    const reply = typeof answer === 'function' ? await answer(params) : answer;
    return Response.json(reply);
  }

  private async usual(path: string, params: Record<string, string>): Promise<object> {
    if (path === 'user/security/getrsakey') {
      const { modulus, exponent } = await keys();
      const key = { publicModulus: `00${modulus}`, publicExponent: exponent, keyRSACode: 'key-1' };
      return { flag: 'true', data: JSON.stringify(key) };
    }
    if (path === 'user/security/applogin') return { flag: 'true', data: this.seal('new-app-token', params) };
    if (path === 'filemanage/ossfile/getreadaccess') {
      return success({ accessKeyId: 'id', expiration: new Date(Date.now() + 3_600_000).toISOString() });
    }
    return success(path.includes('/login/') ? { userId: 'u1' } : []);
  }
}

const keys = () => (serverKeys ??= makeDeviceKeys(1024));

export const success = (data: unknown): ServerReply => ({ flag: true, data });
export const refusal = (errorCode: string, errorMessage = ''): ServerReply => ({
  flag: false,
  data: { errorCode, errorMessage },
});

/** The session starts by itself; its last step is to set the identity. A test that ends earlier cuts it off. */
export async function started(): Promise<void> {
  TestBed.inject(SecurityService);
  await expect.poll(() => localStorage.getItem('isSpotGoods')).toBeTruthy();
}

/** Puts secrets into the session as an earlier run left them. */
export function keepSecrets(values: Partial<Record<Parameters<SessionSecrets['set']>[0], string>>): void {
  const secrets = TestBed.inject(SessionSecrets);
  for (const [name, value] of Object.entries(values)) void secrets.set(name as 'token', value);
}
