import { Capacitor } from '@capacitor/core';

/** The address under which a page can load a file of this phone. */
export const localAddress = (path: string): string =>
  /^(blob|data|https?):/.test(path) ? path : Capacitor.convertFileSrc(path);

/** Whether an address is that of a file on this phone, and not of one in the store. */
export const isLocalFile = (address: string): boolean => /^blob:|^file:|\/_capacitor_file_\//.test(address);
