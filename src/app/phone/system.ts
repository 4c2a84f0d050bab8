import { isPlatform } from '@ionic/core/components';

/** In the phone app's own web view, not in a browser. */
export const isPhone = (): boolean => isPlatform('capacitor');
// What follows is true in the app and in a phone's browser alike: `NativeService` tells of the app alone.
export const isMobile = (): boolean => isPlatform('mobile');
export const isIOS = (): boolean => isPlatform('ios');
export const isAndroid = (): boolean => isMobile() && isPlatform('android');

/** How the platform names phone systems in records of the app's use. */
export const terminalSystem = (): '1' | '2' | '3' => (isAndroid() ? '1' : isIOS() ? '2' : '3');
