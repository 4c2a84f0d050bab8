import { registerPlugin } from '@capacitor/core';
import { isAndroid, isIOS } from './system';

interface NetworkAddressPlugin {
  /** In the carrier's network, and in the Wi-Fi. Each fails where the phone isn't in such a network. */
  carrier(): Promise<{ ip: string }>;
  wifi(): Promise<{ ip: string }>;
}

const unknown = () => Promise.reject(new Error('A browser doesn’t tell its address'));
const plugin = registerPlugin<NetworkAddressPlugin>('NetworkAddress', {
  web: () => ({ carrier: unknown, wifi: unknown }) satisfies NetworkAddressPlugin,
});

/** The phone's own address in its network; empty when nobody tells. */
export async function networkAddress(): Promise<string> {
  if (!isAndroid() && !isIOS()) return '';
  const answer = await plugin.carrier().catch(() => plugin.wifi().catch(() => undefined));
  return answer?.ip ?? '';
}
