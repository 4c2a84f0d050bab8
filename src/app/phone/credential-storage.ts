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

/**
 * A browser has no protected storage, but it can keep a key that no script can read:
 * the values are encrypted with it. Pages without encryption (plain http) keep them in memory only.
 */
class BrowserCredentialStorage implements CredentialStorage {
  private readonly store = localforage.createInstance({ name: 'credentials' });
  private values: Record<string, string> = {};
  private written = Promise.resolve();

  async read() {
    const sealed = await this.store.getItem<{ iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer }>('values');
    if (sealed && crypto.subtle) {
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
    if (!crypto.subtle) return Promise.resolve();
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
