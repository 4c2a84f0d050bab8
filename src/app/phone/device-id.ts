import { Device } from '@capacitor/device';

/** An id that stays the same for this device; in a browser, for this browser. */
export const deviceId = async (): Promise<string> => (await Device.getId()).identifier;
