import { registerPlugin } from '@capacitor/core';
import localforage from 'localforage';

/** The phone's protected storage for what opens the user's account. */
export interface CredentialStorage {
  read(): Promise<{ values: Record<string, string> }>;
  write(entry: { key: string; value: string }): Promise<void>;
  remove(entry: { key: string }): Promise<void>;
}

export const credentialStorage = registerPlugin<CredentialStorage>('CredentialStorage', {
  web: () => new BrowserCredentialStorage(),
});

interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

/**
 * A browser has no protected storage, but it can keep a key that no script can read:
 * the values are encrypted with it. Without encryption (plain http) or a database they stay in memory.
 */
class BrowserCredentialStorage implements CredentialStorage {
  private readonly store = localforage.createInstance({ name: 'credentials', driver: localforage.INDEXEDDB });
  private readonly isLasting = !!crypto.subtle && localforage.supports(localforage.INDEXEDDB);
  private values: Record<string, string> = {};
  private written = Promise.resolve();

  async read() {
    const sealed = this.isLasting ? await this.store.getItem<Sealed>('values') : null;
    if (sealed) {
      const open = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, await this.key(), sealed.data);
      this.values = JSON.parse(new TextDecoder().decode(open));
    }
    return { values: { ...this.values } };
  }

  write({ key, value }: { key: string; value: string }) {
    this.values[key] = value;
    return this.save();
  }

  remove({ key }: { key: string }) {
    delete this.values[key];
    return this.save();
  }

  private save(): Promise<void> {
    if (!this.isLasting) return Promise.resolve();
    this.written = this.written.then(async () => {
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const text = new TextEncoder().encode(JSON.stringify(this.values));
      const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await this.key(), text);
      await this.store.setItem('values', { iv, data });
    });
    return this.written;
  }

  private async key(): Promise<CryptoKey> {
    const kept = await this.store.getItem<CryptoKey>('key');
    if (kept) return kept;
    const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
    return this.store.setItem('key', made);
  }
}
