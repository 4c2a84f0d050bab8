import { inject, Injectable } from '@angular/core';
import { Remembered } from './remembered';
import { CompanyType, type UserAccess } from '../../api/user';

type Type = string | number | null | undefined;

/** Those who buy see spot goods first; those who make goods don't. */
const buyers: Record<CompanyType, boolean> = {
  [CompanyType.BRAND]: true,
  [CompanyType.STUDIO]: false,
  [CompanyType.RETAILER]: true,
  [CompanyType.MALL]: true,
  [CompanyType.FACTORY]: false,
  [CompanyType.FABRIC_SUPPLIER]: false,
  [CompanyType.TRIMS_SUPPLIER]: false,
  [CompanyType.INDIVIDUAL]: true,
  [CompanyType.THIRD_PARTY]: false,
};

/** No company type counts as a buyer. */
export const showsSpotGoods = (companyType: Type): boolean =>
  (companyType ?? '') === '' || !!buyers[Number(companyType) as CompanyType];

/** The company type under which the client acts, and whether it shows spot goods. */
@Injectable({ providedIn: 'root' })
export class Identity {
  private readonly remembered = inject(Remembered);

  /** The user has made his own choice in this run: a start that is still being answered leaves it. */
  isChosen = false;

  /** An empty company type stands for a visitor or a user without a company. */
  set(companyType: Type, isSpotGoods: boolean): void {
    this.remembered.remember('tempCompanyType', String(companyType ?? ''));
    this.remembered.remember('isSpotGoods', isSpotGoods ? 'Y' : 'N');
  }

  choose(companyType: CompanyType): void {
    this.isChosen = true;
    this.set(companyType, companyType === CompanyType.RETAILER);
  }

  /** What a phone begins with: of the companies, retailers alone see spot goods first. */
  begin(user: UserAccess | null): void {
    this.set(user?.companyType, !user || Number(user.companyType) === CompanyType.RETAILER);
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
