export interface Size {
  width: number;
  height: number;
}

export type ObjectFit = 'none' | 'contain' | 'cover';

/**
 * How a picture lies in its box, always in the middle. With `whole` all of it is seen; otherwise it covers the box.
 * One that is too small for that isn't blown up.
 */
export function fitInto(box: Size, picture: Size, whole: boolean): ObjectFit {
  const wider = picture.width > box.width;
  const higher = picture.height > box.height;
  if (picture.width < box.width && picture.height < box.height) return 'none';
  if (!whole) return wider && higher ? 'cover' : 'none';
  // As wide as the box and lower: it gets the box's height.
  return picture.width === box.width && picture.height < box.height ? 'cover' : 'contain';
}

/** Widths that pictures are asked for in, so that the same picture serves places of about the same size. */
const SERVED_WIDTHS = [120, 240, 360, 480, 750, 1080];

/** The width in which to ask for a picture that is shown in this size; 0 for the picture as it is stored. */
export function servedWidth(shown: number, density = devicePixelRatio): number {
  // Nobody sees more than two pixels to the point on a phone, but everybody waits for them.
  const wanted = shown * Math.min(density || 1, 2);
  return wanted > 0 ? (SERVED_WIDTHS.find((width) => width >= wanted) ?? 0) : 0;
}
