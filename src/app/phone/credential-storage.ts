import { registerPlugin } from '@capacitor/core';
import { BrowserStore } from './key-value-store';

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
  private readonly store = new BrowserStore('credentials');
  private readonly isLasting = !!crypto.subtle && 'indexedDB' in window;
  /** All there is where nothing lasts. */
  private readonly values: Record<string, string> = {};
  private changes: ((values: Record<string, string>) => void)[] = [];
  private written = Promise.resolve();

  async read(): Promise<{ values: Record<string, string> }> {
    await this.written.catch(() => undefined);
    return { values: { ...(await this.open()) } };
  }

  write({ key, value }: { key: string; value: string }): Promise<void> {
    return this.change((values) => (values[key] = value));
  }

  remove({ key }: { key: string }): Promise<void> {
    return this.change((values) => delete values[key]);
  }

  /** Changes of one moment are written together, into what another tab may have written meanwhile. */
  private change(change: (values: Record<string, string>) => void): Promise<void> {
    this.changes.push(change);
    this.written = this.written.catch(() => undefined).then(() => this.save(this.changes.splice(0)));
    return this.written;
  }

  private async save(changes: typeof this.changes): Promise<void> {
    if (!changes.length) return;
    const values = await this.open();
    for (const change of changes) change(values);
    if (!this.isLasting) return;
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const text = new TextEncoder().encode(JSON.stringify(values));
    const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await this.key(), text);
    await this.store.set('values', { iv, data });
  }

  private async open(): Promise<Record<string, string>> {
    if (!this.isLasting) return this.values;
    const [sealed, key] = await Promise.all([this.store.get<Sealed>('values'), this.store.get<CryptoKey>('key')]);
    if (!sealed || !key) return {};
    try {
      const text = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, key, sealed.data);
      return JSON.parse(new TextDecoder().decode(text));
    } catch {
      // Sealed with a key that is gone: nobody can read it any more.
      return {};
    }
  }

  private async key(): Promise<CryptoKey> {
    const kept = await this.store.get<CryptoKey>('key');
    if (kept) return kept;
    const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
    await this.store.set('key', made);
    return made;
  }
}
