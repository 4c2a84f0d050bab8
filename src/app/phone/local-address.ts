import { Capacitor } from '@capacitor/core';

/** The address under which a page can load a file of this phone. */
export const localAddress = (path: string): string =>
  /^(blob|data|https?):/.test(path) ? path : Capacitor.convertFileSrc(path);
