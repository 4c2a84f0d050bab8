import { inject, Injectable } from '@angular/core';
import type { Code } from '../../../api/call';
import { type PagePath, Pages } from '../../core/pages';
import { reader } from '../text/labels';

/** The public page of each type of company, and the name by which it reads the company's id. */
const profiles = reader<{ path: PagePath; idName: string }, undefined>(
  {
    1: { path: '/company-info/brand/brand-detail', idName: 'brandId' },
    2: { path: '/company-info/studio/studio-detail', idName: 'studioId' },
    3: { path: '/company-info/retailers/retailers-detail', idName: 'channelId' },
    4: { path: '/company-info/shopping-center/shopping-center-detail', idName: 'mallId' },
    9: { path: '/third-party/third-party-detail', idName: 'companyId' },
  },
  undefined,
);

/** Opens what a company tells of itself. Factories and suppliers of fabrics and trims have no such page. */
@Injectable({ providedIn: 'root' })
export class CompanyProfile {
  private readonly pages = inject(Pages);

  async open({ companyType, companyId }: { companyType?: Code; companyId?: string }): Promise<void> {
    const profile = profiles(companyType);
    if (profile && companyId) await this.pages.openWith(profile.path, { [profile.idName]: companyId });
  }
}
