import type { Size } from './fitting';
import { addQuery } from './signed-address';

/** A connection may die without a word: after so many ms a picture counts as lost. */
const LONGEST_LOAD = 60_000;

/** Loads a picture. `readable` asks for it in the way that lets a canvas be read after drawing it. */
export function loadPicture(address: string, readable = false): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const picture = new Image();
    if (readable) picture.crossOrigin = 'anonymous';
    picture.onerror = () => reject(new Error('The picture does not load'));
    const limit = setTimeout(picture.onerror, LONGEST_LOAD);
    picture.onload = () => {
      clearTimeout(limit);
      resolve(picture);
    };
    picture.src = readable ? readableAddress(address) : address;
  });
}

/** An address of its own: what the browser keeps of the picture already may have come without the leave to read it. */
export const readableAddress = (address: string): string =>
  /^https?:/.test(address) ? addQuery(address, 'v', Math.random()) : address;

/** The picture at an address as JPEG in Base64, for whoever reads what is written on it. */
export async function jpegText(address: string): Promise<string> {
  const picture = await loadPicture(address);
  const size = { width: picture.naturalWidth, height: picture.naturalHeight };
  return drawn(picture, size, '#fff').toDataURL('image/jpeg').split(',')[1];
}

/** Draws a picture in another size. */
export function drawn(picture: HTMLImageElement, { width, height }: Size, ground?: string): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  const context = canvas.getContext('2d')!;
  if (ground) {
    context.fillStyle = ground;
    context.fillRect(0, 0, width, height);
  }
  context.drawImage(picture, 0, 0, width, height);
  return canvas;
}

/** The picture as JPEG. What is transparent becomes white: JPEG itself would make it black. */
export function toJpeg(picture: HTMLImageElement, size: Size, quality: number): Promise<Blob> {
  return new Promise((resolve, reject) =>
    drawn(picture, size, '#fff').toBlob(
      (blob) => (blob ? resolve(blob) : reject(new Error('The picture can’t be encoded'))),
      'image/jpeg',
      quality,
    ),
  );
}
