import { chooseFiles } from './file-chooser';
import { files } from './files';
import { isPhone } from './system';

/**
 * One picture from the camera or the album, as the address of a file that a page can show.
 * Nothing when the user changes his mind; rejects with a `PictureFailure` when there is another reason.
 */
export async function getPicture(source: 'camera' | 'album', allowEditing: boolean): Promise<string | undefined> {
  if (!isPhone()) {
    const [file] = await chooseFiles({ accept: 'image/*', fromCamera: source === 'camera' });
    return file && files.addressOf(file);
  }
  // Loaded when it is used: the first screen has to wait for nothing that it doesn't show.
  const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera');
  try {
    const photo = await Camera.getPhoto({
      quality: 100,
      resultType: CameraResultType.Uri,
      source: source === 'camera' ? CameraSource.Camera : CameraSource.Photos,
      correctOrientation: true,
      allowEditing,
      width: allowEditing ? 430 : 1200,
      height: allowEditing ? 430 : 3600,
    });
    return photo.webPath;
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error);
    if (/cancel/i.test(reason)) return undefined;
    throw new PictureFailure(reason, /denied|permission/i.test(reason));
  }
}

export class PictureFailure extends Error {
  constructor(
    reason: string,
    readonly isForbidden: boolean,
  ) {
    super(reason);
  }
}
