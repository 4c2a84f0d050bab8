import { App } from '@capacitor/app';
import { Keyboard } from '@capacitor/keyboard';
import { SplashScreen } from '@capacitor/splash-screen';
import { StatusBar, Style } from '@capacitor/status-bar';
import { isAndroid, isPhone } from './system';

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
    if (!isPhone()) return;
    await StatusBar.setOverlaysWebView({ overlay: true });
    if (!isAndroid()) return;
    // Before version 140 the web view leaves room for a notch alone.
    const { height } = await StatusBar.getInfo();
    const top = `max(env(safe-area-inset-top), ${height}px)`;
    document.documentElement.style.setProperty('--ion-safe-area-top', top);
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
