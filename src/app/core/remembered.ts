import { inject, Injectable } from '@angular/core';
import { StorageHelper } from './storage-helper';

/** State that outlives a run: local storage is the working copy, the key-value store the durable one. */
@Injectable({ providedIn: 'root' })
export class Remembered {
  private readonly store = inject(StorageHelper);

  /** Records stand in local storage as JSON text. */
  remember(key: string, value: unknown): void {
    localStorage.setItem(key, typeof value === 'string' ? value : JSON.stringify(value));
    this.store.setItem(key, value).catch(complain(key));
  }

  recall(key: string): string | null {
    return localStorage.getItem(key);
  }

  /** Gives back what local storage has lost; nothing that it holds is replaced. */
  async restore(key: string): Promise<void> {
    if (this.recall(key) !== null) return;
    const value = await this.store.getItem(key).catch(() => null);
    if (!value || this.recall(key) !== null) return;
    localStorage.setItem(key, typeof value === 'string' ? value : JSON.stringify(value));
  }

  /** At once; the promise ends when it is also gone for the next run. */
  forget(key: string): Promise<void> {
    localStorage.removeItem(key);
    return this.store.remove(key).catch(complain(key));
  }
}

/** A lost write only means that the next start finds an older value. */
const complain = (key: string) => (error: unknown) => console.warn(`The key-value store refused "${key}"`, error);
