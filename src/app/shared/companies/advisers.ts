import { inject, Injectable } from '@angular/core';
import type { Adviser } from '../../../api/company';
import { CompanyType } from '../../../api/user';
import type { ApiResult } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { Identity } from '../../core/identity';

/** The platform's people who help users of the viewer's kind. */
@Injectable({ providedIn: 'root' })
export class Advisers {
  private readonly http = inject(HttpUtil);
  private readonly identity = inject(Identity);

  /** With a company, those for its goods. */
  find(companyId?: string): Promise<ApiResult<Adviser[]>> {
    const { companyType } = this.identity;
    // Whoever has chosen no company type is taken for a retailer.
    const adviserType = companyType && companyType !== 'null' ? companyType : String(CompanyType.RETAILER);
    return this.http.getData('company/adviser/getadviser', { adviserType, ...(companyId && { companyId }) });
  }
}
