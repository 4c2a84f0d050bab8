import { Injectable } from '@angular/core';
import localforage from 'localforage';
import { SQLITE, sqliteDriver } from '../phone/sqlite-driver';

/** The key-value store: the durable copy of what local storage can lose. */
@Injectable({ providedIn: 'root' })
export class StorageHelper {
  private readonly store = localforage
    .defineDriver(sqliteDriver)
    .then(() =>
      localforage.createInstance({ name: '__kstr', driver: [SQLITE, localforage.INDEXEDDB, localforage.WEBSQL] }),
    );

  async setItem<T>(key: string, value: T): Promise<T> {
    return (await this.store).setItem(key, value);
  }

  async getItem<T>(key: string): Promise<T | null> {
    return (await this.store).getItem<T>(key);
  }

  async remove(key: string): Promise<void> {
    return (await this.store).removeItem(key);
  }
}
