import { inject } from '@angular/core';
import { type ApiResult, succeeded } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { PagedList } from '../../../shared/lists/paged-list';

const NOT_APPROVED = 'gateway_listaccess_companystate_busi';
const INCOMPLETE = '完善企业信息获取更多内容';

/**
 * Rows that the platform keeps from companies that it hasn't approved. Only an empty page is the last. For a field of a
 * component.
 */
export class ThirdPartyList<Row, Query> extends PagedList<Row, Query> {
  private readonly dialogs = inject(Dialogs);
  /** What stands in the place of rows, and under the last one. */
  nothing = '';
  end = '';

  constructor(fetchPage: (pageNum: number, pageSize: number, query: Query) => Promise<ApiResult<Row[]>>) {
    super(9, fetchPage, 'empty page');
  }

  protected override async ask(pageNum: number, pageSize?: number): Promise<ApiResult<Row[]>> {
    const page = await super.ask(pageNum, pageSize);
    const isRefused = !page.success && page.data.errorCode === NOT_APPROVED;
    this.nothing = isRefused ? INCOMPLETE : '没有查询到信息';
    this.end = isRefused ? INCOMPLETE : '已显示完所有数据';
    if (!isRefused) return page;
    void this.dialogs.alert({ header: INCOMPLETE, short: true });
    return succeeded([]);
  }
}
