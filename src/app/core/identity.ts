import { inject, Injectable } from '@angular/core';
import { Remembered } from './remembered';
import type { UserAccess } from '../../api/user';

/** Those who buy see spot goods first; those who make goods don't. No company type counts as a buyer. */
export const showsSpotGoods = (companyType: string | number | null | undefined): boolean =>
  ['', '1', '3', '4', '8'].includes(String(companyType ?? ''));

/** The company type under which the client acts, and whether it shows spot goods. */
@Injectable({ providedIn: 'root' })
export class Identity {
  private readonly remembered = inject(Remembered);

  /** The user has made his own choice in this run: a start that is still being answered leaves it. */
  isChosen = false;

  /** An empty company type stands for a visitor or a user without a company. */
  set(companyType: string | number | null | undefined, isSpotGoods: boolean): void {
    this.remembered.remember('tempCompanyType', String(companyType ?? ''));
    this.remembered.remember('isSpotGoods', isSpotGoods ? 'Y' : 'N');
  }

  choose(companyType: number): void {
    this.isChosen = true;
    this.set(companyType, companyType === 3);
  }

  /** What a phone begins with: of the companies, retailers alone see spot goods first. */
  begin(user: UserAccess | null): void {
    this.set(user?.companyType, !user || String(user.companyType) === '3');
  }

  /** Takes the type of the user's company when none is known. */
  complete(user: UserAccess | null): void {
    const known = this.companyType;
    if (!user || (known && known !== 'null' && known !== 'undefined')) return;
    this.remembered.remember('tempCompanyType', String(user.companyType ?? ''));
  }

  get companyType(): string {
    return this.remembered.recall('tempCompanyType') ?? '';
  }

  get isSpotGoods(): boolean {
    return this.remembered.recall('isSpotGoods') === 'Y';
  }
}
