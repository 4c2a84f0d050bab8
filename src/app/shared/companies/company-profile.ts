import { inject, Injectable } from '@angular/core';
import type { Code } from '../../../api/call';
import { Pages } from '../../core/pages';
import { companyProfileRoute } from './company-profile-route';

/** Opens what a company tells of itself, if there is such a page. */
@Injectable({ providedIn: 'root' })
export class CompanyProfile {
  private readonly pages = inject(Pages);

  async open({ companyType, companyId }: { companyType?: Code; companyId?: string }): Promise<void> {
    const page = companyProfileRoute(companyType);
    if (page && companyId) await this.pages.openWith(page.path, { [page.idType]: companyId });
  }
}
