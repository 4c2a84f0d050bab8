import { loadPicture } from './canvas';

/** The colour that a picture has most of: its red, green and blue. */
export async function mainColour(address: string): Promise<number[]> {
  const [picture, { FastAverageColor }] = await Promise.all([loadPicture(address, true), import('fast-average-color')]);
  return new FastAverageColor().getColor(picture, { algorithm: 'dominant', step: 8 }).value.slice(0, 3);
}
