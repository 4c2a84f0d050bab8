import { Injectable } from '@angular/core';
import { credentialStorage } from '../../phone/credential-storage';
import { within } from '../pause';
import { parse } from './user-access';

export type SecretName =
  | 'token'
  | 'tokenOwner'
  | 'decryptAppToken'
  | 'localPrivateExponent'
  | 'pHex'
  | 'qHex'
  | 'dModP'
  | 'dModQ'
  | 'coeff'
  | 'oss_read_accessObj';

/** A browser's database can hang: the client starts without it then, and goes on. */
const LONGEST_READ = 5000;
const LONGEST_WRITE = 1000;

/** Tokens, the private key's parts and the object store's credentials. They lie in protected storage and nowhere else. */
@Injectable({ providedIn: 'root' })
export class SessionSecrets {
  private values: Partial<Record<SecretName, string>> = {};
  /** The storage's first reading, and null once that has ended: the client may have started without it. */
  reading?: Promise<void> | null;

  constructor() {
    // Another tab of the browser renewed the session: it is the same one here.
    addEventListener('storage', ({ key }) => {
      if (key === 'refreshTokenTime' || key === 'refreshAppTokenTime') void this.load();
    });
  }

  /** Runs before the client starts, so that everything else can read them at once. */
  load(): Promise<void> {
    const reading = this.read().finally(() => (this.reading = null));
    if (this.reading !== null) this.reading = reading;
    return within(LONGEST_READ, reading);
  }

  private async read(): Promise<void> {
    try {
      const before = this.values;
      const { values } = await credentialStorage.read();
      // What has changed here since then may be missing there.
      if (this.values !== before) return await this.read();
      // A storage that hung has kept the token of whoever was here before. The tab's own record may be his, too.
      const [owner, viewer] = [values['tokenOwner'], parse(localStorage.getItem('userAccess'))?.userId];
      const isForeign = !!owner && !!viewer && owner !== String(viewer);
      this.values = isForeign ? { ...values, token: undefined } : values;
    } catch (error) {
      console.warn('The credential storage could not be read', error);
    }
  }

  get(name: SecretName): string {
    return this.values[name] ?? '';
  }

  /** At hand at once; the promise ends when the value also outlives this run, or the storage is too slow to wait for. */
  set(name: SecretName, value: string): Promise<void> {
    this.values = { ...this.values, [name]: value };
    const written = credentialStorage.write({ key: name, value }).catch(complain);
    return this.reading ? Promise.resolve() : within(LONGEST_WRITE, written);
  }

  /** The same for what is to be gone. */
  remove(name: SecretName): Promise<void> {
    this.forget(name);
    return credentialStorage.remove({ key: name }).catch(complain);
  }

  /** For this run alone: another tab of the browser has removed it, or keeps a newer one by now. */
  forget(name: SecretName): void {
    this.values = { ...this.values, [name]: undefined };
  }
}

const complain = (error: unknown) => console.warn('The credential storage refused a change', error);
