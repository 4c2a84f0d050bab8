import { registerPlugin } from '@capacitor/core';
import { isAndroid } from './system';

interface Permission {
  storage: 'granted' | 'denied' | 'prompt' | 'prompt-with-rationale';
}

interface GalleryPlugin {
  checkPermissions(): Promise<Permission>;
  requestPermissions(): Promise<Permission>;
  /** `index` puts the picture into the phone's media index, so that the gallery shows it at once. */
  save(request: { data: string; prefix: string; index: boolean }): Promise<void>;
}

const plugin = registerPlugin<GalleryPlugin>('Gallery', { web: () => new BrowserGallery() });

/**
 * Saves a picture, given as a data address, to the phone's gallery. False when the person doesn't allow it; rejects when
 * the phone can't.
 */
export async function saveToGallery(data: string): Promise<boolean> {
  if (isAndroid() && !(await mayWrite())) return false;
  await plugin.save({ data, prefix: 'tmsr_', index: true });
  return true;
}

async function mayWrite(): Promise<boolean> {
  const { storage } = await plugin.checkPermissions();
  return storage === 'granted' || (await plugin.requestPermissions()).storage === 'granted';
}

/** A browser downloads the picture. */
class BrowserGallery implements GalleryPlugin {
  async checkPermissions(): Promise<Permission> {
    return { storage: 'granted' };
  }

  async requestPermissions(): Promise<Permission> {
    return { storage: 'granted' };
  }

  async save({ data, prefix }: { data: string; prefix: string }): Promise<void> {
    const link = document.createElement('a');
    link.href = data;
    link.download = `${prefix}${Date.now()}.${/^data:image\/(\w+)/.exec(data)?.[1] ?? 'png'}`;
    link.click();
  }
}
