import { App } from '@capacitor/app';
import { Keyboard } from '@capacitor/keyboard';
import { SplashScreen } from '@capacitor/splash-screen';
import { StatusBar, Style } from '@capacitor/status-bar';
import { isPhone } from './system';

/** The app around the web view: its version, its bars, its coming and going. */
export const appShell = {
  /** Of the installed app. A browser has none: it always shows the client as the server has it. */
  async version(): Promise<string> {
    return isPhone() ? (await App.getInfo()).version : '';
  },

  /** A browser tab can't be closed by its page: it is emptied. */
  async leave(): Promise<void> {
    if (isPhone()) await App.exitApp();
    else location.replace('about:blank');
  },

  onResume(handler: () => void): void {
    void App.addListener('resume', handler);
  },

  onPause(handler: () => void): void {
    void App.addListener('pause', handler);
  },

  async overlayStatusBar(): Promise<void> {
    if (isPhone()) await StatusBar.setOverlaysWebView({ overlay: true });
  },

  async darkStatusBarText(): Promise<void> {
    if (isPhone()) await StatusBar.setStyle({ style: Style.Light });
  },

  async hideSplashScreen(): Promise<void> {
    if (isPhone()) await SplashScreen.hide();
  },

  /** The bar with the previous, next and done keys above the iOS keyboard. */
  async showFormKeys(): Promise<void> {
    if (isPhone()) await Keyboard.setAccessoryBarVisible({ isVisible: true });
  },
};
