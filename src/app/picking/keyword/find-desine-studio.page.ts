import { Component, effect, inject, input, linkedSignal, signal } from '@angular/core';
import { mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { StorageHelper } from '../../core/storage-helper';
import { loaded } from '../../shared/loading/loaded';
import { KeywordSearch } from './keyword-search';

/** Gives a page that lists a company's own goods a keyword. Each user has a history for each such page. */
@Component({
  selector: 'app-find-desine-studio',
  imports: [KeywordSearch],
  template: `
    <app-keyword-search
      [history]="searchHistory()"
      [hotTerms]="hotsearchData.value() ?? []"
      [folded]="11"
      [keyword]="searchQuery() ?? ''"
      (keywordChange)="searchQuery.set($event)"
      (find)="search()"
      (picked)="answer($event)"
      (forget)="deleteHistory()"
    />
  `,
})
export default class FindDesineStudioPage {
  /** Names the history. */
  readonly searchStr = input('');
  /** By which the platform knows what is searched. */
  readonly searchPage = input<string>();
  readonly searchTerm = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly store = inject(StorageHelper);

  /** Nothing until somebody has typed. */
  protected readonly searchQuery = linkedSignal(() => this.searchTerm());
  protected readonly searchHistory = signal<string[]>([]);
  protected readonly hotsearchData = loaded(
    () => Number(this.searchPage()),
    async (searchPage) =>
      mapped(
        await this.http.getData('commons/searchhistory/showhotsearchtermbypage', {
          ...{ searchPage, pageNum: 1, pageSize: 10 },
        }),
        (terms) => terms.flatMap(({ seachValue }) => seachValue || []),
      ),
  );

  constructor() {
    effect(() => void this.readHistory(this.historyKey));
  }

  protected search(): void {
    const term = this.searchQuery();
    if (term?.trim()) void this.remember(term);
    this.answer(term);
  }

  protected answer(searchTerm: string | undefined): void {
    this.pages.answer('/productManage/FindDesinerStudioPagwe', { searchTerm, pageNum: 1, pageSize: 9 });
  }

  protected async deleteHistory(): Promise<void> {
    if (!(await this.dialogs.confirm({ header: '确认删除全部历史记录？', short: true, ok: '确认' }))) return;
    this.searchHistory.set([]);
    this.keep([]);
  }

  private get historyKey(): string {
    return `${this.searchStr()}${(this.http.viewer() && this.http.getUserAccess()?.phone) ?? ''}`;
  }

  private async readHistory(key: string): Promise<void> {
    const terms = await this.stored(key);
    if (key === this.historyKey) this.searchHistory.set(terms);
  }

  private async stored(key: string): Promise<string[]> {
    const terms = await this.store.getItem<string[]>(key).catch(() => null);
    return Array.isArray(terms) ? terms : [];
  }

  private async remember(term: string): Promise<void> {
    const key = this.historyKey;
    this.keep([...(await this.stored(key)), term], key);
  }

  private keep(terms: string[], key = this.historyKey): void {
    this.store.setItem(key, terms).catch((error: unknown) => console.warn('No history is kept', error));
  }
}
