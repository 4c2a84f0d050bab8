import { inject, Injectable } from '@angular/core';
import { settings } from '../../../settings/settings';
import { SecurityService } from '../../core/session/security.service';
import { signedAddress } from './signed-address';

export interface DisplayOptions {
  /** The address holds for two days in place of one hour. */
  longLived?: boolean;
  /** The store sends the picture no wider than this many pixels. */
  width?: number;
}

/** Web addresses, the client's own pictures and files on the phone: all that isn't in the object store. */
const ELSEWHERE = /^(https?:\/\/|\/?assets|file:|\/storage|\/data|data:|blob:|capacitor:)/;

/** An address this close to its end (in ms) is made anew, so that the picture still arrives. */
const MARGIN = 10_000;

interface SignedPicture {
  address: string;
  /** In ms since 1970, as `accessEnds`: when the credentials run out that it was signed with. */
  expires: number;
  accessEnds: number;
}

/** Pictures, videos and sounds: picking them on the phone, sending them to the object store, showing them from there. */
@Injectable({ providedIn: 'root' })
export class ImgService {
  private readonly security = inject(SecurityService);
  private readonly signed = new Map<string, SignedPicture>();

  /** The address under which a screen shows a stored file. Addresses that need no signature come back unchanged. */
  getOSSURLSignature(value: string | null | undefined, options: DisplayOptions = {}): string {
    if (!value || value.includes('OSSAccessKeyId')) return value ?? '';
    const { imgBaseUrl } = settings;
    if (imgBaseUrl && value.startsWith(imgBaseUrl)) {
      return this.toOSSURLSignature(value.slice(imgBaseUrl.length), options);
    }
    return ELSEWHERE.test(value) ? value : this.toOSSURLSignature(value, options);
  }

  /** As `getOSSURLSignature`, but waits for credentials when there are none or they have run out. */
  async displayAddress(value: string, options?: DisplayOptions): Promise<string> {
    await this.security.getOSSReadAccessSignatureTimer();
    return this.getOSSURLSignature(value, options);
  }

  /** Signs an object key. Until there are credentials it comes back as it is. */
  toOSSURLSignature(key: string, { longLived = false, width = 0 }: DisplayOptions = {}): string {
    const access = this.security.getCacheOSSReadAccess();
    if (!key || !access?.expiration) return key;

    const now = Date.now();
    const name = `${longLived} ${width} ${key}`;
    const known = this.signed.get(name);
    // An address dies with its credentials, whatever it says itself.
    const isReplaced = known && known.accessEnds < now && known.accessEnds !== access.expiration;
    if (known && known.expires - MARGIN > now && !isReplaced) return known.address;

    const expires = Math.floor(now / 1000) + (longLived ? 172_800 : 3600);
    const address = signedAddress(key, access, expires, width ? `image/resize,w_${Math.ceil(width)}` : '');
    this.signed.set(name, { address, expires: expires * 1000, accessEnds: access.expiration });
    return address;
  }

  /** Fetches credentials when fewer than five minutes remain of those that the client holds. */
  async getOSSReadAccessSignature(): Promise<boolean> {
    const ends = this.security.getCacheOSSReadAccess()?.expiration ?? 0;
    return ends >= Date.now() + 300_000 || this.security.fetchReadAccess();
  }

  /** Forgets the signed addresses. */
  resetLoadImgList(): void {
    this.signed.clear();
  }
}
