/*
 * Shows one of several views of publications until a search lays its results over them. The type
 * in the route picks the first view, and search() needs a signed-in user, fills the found list and
 * remembers the word for that user. Going back first uncovers the view again and only then leaves
 * the page. Hot rows, bulletins and results are separate paged lists, so a search doesn't
 * overwrite the view below it.
 */
import { Component, effect, inject, input, signal, untracked, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { trashOutline } from 'ionicons/icons';
import type { FoundInfo, InfoItem } from '../../../../api/infomanage';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { pause } from '../../../core/pause';
import { ListEnd } from '../../../shared/lists/list-end';
import { PagedList } from '../../../shared/lists/paged-list';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { PhoneBackDirective } from '../../../shared/phone-back.directive';
import { albumRoute } from '../../../shared/publications/albums/album-route';
import { AlbumRow } from '../../../shared/publications/albums/album-row';
import { SearchBar } from '../../../shared/search-bar/search-bar';
import { getShortDate } from '../../../shared/text/dates';
import { DateFormatSimplePipe, InfoTypeConversionPipe, ViewNumberConversionPipe } from '../../../shared/text/pipes';
import { Tabs } from '../../../shared/widgets/tabs';
import { PublicationOpener } from '../publication-opener';
import { InfoRow } from '../rows/info-row';
import { searchMemory } from './search-memory';

const VIEWS = [
  { value: 'hotInfo', text: '热门资讯' },
  { value: 'tradeInfo', text: '交易快报' },
  { value: 'hotSearch', text: '热门搜索' },
] as const;
type View = (typeof VIEWS)[number]['value'];

/** For so many ms after a search, another one for the same word is taken for a second tap. */
const REST = 1000;

/** Searches publications and classroom albums; before that it shows what others read. */
@Component({
  selector: 'app-home-search',
  imports: [
    AlbumRow,
    DateFormatSimplePipe,
    InfoRow,
    InfoTypeConversionPipe,
    IonContent,
    IonHeader,
    IonIcon,
    ListEnd,
    PhoneBackDirective,
    ResizeImgFullDirective,
    SearchBar,
    Tabs,
    ViewNumberConversionPipe,
  ],
  templateUrl: './home-search.page.html',
  styleUrls: ['../rows/feed.scss', './home-search.page.scss'],
})
export default class HomeSearchPage {
  /** Of the line that was tapped on the information tab. */
  readonly type = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  protected readonly opener = inject(PublicationOpener);
  private readonly content = viewChild.required(IonContent);

  protected readonly views = VIEWS;
  protected readonly getShortDate = getShortDate;
  protected view: View = 'hotInfo';
  /** The results cover the view in which the search began. */
  protected isSearching = false;
  protected keyword = '';

  protected readonly searchData = signal<string[]>([]);

  protected readonly hot = new PagedList<InfoItem>(3, (pageNum, pageSize) =>
    this.http.getData('infomanage/infomanage/showhotinfosincycle', { pageNum, pageSize, timeSort: 3 }),
  );
  protected readonly bulletins = new PagedList<InfoItem>(10, (pageNum, pageSize) =>
    this.http.getData('infomanage/infomanage/showtradebulletinlist', { pageNum, pageSize }),
  );
  /**
   * Holds publications and albums together, which is why a tap on an album goes through
   * goDetailPage() and not through the opener.
   */
  protected readonly found = new PagedList<FoundInfo, string>(6, (pageNum, pageSize, searchTerm) =>
    this.http.getData('infomanage/infomanage/infosearch', { searchTerm, pageNum, pageSize, collegeFlag: true }),
  );
  /**
   * Not readonly, since a fresh guard is how a new word gets past a search that is still running
   * or resting.
   */
  private searches = new OneAtATime();
  private sought = '';
  private readonly asking = new OneAtATime();

  constructor() {
    addIcons({ trashOutline });
    effect(() => {
      const type = this.type();
      // 'all', which the information tab sends by default, and 'active' lead to the hot
      // publications. Every other type, and a missing one, leads to the bulletins.
      untracked(() => this.getList(type === 'active' || type === 'all' ? 'hotInfo' : 'tradeInfo'));
    });
    effect(() => {
      // The call of viewer() ties the effect to whoever uses the phone, so the remembered words
      // change with the user.
      const user = this.http.viewer() ? this.http.getUserAccess() : null;
      this.searchData.set(user ? searchMemory.words(user) : []);
    });
  }

  /**
   * Also ends a search, as the results would otherwise go on covering the view. 'hotSearch' has no
   * list of its own and reloads the hot one.
   */
  protected getList(view: View): void {
    this.view = view;
    this.isSearching = false;
    const list = view === 'tradeInfo' ? this.bulletins : this.hot;
    list.clear();
    void list.restart();
  }

  protected search(): void {
    const user = this.http.getUserAccess();
    if (!user) return void this.dialogs.showToast('您尚未登录，请先登录');
    if (!this.keyword) return;
    this.isSearching = true;
    void this.content().scrollToTop();
    // The same word keeps its guard, so a second tap on "a" during the search or the rest after it
    // starts nothing. A change to "b" gets a new guard and starts at once.
    if (this.keyword !== this.sought) this.searches = new OneAtATime();
    this.sought = this.keyword;
    void this.searches.run(async () => {
      this.found.clear();
      await this.found.restart(this.keyword);
      // Only after the awaited restart does an empty list mean that nothing was found.
      if (this.found.empty) void this.dialogs.showToast('没有查询到信息');
      // Keeps the guard busy for another 1000 ms after the results have come.
      await pause(REST);
    });
    // Stands outside the guard, so it also runs for a repeated tap. That does no harm: with "a"
    // and "b" remembered, another "a" leaves the list as it is, in the same order.
    searchMemory.add(user, this.keyword);
    this.searchData.set(searchMemory.words(user));
  }

  protected searchWord(word: string | undefined): void {
    // A missing word becomes an empty one, at which search() stops before it asks or remembers
    // anything.
    this.keyword = word ?? '';
    this.search();
  }

  protected async deleteAllHistory(): Promise<void> {
    // Its own guard keeps a second tap from opening another confirmation over the first.
    await this.asking.run(async () => {
      if (!(await this.dialogs.confirm({ message: '确定删除所有历史搜索？', short: true, ok: '确认' }))) return;
      // Read after the answer, so that the words cleared are those of whoever is signed in by
      // then.
      const user = this.http.getUserAccess();
      if (user) searchMemory.clear(user);
      this.searchData.set([]);
    });
  }

  protected open(info: InfoItem): void {
    void this.opener.open(info, '原创设计不能查看原创设计信息！');
  }

  protected goDetailPage({ infoType, infoId: albumId }: FoundInfo): void {
    // Types without an album page give no route, and the tap then does nothing.
    const page = albumRoute(infoType);
    if (page) void this.pages.open(page, { albumId });
  }

  /** From the results to the view below them, from there to the page before. */
  protected back(): void {
    if (!this.isSearching) return void this.pages.back('/tabs/information');
    this.keyword = '';
    this.found.clear();
    // Needed because sought still holds the last word: search() would keep the old guard, and the
    // same word could be turned away right after going back.
    this.searches = new OneAtATime();
    // Uncovers the view by resetting isSearching, and loads its list anew.
    this.getList(this.view);
  }
}
