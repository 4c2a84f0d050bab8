import { inject, Injectable } from '@angular/core';
import { settings } from '../../../settings/settings';
import { Dialogs } from '../../core/dialogs';
import { SecurityService } from '../../core/session/security.service';
import { getPicture, PictureFailure } from '../../phone/camera';
import { chooseFiles } from '../../phone/file-chooser';
import { files } from '../../phone/files';
import { askForPictures } from '../../phone/permissions';
import { pickPictures } from '../../phone/picture-picker';
import { loadPicture } from './canvas';
import { type ImageItem, readImageItem } from './image-item';
import { ObjectStore } from './object-store';
import { signedAddress, storeAddress } from './signed-address';
import { longestOverlay, refusal, type UploadMeta } from './upload-rules';

const MOST_PICTURES = 9;

interface UploadOptions {
  /** Wider pictures are shrunk to this many pixels; without it to the width that is usual, or asked for by a picker. */
  maxWidth?: number;
  /** Covers the screen meanwhile, and says what went wrong. */
  overlay?: boolean;
}

export interface DisplayOptions {
  /** The address holds for two days in place of one hour. */
  longLived?: boolean;
  /** The store sends the picture no wider than this many pixels. */
  width?: number;
}

/** Web addresses, the client's own pictures and files on the phone: all that isn't in the object store. */
const ELSEWHERE = /^(https?:\/\/|\/?assets|file:|\/storage|\/data|data:|blob:|capacitor:)/;

/** The object key that a stored path or address stands for; empty for what needs no signature. */
function keyOf(value: string | null | undefined): string {
  if (!value || value.includes('OSSAccessKeyId')) return '';
  const { imgBaseUrl } = settings;
  if (imgBaseUrl && value.startsWith(imgBaseUrl)) return value.slice(imgBaseUrl.length);
  return ELSEWHERE.test(value) ? '' : value;
}

