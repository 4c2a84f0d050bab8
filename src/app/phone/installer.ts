import { registerPlugin } from '@capacitor/core';

/** Fetches an install package and hands it to the phone's installer (Android). */
export interface InstallerPlugin {
  /** Asks for the right to write to the phone's storage where it is missing. */
  allowStorage(): Promise<{ granted: boolean }>;
  download(request: { url: string; fileName: string }): Promise<{ path: string }>;
  open(request: { path: string; contentType: string }): Promise<void>;
  addListener(
    event: 'progress',
    handler: (progress: { received: number; total: number }) => void,
  ): Promise<{ remove(): Promise<void> }>;
}

/** Only the phone app has one: a browser always runs the newest client. */
export const installer = registerPlugin<InstallerPlugin>('Installer');
