import { Component, inject, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';
import { HttpUtil } from '../../core/http-util';
import { ServerConstants } from '../../core/server-constants';
import { BackToTop } from '../../shared/lists/back-to-top';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { TapGuard } from '../../shared/tap-guard';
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
  imports: [BackToTop, FilterPanel, FormsModule, IonContent, IonIcon, ListingGrid, PageHeader, ResizeImgFullDirective],
  templateUrl: './day-hot-sales.page.html',
  styleUrl: './day-hot-sales.page.scss',
})
export class DayHotSalesPage implements OnInit {
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  protected readonly type = this.query.get('type') ?? '';
  protected readonly themeId = this.query.get('themeId') ?? '';
  protected readonly kind = listingType(this.type);
  protected readonly listing = new Listing(6, (query) => {
    const { path, params } = listingRequest(this.type, this.themeId, query);
    return { path, params: { ...params, userId: this.http.getUserAccess()?.userId } };
  });
  protected baseMsg?: PageInfo;
  protected classCode = '';
  protected keyword = '';
  protected isSearching = false;

  private readonly http = inject(HttpUtil);
  private readonly constants = inject(ServerConstants);
  private readonly router = inject(Router);
  private readonly taps = new TapGuard();

  constructor() {
    addIcons({ searchOutline });
  }

  ngOnInit(): void {
    this.listing.showAllProduct();
    void this.getBanner();
  }

  ionViewWillEnter(): void {
    this.listing.enter();
  }

  protected get chips(): ClassChip[] {
    return this.baseMsg?.searchTerm ?? [];
  }

  protected choiceClassType({ classCode }: ClassChip, button: HTMLElement): void {
    this.classCode = this.listing.filter.classValue = classCode;
    this.listing.showAllProduct();
    button.scrollIntoView({ behavior: 'smooth', inline: 'center', block: 'nearest' });
  }

  protected searchItem(): void {
    this.listing.keyword = this.keyword;
    this.isSearching = false;
    this.listing.showAllProduct();
  }

  protected goProductDetail(itemId: string): void {
    void this.taps.admit(() => this.router.navigate(['/product/productDetail'], { queryParams: { itemId } }));
  }

  private async getBanner(): Promise<void> {
    if (!this.kind.pageInfo) return;
    const infos = await this.constants.json<Record<string, PageInfo>>('MARKETING_SECENDPAGE_PAGEINFO_CONSTANT');
    this.baseMsg = infos?.[this.kind.pageInfo];
    this.classCode = this.chips[0]?.classCode ?? '';
  }
}
