import { inject, Injectable } from '@angular/core';
import { Remembered } from '../remembered';
import { SessionSecrets } from './session-secrets';
import type { UserAccess } from '../../../api/user';

const KEY = 'userAccess';

/** The signed-in user's record. It is stored without the login token and read with it. */
@Injectable({ providedIn: 'root' })
export class SignedInUser {
  private readonly remembered = inject(Remembered);
  private readonly secrets = inject(SessionSecrets);

  get isKnown(): boolean {
    return !!(sessionStorage.getItem(KEY) || localStorage.getItem(KEY));
  }

  get(): UserAccess | null {
    const record = parse(sessionStorage.getItem(KEY)) ?? parse(localStorage.getItem(KEY));
    return record && { ...record, token: this.secrets.get('token') };
  }

  set(record: UserAccess): void {
    const stored = { ...record, token: undefined };
    delete stored.token;
    sessionStorage.setItem(KEY, JSON.stringify(stored));
    this.remembered.remember(KEY, stored);
  }

  clear(): void {
    sessionStorage.removeItem(KEY);
    this.remembered.forget(KEY);
  }
}

function parse(text: string | null): UserAccess | null {
  try {
    const value = JSON.parse(text ?? 'null');
    return value && typeof value === 'object' ? value : null;
  } catch {
    return null;
  }
}
