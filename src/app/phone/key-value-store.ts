import { Capacitor, registerPlugin } from '@capacitor/core';

/** Values by their keys, kept on this device. */
export interface KeyValueStore {
  get<T>(key: string): Promise<T | null>;
  set(key: string, value: unknown): Promise<void>;
  remove(key: string): Promise<void>;
}

/** The name that the table has on the phones of earlier versions. */
const TABLE = 'keyvaluepairs';

/** In a database of the browser. */
export class BrowserStore implements KeyValueStore {
  private database?: Promise<IDBDatabase>;

  constructor(private readonly name: string) {}

  async get<T>(key: string): Promise<T | null> {
    return ((await this.use('readonly', (table) => table.get(key))) as T | undefined) ?? null;
  }

  async set(key: string, value: unknown): Promise<void> {
    await this.use('readwrite', (table) => table.put(value, key));
  }

  async remove(key: string): Promise<void> {
    await this.use('readwrite', (table) => table.delete(key));
  }

  /** iPhones cut a client in the background off from its database: it is opened once more then. */
  private async use(mode: IDBTransactionMode, work: (table: IDBObjectStore) => IDBRequest): Promise<unknown> {
    const attempt = async () => inTable(await (this.database ??= open(this.name)), mode, work);
    return attempt().catch(() => {
      this.database = undefined;
      return attempt();
    });
  }
}

function open(name: string): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const opening = indexedDB.open(name);
    opening.onupgradeneeded = () => opening.result.createObjectStore(TABLE);
    opening.onsuccess = () => resolve(opening.result);
    opening.onerror = () => reject(opening.error);
  });
}

function inTable(
  database: IDBDatabase,
  mode: IDBTransactionMode,
  work: (table: IDBObjectStore) => IDBRequest,
): Promise<unknown> {
  return new Promise((resolve, reject) => {
    const change = database.transaction(TABLE, mode);
    const request = work(change.objectStore(TABLE));
    change.oncomplete = () => resolve(request.result);
    change.onabort = () => reject(change.error);
  });
}

interface SqliteStorePlugin {
  get(request: { key: string }): Promise<{ value: string | null }>;
  set(request: { key: string; value: string }): Promise<void>;
  remove(request: { key: string }): Promise<void>;
}

/** In the phone app's SQLite database. */
class SqliteStore implements KeyValueStore {
  private readonly plugin = registerPlugin<SqliteStorePlugin>('SqliteStore');

  async get<T>(key: string): Promise<T | null> {
    const { value } = await this.plugin.get({ key });
    return value === null ? null : JSON.parse(value);
  }

  set(key: string, value: unknown): Promise<void> {
    return this.plugin.set({ key, value: JSON.stringify(value) });
  }

  remove(key: string): Promise<void> {
    return this.plugin.remove({ key });
  }
}

/** The best that there is: web views may clear a browser's database, and not every app has the other. */
export const lastingStore = (name: string): KeyValueStore =>
  Capacitor.isPluginAvailable('SqliteStore') ? new SqliteStore() : new BrowserStore(name);
