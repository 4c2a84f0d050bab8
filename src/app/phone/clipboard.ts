import { Clipboard } from '@capacitor/clipboard';

/** Copies a text; fails where the browser forbids it. */
export const copyText = (text: string): Promise<void> => Clipboard.write({ string: text });
