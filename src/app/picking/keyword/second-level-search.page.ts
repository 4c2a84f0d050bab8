import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp, trashOutline } from 'ionicons/icons';
import { Pages } from '../../core/pages';
import { HttpUtil } from '../../core/http-util';
import { SearchBar } from '../../shared/search-bar/search-bar';
import { KeywordHistory } from './keyword-history';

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

/** So many terms are seen at first. */
const FOLDED = 10;

interface TermBlock {
  title: string;
  terms: string[];
  isUnfolded: boolean;
}

/** Lets the user type a keyword or pick one, and hands it to the page that asked for it. */
@Component({
  selector: 'app-second-level-search-page',
  imports: [IonContent, IonHeader, IonIcon, SearchBar],
  templateUrl: './second-level-search.page.html',
  styleUrl: './second-level-search.page.scss',
})
export default class SecondLevelSearchPage {
  protected readonly folded = FOLDED;
  protected keyword = '';
  protected readonly past: TermBlock = { title: '搜索历史', terms: [], isUnfolded: false };
  protected readonly hot: TermBlock = { title: '热门搜索', terms: [], isUnfolded: false };
  protected readonly blocks = [this.past, this.hot];

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  private readonly type = this.query.get('type') ?? '';
  private readonly history = new KeywordHistory(
    `${this.http.getUserAccess()?.userId ?? ''}${kinds[this.type]?.history ?? 'otherHistory'}`,
  );

  constructor() {
    addIcons({ chevronDown, chevronUp, trashOutline });
    this.past.terms = this.history.terms();
    void this.queryHotTerms();
  }

  protected doSearch(): void {
    if (this.keyword.trim()) this.history.add(this.keyword);
    this.choiceValue(this.keyword);
  }

  protected choiceValue(term: string): void {
    this.pages.answer('/second-level-page/second-level-search-page', term);
  }

  protected deleteHistory(): void {
    this.history.clear();
    this.past.terms = [];
  }

  protected back(): void {
    void this.pages.back();
  }

  private async queryHotTerms(): Promise<void> {
    const page = { pageNum: 1, pageSize: 50 };
    const { searchPage } = kinds[this.type] ?? {};
    const { success, data } =
      this.type === 'supplier'
        ? await this.http.getData('product/productsuppliermanagement/selectallsupplier', {
            ...page,
            supplierLevel: 1,
            sevenItemFlag: true,
          })
        : await this.http.getData('commons/searchhistory/showhotsearchtermbypage', { ...page, searchPage });
    const rows: { seachValue?: string; supplierName?: string }[] = (success && data) || [];
    this.hot.terms = rows.map(({ seachValue, supplierName }) => seachValue ?? supplierName ?? '').filter(Boolean);
  }
}
