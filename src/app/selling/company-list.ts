import { inject } from '@angular/core';
import type { ApiResult } from '../core/api-result';
import { Dialogs } from '../core/dialogs';
import { PagedList } from '../shared/lists/paged-list';

const INCOMPLETE = '请完善企业信息';
const NOT_APPROVED = 'gateway_listaccess_companystate_busi';

/** Rows that the platform shows to approved companies alone. For a field of a component. */
export class CompanyList<Row, Query = void> extends PagedList<Row, Query> {
  private readonly dialogs = inject(Dialogs);
  /** The company may not see any: there is nothing to say below the list, and no use in trying again. */
  refused = false;

  protected override async ask(pageNum: number, pageSize?: number): Promise<ApiResult<Row[]>> {
    const page = await super.ask(pageNum, pageSize);
    const { errorMessage, errorCode } = page.success ? {} : page.data;
    this.refused = errorCode === NOT_APPROVED;
    if (errorMessage === INCOMPLETE) void this.dialogs.showToast(INCOMPLETE);
    return page;
  }
}
