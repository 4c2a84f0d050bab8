import { chooseFiles } from './file-chooser';
import { files } from './files';
import { isPhone } from './system';

/** Several pictures from the album, as addresses of files that a page can show. A chooser may let the user exceed the limit. */
export async function pickPictures(limit: number): Promise<string[]> {
  if (!isPhone()) return (await chooseFiles({ accept: 'image/*', multiple: true })).map(files.addressOf);
  const { Camera } = await import('@capacitor/camera');
  const { photos } = await Camera.pickImages({ quality: 100, limit });
  return photos.map((photo) => photo.webPath);
}
