import { inject, Injectable } from '@angular/core';
import type { Adviser } from '../../../api/company';
import type { ApiResult } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { Identity } from '../../core/identity';

/** Stands for those who have chosen no company type. */
const RETAILER = '3';

/** The platform's people who help users of the viewer's kind. */
@Injectable({ providedIn: 'root' })
export class Advisers {
  private readonly http = inject(HttpUtil);
  private readonly identity = inject(Identity);

  /** With a company, those for its goods. */
  find(companyId?: string): Promise<ApiResult<Adviser[]>> {
    const { companyType } = this.identity;
    const adviserType = companyType && companyType !== 'null' ? companyType : RETAILER;
    return this.http.getData('company/adviser/getadviser', { adviserType, ...(companyId && { companyId }) });
  }
}
