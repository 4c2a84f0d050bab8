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
      if (key === 'refreshTokenTime') void this.load();
    });
  }

  /** Runs before the client starts, so that everything else can read them at once. */
  async load(): Promise<void> {
    try {
      this.values = (await credentialStorage.read()).values;
    } catch (error) {
      console.warn('The credential storage could not be read', error);
    }
  }

  get(name: SecretName): string {
    return this.values[name] ?? '';
  }

  /** At hand at once; the promise ends when the value also outlives this run. */
  set(name: SecretName, value: string): Promise<void> {
    this.values[name] = value;
    return credentialStorage.write({ key: name, value }).catch(complain);
  }

  remove(name: SecretName): void {
    delete this.values[name];
    credentialStorage.remove({ key: name }).catch(complain);
  }
}

const complain = (error: unknown) => console.warn('The credential storage refused a change', error);
