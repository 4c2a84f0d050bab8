import { isAndroid, isPhone } from './system';

/** Android asks for the camera and the album ahead of their first use; other systems ask by themselves. */
export async function askForPictures(): Promise<void> {
  if (!isPhone() || !isAndroid()) return;
  const { Camera } = await import('@capacitor/camera');
  const held = await Camera.checkPermissions();
  const permissions = (['camera', 'photos'] as const).filter((name) => held[name] !== 'granted');
  if (permissions.length) await Camera.requestPermissions({ permissions });
}
