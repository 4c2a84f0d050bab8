import { registerPlugin } from '@capacitor/core';

interface InAppBrowserPlugin {
  open(request: { url: string; target: string; options: string }): Promise<void>;
}

const plugin = registerPlugin<InAppBrowserPlugin>('InAppBrowser', {
  web: () => ({ open: async ({ url }) => void window.open(url, '_blank', 'noopener') }) satisfies InAppBrowserPlugin,
});

/** A toolbar at the bottom with a close button, no address, and a back key that stays inside. */
const OPTIONS = 'location=no,hardwareback=no,toolbar=yes,toolbarposition=bottom,closebuttoncaption=关闭';

/** Shows a web page over the client. */
export const openInApp = (url: string): Promise<void> => plugin.open({ url, target: '_blank', options: OPTIONS });

/** Hands an address to the phone's own browser. */
export const openInSystemBrowser = (url: string): Promise<void> => plugin.open({ url, target: '_system', options: '' });
