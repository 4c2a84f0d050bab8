/*
 * Keeps localForage's values as JSON text behind a native Capacitor plugin, and turns the text
 * back into values on reading. Nothing is cached here: a walk over the entries asks for the keys
 * once, then for one value after the other.
 */
import { Capacitor, registerPlugin } from '@capacitor/core';

interface SqliteStorePlugin {
  get(request: { key: string }): Promise<{ value: string | null }>;
  set(request: { key: string; value: string }): Promise<void>;
  remove(request: { key: string }): Promise<void>;
  clear(): Promise<void>;
  keys(): Promise<{ keys: string[] }>;
}

const plugin = registerPlugin<SqliteStorePlugin>('SqliteStore');

export const SQLITE = 'sqlite';

/** The key-value store's way to the phone app's SQLite database; browsers fall back to their own. */
export const sqliteDriver: LocalForageDriver = {
  _driver: SQLITE,
  _support: Capacitor.isPluginAvailable('SqliteStore'),
  _initStorage: () => Promise.resolve(),
  getItem: async <T>(key: string) => {
    const { value } = await plugin.get({ key });
    // A missing key stays null. A stored null is the text "null" and reads the same, so the two
    // can't be told apart.
    return value === null ? null : (JSON.parse(value) as T);
  },
  setItem: async <T>(key: string, value: T) => {
    await plugin.set({ key, value: JSON.stringify(value) });
    return value;
  },
  removeItem: (key) => plugin.remove({ key }),
  clear: () => plugin.clear(),
  keys: async () => (await plugin.keys()).keys,
  length: async () => (await plugin.keys()).keys.length,
  key: async (index) => (await plugin.keys()).keys[index],
  iterate: async <T, U>(visit: (value: T, key: string, count: number) => U) => {
    let result: U | undefined;
    for (const [index, key] of (await plugin.keys()).keys.entries()) {
      result = visit((await sqliteDriver.getItem<T>(key)) as T, key, index + 1);
      // Whatever the visitor returns except undefined ends the walk, even false or 0.
      if (result !== undefined) break;
    }
    return result as U;
  },
};
