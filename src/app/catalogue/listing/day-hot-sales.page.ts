/*
 * Turns the type in the address into a kind, which gives the title and the name of its banner
 * settings. Banner and class chips come from a server constant, the goods from a listing that is
 * asked for by type, theme and filter. A chip and the filter panel both work on that one listing,
 * so a choice in either counts for the same goods.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';
import { type ApiResult, failed, succeeded } from '../../core/api-result';
import { ServerConstants } from '../../core/server-constants';
import { CommonUtil } from '../../shared/common-util';
import { BackToTop } from '../../shared/lists/back-to-top';
import { loaded } from '../../shared/loading/loaded';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { ShareButton } from '../../shared/page-header/share-button';
import { SearchLayer } from '../../shared/search-bar/search-layer';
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
    ResizeImgFullDirective,
    SearchLayer,
    ShareButton,
  ],
  templateUrl: './day-hot-sales.page.html',
  styleUrl: './day-hot-sales.page.scss',
})
export default class DayHotSalesPage {
  readonly type = input<string>();
  readonly themeId = input<string>();

  private readonly common = inject(CommonUtil);
  private readonly constants = inject(ServerConstants);

  protected readonly kind = computed(() => listingType(this.type()));
  /**
   * Follows the kind: its pageInfo is the key under which getBanner looks for banner and chips.
   */
  protected readonly baseMsg = loaded(
    () => this.kind().pageInfo,
    (name) => this.getBanner(name),
  );
  /**
   * Empty while the settings load, when they fail, and for kinds without chips, so the template
   * needs no check of its own.
   */
  protected readonly chips = computed(() => this.baseMsg.value()?.searchTerm ?? []);
  /**
   * The first function names the inputs the list depends on; the last builds the request from them
   * and the listing's current query.
   */
  protected readonly listing = new Listing(
    () => [this.type(), this.themeId()],
    6,
    (query) => listingRequest(this.type(), this.themeId(), query),
  );

  constructor() {
    addIcons({ searchOutline });
  }

  protected choiceClassType({ classCode }: ClassChip, button: HTMLElement): void {
    // The class must be set before the list is asked for, or the request would still carry the old
    // one.
    this.listing.filter.setClass(classCode);
    this.listing.showAllProduct();
    // Centres the chip in its row; "nearest" keeps the page from moving vertically when the chip
    // is already in view.
    button.scrollIntoView({ behavior: 'smooth', inline: 'center', block: 'nearest' });
  }

  protected sharePage(): void {
    // May be undefined while the settings load or if there is no banner; the list of pictures then
    // falls back to the logo. Missing inputs become empty parameters in the path, as they would
    // otherwise read "undefined".
    const picture = this.baseMsg.value()?.bannerPath;
    void this.common.sharePage({
      kind: 'secondPage',
      title: this.kind().title,
      picture,
      corner: true,
      pictures: [picture || 'assets/icon/tmsr_logo.jpg'],
      miniPath: `day-hot-sales/day-hot-sales?type=${this.type() ?? ''}&themeId=${this.themeId() ?? ''}&isShare=true`,
    });
  }

  private async getBanner(name: string): Promise<ApiResult<PageInfo>> {
    const infos = await this.constants.json<Record<string, PageInfo>>('MARKETING_SECENDPAGE_PAGEINFO_CONSTANT');
    // One constant holds the settings of all kinds. If it can't be had, the load has failed; if
    // only this name is absent, it succeeds with no banner and no chips.
    return infos ? succeeded(infos[name] ?? {}) : failed();
  }
}
