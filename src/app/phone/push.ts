import { registerPlugin } from '@capacitor/core';

/** The push service of the phone. It raises its events on the page's document, named "jpush.…". */
export interface PushPlugin {
  init(): Promise<void>;
  setDebugMode(setting: { on: boolean }): Promise<void>;
  getRegistrationID(): Promise<{ id: string }>;
  getUserNotificationSettings(): Promise<unknown>;
  setTags(request: { sequence: number; tags: string[] }): Promise<void>;
  setAlias(request: { sequence: number; alias: string }): Promise<void>;
  /** The number on the app's icon. */
  setApplicationIconBadgeNumber(badge: { badge: number }): Promise<void>;
  /** The number that the push service keeps for this device. */
  setBadge(badge: { badge: number }): Promise<void>;
}

const nothing = () => Promise.resolve();

/** A browser gets no pushes: only the icon's number of an installed page is real there. */
export const push = registerPlugin<PushPlugin>('JPush', {
  web: () =>
    ({
      init: nothing,
      setDebugMode: nothing,
      getRegistrationID: () => Promise.reject(new Error('A browser has no push registration')),
      getUserNotificationSettings: nothing,
      setTags: nothing,
      setAlias: nothing,
      setApplicationIconBadgeNumber: async ({ badge }) => navigator.setAppBadge?.(badge),
      setBadge: nothing,
    }) satisfies PushPlugin,
});
