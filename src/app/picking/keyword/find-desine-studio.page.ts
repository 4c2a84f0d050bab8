import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { HttpUtil } from '../../core/http-util';
import { type KeywordPagePath, Pages } from '../../core/pages';
import type { FoundKeyword } from '../../core/picked';
import { StorageHelper } from '../../core/storage-helper';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { readJson } from '../../shared/text/json';
import { HotTerms } from './hot-terms';
import { ListHistory } from './keyword-history';
import { KeywordSearch } from './keyword-search';

/** A studio's own page has no list: what is found there gets a page in the place of this one. */
const STUDIO_PAGE = 'studio_detail_event';
/** Lists of these company types want to hear their type again. */
const TOLD_TYPES = ['1', '2', '4', '9'];

/** Lets the user type a keyword or pick one, for the list that is to be searched. The list names its own history. */
@Component({
  selector: 'app-find-desine-studio',
  imports: [KeywordSearch],
  template: `
    <app-keyword-search
      careful
      [folded]="folded()"
      [history]="history()"
      [hotTerms]="hotsearchData.value() ?? (hotsearchData.failure() ? [] : undefined)"
      [(keyword)]="searchQuery"
      (chosen)="handOn($event)"
    />
  `,
})
export default class FindDesineStudioPage {
  /** Of the route's data: where the page lies, and how many terms are seen at first. */
  readonly path = input.required<KeywordPagePath>();
  readonly folded = input.required<number>();

  readonly searchStr = input('');
  readonly searchPage = input<string>();
  readonly companyType = input<string>();
  readonly searchType = input<string>();
  readonly produts_params = input<string>();
  readonly searchTerm = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly storage = inject(StorageHelper);
  private readonly hotTerms = inject(HotTerms);

  private readonly goodsQuery = computed(() => readJson<FoundKeyword>(this.produts_params()));
  protected readonly searchQuery = linkedSignal(() => this.goodsQuery()?.searchTerm ?? this.searchTerm() ?? '');
  protected readonly history = computed(() => {
    const phone = this.http.viewer() && this.http.getUserAccess()?.phone;
    return new ListHistory(this.storage, `${this.searchStr()}${phone ?? ''}`);
  });
  protected readonly hotsearchData = loaded(
    () => this.searchPage() ?? '',
    (searchPage) => this.hotTerms.of(Number(searchPage) || undefined, 10),
  );

  constructor() {
    onShownAgain(() => this.hotsearchData.reload());
  }

  protected handOn(searchTerm: string): void {
    const found = this.resultOf(searchTerm);
    if (this.searchStr() !== STUDIO_PAGE) return this.pages.answer(this.path(), found);
    void this.pages.replaceWith('/company-info/studio/studio-order-page', { ...found });
  }

  private resultOf(searchTerm: string): FoundKeyword {
    if (this.searchType() === 'products') return { ...this.goodsQuery(), searchTerm };
    const companyType = this.companyType();
    const known = companyType && TOLD_TYPES.includes(companyType) ? { companyType } : {};
    return { searchTerm, ...known, pageNum: 1, pageSize: 9 };
  }
}
