import { isVideo } from '../../shared/media/video-covers';

/** What `finePaths` of a product holds: a film can only come first. */
export function splitFinePaths(paths: string | null | undefined): { video: string; pictures: string[] } {
  const [first = '', ...others] = (paths ?? '').split(',').filter(Boolean);
  return { video: isVideo(first) ? first : '', pictures: [first, ...others].filter((path) => path && !isVideo(path)) };
}

export const joinFinePaths = (video: string, pictures: string[]): string =>
  [video, ...pictures].filter(Boolean).join(',');
