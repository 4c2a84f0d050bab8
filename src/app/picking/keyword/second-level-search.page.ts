import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { type ApiResult, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { loaded } from '../../shared/loading/loaded';
import { KeywordHistory } from './keyword-history';
import { KeywordSearch } from './keyword-search';

/** What is searched, with the number by which the platform knows it among its hot terms. */
const kinds: Record<string, { history: string; searchPage?: number }> = {
  mall: { history: 'mallHistory', searchPage: 4 },
  channel: { history: 'channelHistory', searchPage: 3 },
  brand: { history: 'brandHistory', searchPage: 1 },
  thirdParty: { history: 'thirdPartyHistory', searchPage: 12 },
  desiner: { history: 'desinerHistory', searchPage: 2 },
  // Suppliers of the first level are the hot terms themselves.
  supplier: { history: 'supplierHistory' },
};

/** Lets the user type a keyword or pick one, and hands it to the page that asked for it. */
@Component({
  selector: 'app-second-level-search-page',
  imports: [KeywordSearch],
  template: `
    <app-keyword-search
      [history]="historyList()"
      [hotTerms]="hotsearchData.value() ?? []"
      [folded]="10"
      [(keyword)]="keyword"
      (find)="doSearch()"
      (picked)="choiceValue($event)"
      (forget)="deleteHistory()"
    />
  `,
})
export default class SecondLevelSearchPage {
  readonly type = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);

  private readonly history = computed(
    () => new KeywordHistory(this.http.viewer() + (kinds[this.type() ?? '']?.history ?? 'otherHistory')),
  );
  protected readonly historyList = linkedSignal(() => this.history().terms());
  protected readonly hotsearchData = loaded(
    () => this.type() ?? '',
    (type) => this.queryHotTerms(type),
  );
  protected keyword = '';

  protected doSearch(): void {
    if (this.keyword.trim()) this.history().add(this.keyword);
    this.choiceValue(this.keyword);
  }

  protected choiceValue(term: string): void {
    this.pages.answer('/second-level-page/second-level-search-page', term);
  }

  protected deleteHistory(): void {
    this.history().clear();
    this.historyList.set([]);
  }

  private async queryHotTerms(type: string): Promise<ApiResult<string[]>> {
    const page = { pageNum: 1, pageSize: 50 };
    if (type === 'supplier') {
      const levels = { supplierLevel: 1, sevenItemFlag: true };
      return mapped(
        await this.http.getData('product/productsuppliermanagement/selectallsupplier', { ...page, ...levels }),
        (suppliers) => suppliers.flatMap(({ supplierName }) => supplierName || []),
      );
    }
    const { searchPage } = kinds[type] ?? {};
    return mapped(
      await this.http.getData('commons/searchhistory/showhotsearchtermbypage', { ...page, searchPage }),
      (terms) => terms.flatMap(({ seachValue }) => seachValue || []),
    );
  }
}
