import { Injectable } from '@angular/core';
import { lastingStore } from '../phone/key-value-store';

/** The key-value store: the durable copy of what local storage can lose. */
@Injectable({ providedIn: 'root' })
export class StorageHelper {
  private readonly store = lastingStore('__kstr');

  async setItem<T>(key: string, value: T): Promise<T> {
    await this.store.set(key, value);
    return value;
  }

  getItem<T>(key: string): Promise<T | null> {
    return this.store.get<T>(key);
  }

  remove(key: string): Promise<void> {
    return this.store.remove(key);
  }
}
