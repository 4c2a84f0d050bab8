import { Component, computed, inject, input } from '@angular/core';
import { type ApiResult, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { loaded } from '../../shared/loading/loaded';
import { HotTerms } from './hot-terms';
import { CompanyHistory } from './keyword-history';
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

const TERMS = 50;

/** Lets the user type a keyword or pick one, and hands it to the page that asked for it. */
@Component({
  selector: 'app-second-level-search-page',
  imports: [KeywordSearch],
  template: `
    <app-keyword-search [history]="history()" [hotTerms]="hotsearchData.value()" (chosen)="choiceValue($event)" />
  `,
})
export default class SecondLevelSearchPage {
  readonly type = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly hotTerms = inject(HotTerms);

  protected readonly history = computed(
    () => new CompanyHistory(this.http.viewer() + (kinds[this.type() ?? '']?.history ?? 'otherHistory')),
  );
  protected readonly hotsearchData = loaded(
    () => this.type() ?? '',
    (type) => this.queryHotTerms(type),
  );

  protected choiceValue(term: string): void {
    this.pages.answer('/second-level-page/second-level-search-page', term);
  }

  private async queryHotTerms(type: string): Promise<ApiResult<string[]>> {
    if (type !== 'supplier') return this.hotTerms.of(kinds[type]?.searchPage, TERMS);
    const page = { pageNum: 1, pageSize: TERMS, supplierLevel: 1, sevenItemFlag: true };
    return mapped(await this.http.getData('product/productsuppliermanagement/selectallsupplier', page), (suppliers) =>
      suppliers.flatMap(({ supplierName }) => supplierName || []),
    );
  }
}