/** Within so many seconds a picture keeps its address from one start to the next: the browser has it then. */
const STEADY = 1800;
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
  private readonly store = inject(ObjectStore);
  private readonly dialogs = inject(Dialogs);
  private readonly signed = new Map<string, SignedPicture>();

  /** The address under which a screen shows a stored file. Addresses that need no signature come back unchanged. */
  getOSSURLSignature(value: string | null | undefined, options: DisplayOptions = {}): string {
    const key = keyOf(value);
    return key ? this.toOSSURLSignature(key, options) : (value ?? '');
  }

  /**
   * As `getOSSURLSignature`, but waits for credentials where they are needed and missing, or have run out. Empty where
   * there are none to be had: nothing would come from the path alone.
   */
  async displayAddress(value: string, options?: DisplayOptions): Promise<string> {
    if (keyOf(value)) await this.security.getOSSReadAccessSignatureTimer();
    const address = this.getOSSURLSignature(value, options);
    return keyOf(address) ? '' : address;
  }

  /** Signs an object key. Until there are credentials it comes back as it is. */
  toOSSURLSignature(key: string, { longLived = false, width = 0 }: DisplayOptions = {}): string {
    const access = this.security.getCacheOSSReadAccess();
    if (!key || !access?.expiration) return key;

    const now = Date.now();
    const name = `${longLived} ${width} ${key}`;
    const known = this.signed.get(name);
    // An address dies with its credentials, whatever it says itself.
    const isReplaced = known && known.accessEnds - MARGIN < now && known.accessEnds !== access.expiration;
    if (known && known.expires - MARGIN > now && !isReplaced) return known.address;

    const wanted = Math.ceil(now / 1000 / STEADY) * STEADY + (longLived ? 172_800 : 3600);
    // Where this phone's clock is behind, that may be over for the store.
    const expires = Math.max(wanted, Math.floor((access.endsAtStore ?? 0) / 1000));
    const address = signedAddress(key, access, expires, width ? `image/resize,w_${Math.ceil(width)}` : '');
    this.signed.set(name, { address, expires: expires * 1000, accessEnds: access.expiration });
    return address;
  }

  /** The way back: the key of a stored file by its address, signed or not. Other addresses lose no more than their query. */
  storedPath(address: string): string {
    const path = address.split('?')[0];
    const access = this.security.getCacheOSSReadAccess();
    const store = access?.endPoint ? storeAddress(access) : '';
    if (store && path.startsWith(store)) return decodeURIComponent(path.slice(store.length));
    return path.replace(settings.imgBaseUrl, '');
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

  /** A new photo, as an address that a page can show. Nothing when there is none; the user knows why. */
  async startCamera(allowEditing = false): Promise<string | undefined> {
    return this.picture('camera', allowEditing);
  }

  /** A picture from the album, as `startCamera`. */
  async openCamerPhotolibrary(allowEditing = false): Promise<string | undefined> {
    await this.getPermission();
    return this.picture('album', allowEditing);
  }

  /** Several pictures from the album. */
  async openImgPicker(most = MOST_PICTURES): Promise<string[]> {
    await this.getPermission();
    return this.readable(await pickPictures(most).catch(() => []));
  }

  getPermission(): Promise<void> {
    return askForPictures().catch(() => undefined);
  }

  /** Lets the user choose where one picture comes from. Gives its address, or with `meta` its key once it is uploaded. */
  async showPicActionSheet(allowEditing = false, meta?: UploadMeta): Promise<string | undefined> {
    const address = await this.dialogs.follow('选择', {
      拍照: () => this.startCamera(allowEditing),
      从手机相册选择: () => this.openCamerPhotolibrary(allowEditing),
    });
    return address && meta ? (await this.uploadFileMultipleFormData([address], meta))[0] : address;
  }

  /** A video from this phone: its address, or with `meta` its key once it is uploaded. Nothing when there is none. */
  async selectVideo(meta?: UploadMeta): Promise<string | undefined> {
    const [video] = await chooseFiles({ accept: 'video/*' });
    if (!video || this.isRefused('video', video)) return undefined;
    const address = files.addressOf(video);
    return meta ? (await this.uploadFileMultipleFormData([address], meta))[0] : address;
  }

  /** A sound from this phone, uploaded. Nothing when there is none. */
  async selectAudio(meta: UploadMeta): Promise<{ path: string; fileName: string } | undefined> {
    const [sound] = await chooseFiles({ accept: 'audio/*' });
    return sound && this.uploadAudio(files.addressOf(sound), meta);
  }

  /** Uploads a sound. Nothing when it can't be taken or doesn't arrive. */
  async uploadAudio(address: string, meta: UploadMeta): Promise<{ path: string; fileName: string } | undefined> {
    const sound = address && (await files.open(address).catch(() => void this.dialogs.showToast('上传失败')));
    if (!sound || this.isRefused('audio', sound)) return undefined;
    const [path] = await this.uploadFileMultipleFormData([address], meta);
    return path ? { path, fileName: sound.name } : undefined;
  }

  /**
   * Uploads files and gives their keys, in the order of the addresses: "" for each file that didn't arrive.
   * The user hears of failures here.
   */
  async uploadFileMultipleFormData(
    addresses: string[],
    meta: UploadMeta,
    { maxWidth, overlay = true }: UploadOptions = {},
  ): Promise<string[]> {
    const uncover = overlay ? await this.dialogs.loading(120_000, '正在上传中...') : () => undefined;
    const { keys, fault } = await this.upload(addresses, meta, maxWidth, uncover);
    uncover();
    if (overlay && fault) void this.dialogs.showToast(fault);
    return keys ?? addresses.map(() => '');
  }

  /**
   * Reads files as they go into the store, by their addresses. Pictures that can't be shown are left out; rejects when
   * a file can't be opened.
   */
  async readFileBlob(addresses: string[], maxWidth?: number): Promise<Map<string, ImageItem>> {
    const items = new Map<string, ImageItem>();
    // One by one: a phone's memory doesn't hold nine open photos.
    for (const address of addresses) {
      const item = await readImageItem(address, maxWidth);
      if (item) items.set(address, item);
    }
    return items;
  }

  /** The file that an address holds: "data:image/png;base64,…" */
  Base64ToBlob(address: string): Blob {
    const [head, content] = address.split(',');
    const bytes = Uint8Array.from(atob(content), (letter) => letter.charCodeAt(0));
    return new Blob([bytes], { type: /:([^;]*)/.exec(head)?.[1] });
  }

  private async upload(
    addresses: string[],
    meta: UploadMeta,
    maxWidth: number | undefined,
    uncover: () => void,
  ): Promise<{ keys?: string[]; fault: string }> {
    const items = await this.readFileBlob(addresses, maxWidth).catch(() => undefined);
    if (!items) return { fault: '读取本地文件失败，请重试' };
    const bytes = [...items.values()].reduce((sum, item) => sum + item.imgBlob!.size, 0);
    const safety = setTimeout(uncover, longestOverlay(bytes));
    try {
      const hasLeave = await this.store.getOSSUploadAccessSignature(meta);
      if (!hasLeave) return { fault: '获取上传权限失败，请重试' };
      const keys = await Promise.all(
        addresses.map(async (address) => {
          const item = items.get(address);
          return item ? this.store.send(item, meta) : '';
        }),
      );
      return { keys, fault: keys.includes('') ? '上传失败，请重试' : '' };
    } finally {
      clearTimeout(safety);
    }
  }

  private async picture(source: 'camera' | 'album', allowEditing: boolean): Promise<string | undefined> {
    try {
      const address = await getPicture(source, allowEditing);
      return address && (await this.readable([address]))[0];
    } catch (error) {
      const isForbidden = error instanceof PictureFailure && error.isForbidden;
      void this.dialogs.showToast(isForbidden ? '没有权限,请在设置中开启权限' : '获取照片失败');
      return undefined;
    }
  }

  /** Those that can be shown. The user is told of the others here: they could be neither seen nor stored. */
  private async readable(addresses: string[]): Promise<string[]> {
    const isShown = (address: string) =>
      loadPicture(address).then(
        ({ naturalWidth }) => naturalWidth > 0,
        () => false,
      );
    const shown = await Promise.all(addresses.map(isShown));
    const odd = shown.filter((isPicture) => !isPicture).length;
    const which = addresses.length > 1 ? `${odd}张图片` : '图片';
    if (odd) void this.dialogs.showToast(`${which}已损坏或格式不支持，请换一张`);
    return addresses.filter((_, index) => shown[index]);
  }

  private isRefused(kind: 'video' | 'audio', file: File): boolean {
    const reason = refusal(kind, file);
    if (reason) void this.dialogs.showToast(reason);
    return !!reason;
  }
}
