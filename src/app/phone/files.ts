import { localAddress } from './local-address';

const chosen = new Map<string, File>();

/** Files of this device, by addresses under which a page can show them. */
export const files = {
  /** Gives a chosen file its address. */
  addressOf(file: File): string {
    const address = URL.createObjectURL(file);
    chosen.set(address, file);
    return address;
  },

  /** Opens a file by its address or its path on the phone. Rejects when that can't be done. */
  async open(address: string): Promise<File> {
    const known = chosen.get(address);
    if (known) return known;
    const response = await fetch(localAddress(address));
    if (!response.ok) throw new Error(`No file at ${address}`);
    const content = await response.blob();
    const name = decodeURIComponent(address.split('?')[0].split('/').pop()!);
    return new File([content], name, { type: content.type });
  },
};
