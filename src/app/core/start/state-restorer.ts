import { inject, Injectable } from '@angular/core';
import { Identity } from '../identity';
import { Remembered } from '../remembered';
import type { UserAccess } from '../../../api/user';
import { SignedInUser } from '../session/signed-in-user';
import { StorageHelper } from '../storage-helper';

/** What the key-value store gives back where local storage has lost it. `hasShowQrCode` is for others than this client. */
const REMEMBERED_KEYS = [
  'terminalId',
  'versionId',
  'localPublicExponent',
  'hasShowQrCode',
  'MessageList',
  'tempCompanyType',
  'recommendAccess',
  'refreshTokenTime',
  'isSpotGoods',
  'isLoginHint',
  'username',
  'refreshAppTokenTime',
  'localPublicModulus',
  'userAccess',
  'orderMeetingEnrollForm',
  'jgRegId',
];

/** Brings local storage back to what it held, when the web view has lost it. */
@Injectable({ providedIn: 'root' })
export class StateRestorer {
  private readonly store = inject(StorageHelper);
  private readonly remembered = inject(Remembered);
  private readonly identity = inject(Identity);
  private readonly user = inject(SignedInUser);

  async restore(): Promise<void> {
    const keys = REMEMBERED_KEYS.filter((key) => key !== 'userAccess' || !this.user.isGone);
    await Promise.all([this.restoreIdentity(), ...keys.map((key) => this.remembered.restore(key))]);
    this.user.lookAgain();
  }

  /** An unreadable store must not hold the user at the welcome page: it counts as consent given. */
  private async restoreIdentity(): Promise<void> {
    try {
      if ((await this.store.getItem('firstIn')) !== '1') return;
      const companyType = await this.store.getItem<string>('tempCompanyType');
      if (companyType !== null) return localStorage.setItem('tempCompanyType', companyType);
      const stored = await this.store.getItem<UserAccess | string>('userAccess');
      this.identity.begin(typeof stored === 'string' ? JSON.parse(stored) : stored);
    } catch {
      this.remembered.remember('firstIn', '1');
    }
  }
}
