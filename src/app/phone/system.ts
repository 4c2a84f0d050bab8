import { isPlatform } from '@ionic/core/components';

/** In the phone app's own web view, not in a browser. */
export const isPhone = () => isPlatform('capacitor');
export const isMobile = () => isPlatform('mobile');
export const isIOS = () => isPlatform('ios');
export const isAndroid = () => isMobile() && isPlatform('android');

/** How the platform names phone systems in records of the app's use. */
export const terminalSystem = () => (isAndroid() ? '1' : isIOS() ? '2' : '3');
