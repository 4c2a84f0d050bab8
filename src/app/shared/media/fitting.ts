export interface Size {
  width: number;
  height: number;
}

export type ObjectFit = 'none' | 'contain' | 'cover';

/**
 * How a picture lies in its box, always in the middle. With `whole` all of it is seen; otherwise it covers the box.
 * One that is too small for that isn't blown up. Of a picture that the store has shrunk for this place the whole size
 * isn't known: nothing when that decides, as for a wide and low one that may or may not reach the box's height.
 */
export function fitInto(box: Size, picture: Size & { isShrunk?: boolean }, whole: boolean): ObjectFit | undefined {
  const wider = picture.isShrunk || picture.width > box.width;
  const higher = picture.height > box.height;
  if (!whole) return wider && higher ? 'cover' : picture.isShrunk ? undefined : 'none';
  if (wider || higher) return 'contain';
  // As wide as the box and lower: it gets the box's height.
  return picture.width === box.width ? 'cover' : 'none';
}

/** Widths that pictures are asked for in, so that the same picture serves places of about the same size. */
const SERVED_WIDTHS = [120, 240, 360, 480, 750, 1080];

/** The width in which to ask for a picture that is shown in this size; 0 for the picture as it is stored. */
export function servedWidth(shown: number, density = devicePixelRatio): number {
  // Nobody sees more than two pixels to the point on a phone, but everybody waits for them.
  const wanted = shown * Math.min(density || 1, 2);
  return wanted > 0 ? (SERVED_WIDTHS.find((width) => width >= wanted) ?? 0) : 0;
}
