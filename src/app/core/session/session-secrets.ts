import { Injectable } from '@angular/core';
import { credentialStorage } from '../../phone/credential-storage';

export type SecretName =
  | 'token'
  | 'decryptAppToken'
  | 'localPrivateExponent'
  | 'pHex'
  | 'qHex'
  | 'dModP'
  | 'dModQ'
  | 'coeff'
  | 'oss_read_accessObj';

/** Tokens, the private key's parts and the object store's credentials. They lie in protected storage and nowhere else. */
@Injectable({ providedIn: 'root' })
export class SessionSecrets {
  private values: Partial<Record<SecretName, string>> = {};

  constructor() {
    // Another tab of the browser renewed the session: it is the same one here.
    addEventListener('storage', ({ key }) => {
      if (key === 'refreshTokenTime' || key === 'refreshAppTokenTime') void this.load();
    });
  }

  /** Runs before the client starts, so that everything else can read them at once. */
  async load(): Promise<void> {
    try {
      const before = this.values;
      const { values } = await credentialStorage.read();
      // What has changed here since then may be missing there.
      if (this.values !== before) return await this.load();
      this.values = values;
    } catch (error) {
      console.warn('The credential storage could not be read', error);
    }
  }

  get(name: SecretName): string {
    return this.values[name] ?? '';
  }

  /** At hand at once; the promise ends when the value also outlives this run. */
  set(name: SecretName, value: string): Promise<void> {
    this.values = { ...this.values, [name]: value };
    return credentialStorage.write({ key: name, value }).catch(complain);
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
