import { inject } from '@angular/core';
import type { Supplier } from '../../../api/product';
import { type ApiResult } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import type { Pages } from '../../core/pages';
import { loadFailure } from '../../core/reason-of';

/** The suppliers of one level, as the brand hall presents them. */
export interface SupplierGroup {
  title: string;
  /** Names the group in addresses. */
  showType: string;
  supplierLevel: string;
  pageSize: number;
  /** Only those with goods enough to fill a row. */
  sevenItemFlag?: true;
  cards: 'pictures' | 'logos';
}

export const SUPPLIER_GROUPS: readonly SupplierGroup[] = [
  {
    ...{ title: '王牌品牌', showType: 'great-brand', supplierLevel: '1' },
    ...{ pageSize: 10, sevenItemFlag: true, cards: 'pictures' },
  },
  { title: '口碑品牌', showType: 'nice-store', supplierLevel: '2', pageSize: 20, cards: 'logos' },
  { title: '名师设计', showType: 'designer1', supplierLevel: '3', pageSize: 10, cards: 'pictures' },
  { title: '名匠设计', showType: 'designer2', supplierLevel: '4', pageSize: 20, cards: 'logos' },
];

/** The keyword by which the user looks for a supplier. */
export const askKeyword = (pages: Pages): Promise<string> =>
  pages.ask('/second-level-page/second-level-search-page', { type: 'supplier' }, 'secondLevelSearchPageCallBack');

/** Asks for a page of a group, and tells the user where that can't be had. For a field of a page. */
export function groupReader(): (
  group: SupplierGroup,
  pageNum: number,
  keyword: string,
) => Promise<ApiResult<Supplier[]>> {
  const http = inject(HttpUtil);
  const dialogs = inject(Dialogs);
  return async ({ supplierLevel, pageSize, sevenItemFlag }, pageNum, keyword) => {
    const answer = await http.getData('product/productsuppliermanagement/selectallsupplier', {
      pageNum,
      pageSize,
      supplierLevel,
      sevenItemFlag,
      supplierName: keyword || undefined,
    });
    if (!answer.success) void dialogs.showToast(loadFailure(answer));
    return answer;
  };
}
