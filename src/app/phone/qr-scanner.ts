import { registerPlugin } from '@capacitor/core';

export interface QrScannerPlugin {
  /** Asks for the camera where that is needed, and makes it ready. */
  prepare(): Promise<{ authorized: boolean }>;
  /** What the camera sees lies behind the web view. */
  show(): Promise<void>;
  hide(): Promise<void>;
  /** Waits for the first code that comes into view. No text once the camera is hidden. */
  scan(): Promise<{ text?: string }>;
  useLight(request: { on: boolean }): Promise<void>;
  useCamera(request: { front: boolean }): Promise<void>;
}

/** The phone's camera as a reader of QR codes and barcodes. */
export const qrScanner = registerPlugin<QrScannerPlugin>('QrScanner', {
  web: () => import('./qr-scanner.web').then(({ QrScannerWeb }) => new QrScannerWeb()),
});
