import type { UserAccess } from '../../../api/user';
import { BelongType, DEFAULT_COMPANY_ID } from '../../core/constants';

/** What a screen says about the files that it sends. */
export interface UploadMeta {
  companyId?: string;
  companyType?: number | string;
  belongType: BelongType;
  token?: string;
}

/** Where the files of a form belong: to the signed-in user's company and to a product, as far as the form doesn't say. */
export const targetFor = (user: UserAccess | null, target: Partial<UploadMeta> = {}): UploadMeta => ({
  companyId: target.companyId || user?.companyId,
  companyType: target.companyType || user?.companyType,
  belongType: target.belongType || BelongType.Product,
});

const MIB = 1024 * 1024;
const LARGEST_MEDIUM = 30 * MIB;

export const completed = (meta: UploadMeta): UploadMeta => ({
  ...meta,
  companyId: meta.companyId || DEFAULT_COMPANY_ID,
  companyType: meta.companyType || 0,
});

/** Characters that nobody takes for one another. */
const ALPHABET = 'ABCDEFGHJKMNPQRSTWXYZabcdefhijkmnprstwxyz2345678';

/** A new name in the store for a file: its folder, kind, time, four random characters and ending. */
export function getOSSFileName(dir: string, belongType: BelongType, fileName: string): string {
  const random = Array.from({ length: 4 }, () => ALPHABET[Math.floor(Math.random() * ALPHABET.length)]).join('');
  return `${dir}${belongType}/${Date.now()}${random}${endingOf(fileName)}`;
}

const endingOf = (fileName: string) => /\.[^.]*$/.exec(fileName)?.[0] ?? '';

/** How long (in ms) the overlay may cover the screen while so many bytes are sent. */
export function longestOverlay(bytes: number): number {
  if (bytes > 15 * MIB) return 120_000;
  if (bytes > 10 * MIB) return 90_000;
  if (bytes > 5 * MIB) return 60_000;
  return bytes > 3 * MIB ? 30_000 : 20_000;
}

/** Why a video or a sound can't be taken, in the words for the user. */
export function refusal(kind: 'video' | 'audio', { name, size }: { name: string; size: number }): string | undefined {
  const ending = endingOf(name).toLowerCase();
  if (kind === 'video' && ending !== '.mp4' && ending !== '.mov') return '手机视频只支持mp4、mov格式';
  if (kind === 'audio' && ending !== '.mp3') return '上传音频只支持mp3格式';
  if (size > LARGEST_MEDIUM) return kind === 'video' ? '视频文件超过30M' : '音频文件超过30M';
  return undefined;
}
