import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { searchOutline, shareSocialOutline } from 'ionicons/icons';
import { HttpUtil } from '../../core/http-util';
import { ServerConstants } from '../../core/server-constants';
import { CommonUtil } from '../../shared/common-util';
import { BackToTop } from '../../shared/lists/back-to-top';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { PhoneBackDirective } from '../../shared/phone-back.directive';
import { SearchBar } from '../../shared/search-bar/search-bar';
import { FilterPanel } from './filter-panel';
import { Listing } from './listing';
import { ListingGrid } from './listing-grid';
import { listingRequest, listingType } from './listing-types';

interface ClassChip {
  classCode: string;
  className: string;
}

/** What the platform's operators put above the goods of a kind. */
interface PageInfo {
  bannerPath?: string;
  searchTerm?: ClassChip[];
}

/** One kind of goods, such as women's wear, today's new items or the best-selling ones. */
@Component({
  selector: 'app-day-hot-sales',
  imports: [
    BackToTop,
    FilterPanel,
    IonContent,
    IonIcon,
    ListingGrid,
    PageHeader,
    PhoneBackDirective,
    ResizeImgFullDirective,
    SearchBar,
  ],
  templateUrl: './day-hot-sales.page.html',
  styleUrl: './day-hot-sales.page.scss',
})
export default class DayHotSalesPage {
  protected type?: string;
  protected themeId?: string;
  protected kind = listingType('');
  protected readonly listing = new Listing(6, (query) => {
    const { path, params } = listingRequest(this.type!, this.themeId!, query);
    return { path, params: { ...params, userId: this.http.getUserAccess()?.userId } };
  });
  /** Missing while it is on its way: its place is kept. */
  protected baseMsg?: PageInfo;
  protected keyword = '';
  protected isSearching = false;

  private readonly http = inject(HttpUtil);
  private readonly common = inject(CommonUtil);
  private readonly constants = inject(ServerConstants);

  constructor() {
    addIcons({ searchOutline, shareSocialOutline });
    // The page may be open already when another kind of goods is opened.
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => this.open(query.get('type') ?? '', query.get('themeId') ?? ''));
  }

  ionViewWillEnter(): void {
    this.listing.enter();
  }

  protected get chips(): ClassChip[] {
    return this.baseMsg?.searchTerm ?? [];
  }

  protected choiceClassType({ classCode }: ClassChip, button: HTMLElement): void {
    this.listing.filter.setClass(classCode);
    this.listing.showAllProduct();
    button.scrollIntoView({ behavior: 'smooth', inline: 'center', block: 'nearest' });
  }

  protected searchItem(): void {
    this.listing.keyword = this.keyword;
    this.isSearching = false;
    this.listing.showAllProduct();
  }

  protected sharePage(): void {
    const picture = this.baseMsg?.bannerPath;
    void this.common.sharePage({
      kind: 'secondPage',
      title: this.kind.title,
      picture,
      corner: true,
      pictures: [picture || 'assets/icon/tmsr_logo.jpg'],
      miniPath: `day-hot-sales/day-hot-sales?type=${this.type}&themeId=${this.themeId}&isShare=true`,
    });
  }

  private open(type: string, themeId: string): void {
    if (type === this.type && themeId === this.themeId) return;
    this.type = type;
    this.themeId = themeId;
    this.kind = listingType(type);
    this.baseMsg = undefined;
    this.listing.reset();
    void this.getBanner(this.kind.pageInfo);
  }

  private async getBanner(pageInfo?: string): Promise<void> {
    if (!pageInfo) return void (this.baseMsg = {});
    const infos = await this.constants.json<Record<string, PageInfo>>('MARKETING_SECENDPAGE_PAGEINFO_CONSTANT');
    if (pageInfo === this.kind.pageInfo) this.baseMsg = infos?.[pageInfo] ?? {};
  }
}
