import { registerPlugin } from '@capacitor/core';

interface BarcodeScannerPlugin {
  scan(): Promise<{ cancelled: boolean; text: string }>;
}

const plugin = registerPlugin<BarcodeScannerPlugin>('BarcodeScanner');

/** Opens the phone's own scanner over the client. Nothing when the user closes it without a code. */
export async function scanBarcode(): Promise<string | undefined> {
  const { cancelled, text } = await plugin.scan();
  return cancelled ? undefined : text;
}
