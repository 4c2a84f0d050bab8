import { loadPicture } from '../media/canvas';
import type { Size } from '../media/fitting';

/** The pictures of the cards that other apps show for a shared page, as data addresses. */
export interface Thumbnails {
  /** 200 × 200, PNG. */
  link: string;
  /** 375 × 300, for mini programs. */
  mini: string;
}

const LINK = { width: 200, height: 200 };
const MINI = { width: 375, height: 300 };

/** WeChat takes no larger picture on a mini program's card. */
const MAX_KILOBYTES = 128;
const LOWEST_QUALITY = 81;

/** `corner` fills the link's thumbnail with the picture's upper left square. A picture `asPng` stays sharp: logos. */
export async function thumbnailsOf(address: string, { corner = false, asPng = false } = {}): Promise<Thumbnails> {
  const picture = await loadPicture(address, true);
  const side = corner ? Math.min(picture.naturalWidth, picture.naturalHeight) : 0;
  const mini = draw(picture, MINI);
  return {
    link: draw(picture, LINK, side).toDataURL('image/png'),
    mini: asPng ? mini.toDataURL('image/png') : lightEnough(mini),
  };
}

/** Where all of a picture fits into a box, in the middle. */
export function placeIn(box: Size, picture: Size): Size & { x: number; y: number } {
  const scale = Math.min(box.width / picture.width, box.height / picture.height);
  const [width, height] = [picture.width * scale, picture.height * scale];
  return { x: Math.round((box.width - width) / 2), y: Math.round((box.height - height) / 2), width, height };
}

function draw(picture: HTMLImageElement, box: Size, side = 0): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  const context = Object.assign(canvas, box).getContext('2d')!;
  context.fillStyle = '#fff';
  context.fillRect(0, 0, box.width, box.height);
  const part = side ? { width: side, height: side } : { width: picture.naturalWidth, height: picture.naturalHeight };
  const { x, y, width, height } = placeIn(box, part);
  context.drawImage(picture, 0, 0, part.width, part.height, x, y, width, height);
  return canvas;
}

function lightEnough(canvas: HTMLCanvasElement): string {
  let quality = 100;
  let data = '';
  do data = canvas.toDataURL('image/jpeg', quality / 100);
  while (kilobytes(data) > MAX_KILOBYTES && --quality >= LOWEST_QUALITY);
  return data;
}

/** Four characters of a data address stand for three bytes. */
const kilobytes = (data: string) => ((data.length - data.indexOf(',') - 1) * 0.75) / 1024;
