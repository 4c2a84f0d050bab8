import { files } from '../../phone/files';
import { loadPicture, toJpeg } from './canvas';

/** A picture or another file on its way into the object store. */
export interface ImageItem {
  /** Where it is: on this phone, or in the store. */
  imgFilePath: string;
  /** On this phone, and not uploaded yet. */
  isNewAdd?: boolean;
  imgBlob?: Blob;
  filename?: string;
}

const PICTURES = ['image/jpeg', 'image/jpg', 'image/png', 'image/gif'];

/** The width to which pictures are shrunk when a screen gives none. */
export const UPLOAD_WIDTH = 800;

/** Pictures that are to keep another width, by their addresses on this phone. */
export const ownWidths = new Map<string, number>();

/**
 * Reads a file for its upload. A picture wider than `maxWidth` is drawn anew in that width.
 * Nothing for a picture that can't be shown; rejects when the file can't be opened.
 */
export async function readImageItem(
  address: string,
  maxWidth = ownWidths.get(address) ?? UPLOAD_WIDTH,
): Promise<ImageItem | undefined> {
  const file = await files.open(address);
  const item = { imgFilePath: address, imgBlob: file as Blob, filename: file.name };
  if (!PICTURES.includes(file.type)) return item;

  const source = URL.createObjectURL(file);
  try {
    const picture = await loadPicture(source);
    const { naturalWidth, naturalHeight } = picture;
    if (!naturalWidth || !naturalHeight) return undefined;
    if (naturalWidth <= maxWidth) return item;
    const width = Math.floor(maxWidth);
    const size = { width, height: Math.max(1, Math.floor((naturalHeight / naturalWidth) * width)) };
    const imgBlob = await toJpeg(picture, size, maxWidth === UPLOAD_WIDTH ? 0.8 : 1);
    return { imgFilePath: '', imgBlob, filename: file.name };
  } catch {
    return undefined;
  } finally {
    URL.revokeObjectURL(source);
  }
}
