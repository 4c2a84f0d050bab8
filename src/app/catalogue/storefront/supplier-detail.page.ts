/*
 * Turns the type and ids of the route into one seller key, and derives from it who the seller is,
 * which goods are listed and the address that leads back here. The key is a signal, so another id
 * in the route reaches all of these without a call from outside. Themes are a separate matter:
 * they hang on the studio's id and are asked for studios only. The key has to be declared above
 * the fields that are built from it, because field initialisers run in order.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, chevronForward } from 'ionicons/icons';
import { type ApiResult, mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { loadFailure } from '../../core/reason-of';
import { CollectsDirective } from '../../shared/collecting/collects.directive';
import { FollowsDirective } from '../../shared/collecting/follows.directive';
import { CommonUtil } from '../../shared/common-util';
import { BackToTop } from '../../shared/lists/back-to-top';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PictureHeader } from '../../shared/page-header/picture-header';
import { ScrolledPastDirective } from '../../shared/page-header/scrolled-past.directive';
import { ShareButton } from '../../shared/page-header/share-button';
import { FilterPanel } from '../listing/filter-panel';
import { ListingGrid } from '../listing/listing-grid';
import type { SortKey } from '../listing/listing-query';
import { folded, type Seller, studioAsSeller, supplierAsSeller } from './seller';
import { type SellerKey, StorefrontListing } from './storefront-listing';

/** The storefront of a supplier or a design studio: who that is, and the spot goods. */
@Component({
  selector: 'app-supplier-detail',
  imports: [
    BackToTop,
    CollectsDirective,
    FilterPanel,
    FollowsDirective,
    IonContent,
    IonIcon,
    ListingGrid,
    LoadState,
    PictureHeader,
    ResizeImgFullDirective,
    ScrolledPastDirective,
    ShareButton,
  ],
  templateUrl: './supplier-detail.page.html',
  styleUrl: './supplier-detail.page.scss',
})
export default class SupplierDetailPage {
  /** "studio" shows the studio of `studioId`, anything else the supplier of `supplierCode`. */
  readonly type = input<string>();
  readonly supplierCode = input<string>();
  readonly studioId = input<string>();
  readonly defaultHref = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly common = inject(CommonUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);

  protected readonly sortColumns: { key: SortKey; caption: string }[] = [
    { key: 'time', caption: '上新时间' },
    { key: 'sales', caption: '销量' },
    { key: 'price', caption: '价格' },
  ];
  /**
   * Undefined while the id that the type calls for is missing or empty: "studio" with nothing but
   * a supplierCode gives no key, and the listing then answers with an empty page. The key never
   * holds both ids, since the name of its one field tells getDetail() and storefrontRequest()
   * which kind of seller it is.
   */
  private readonly key = computed((): SellerKey | undefined => {
    const [supplierCode, studioId] = [this.supplierCode(), this.studioId()];
    if (this.type() === 'studio') return studioId ? { studioId } : undefined;
    return supplierCode ? { supplierCode } : undefined;
  });
  /**
   * Spreading an undefined key adds nothing, so the type then stands alone. For supplier S1 this
   * reads "type=supplier&supplierCode=S1"; URLSearchParams escapes whatever in an id would break
   * the address.
   */
  private readonly query = computed(
    () => new URLSearchParams({ type: this.type() === 'studio' ? 'studio' : 'supplier', ...this.key() }),
  );
  /** For the pages over this one: loaded anew, they lead back to the same seller. */
  protected readonly address = computed(() => `/spot-goods-second-page/supplier-detail?${this.query()}`);
  protected readonly seller = loaded(
    this.key,
    (key) => this.getDetail(key),
    (failure) => this.dialogs.showToast(loadFailure(failure)),
  );
  /**
   * The "||" turns both the false of a supplier and an empty id into undefined, so the request is
   * never made with either as companyId. One page of up to 1000 stands for the whole list; no
   * further page is asked for.
   */
  protected readonly lastestThemeList = loaded(
    () => (this.type() === 'studio' && this.studioId()) || undefined,
    (companyId) =>
      this.http.getData('product/itemtheme/showthemelist', {
        pageNum: 1,
        pageSize: 1000,
        orderBy: 'create_date desc',
        companyId,
      }),
  );
  /**
   * Takes the signal and not its present value: ask() reads the seller anew for each page.
   */
  protected readonly listing = new StorefrontListing(this.key);
  protected readonly folded = folded;
  /** The description is unfolded. */
  protected readonly showAll = linkedSignal({ source: this.key, computation: () => false });
  /** The picture has scrolled away. */
  protected isScrolled = false;
  /** Nobody follows his own company. */
  protected readonly canFollow = computed(
    () => !!this.http.viewer() && this.http.getUserAccess()?.companyId !== this.studioId(),
  );

  constructor() {
    addIcons({ add, chevronForward });
  }

  protected showThemeDetail(themeId: string): void {
    void this.pages.open('/product/subjectDetailPage', { themeId, from: 'other', defaultHref: this.address() });
  }

  /**
   * Only for a studio: a supplier's storefront has no id to pass, and the "!" merely quiets the
   * compiler.
   */
  protected goLogoDetail(): void {
    void this.pages.open('/spot-goods-second-page/company-logo-detail', { companyId: this.studioId()! });
  }

  /**
   * The shared path carries the same query as the address, so it names the same seller. An empty
   * "shared" falls back to the bundled logo as a missing one does.
   */
  protected sharePage({ name, digest, logo, shared }: Seller): void {
    void this.common.sharePage({
      kind: 'supplier',
      title: name,
      digest,
      picture: logo,
      pictures: [shared || 'assets/icon/tmsr_logo.jpg'],
      miniPath: `supplier-detail/supplier-detail?${this.query()}`,
    });
  }

  /** Nothing for a supplier whom the platform doesn't know. */
  private async getDetail(key: SellerKey): Promise<ApiResult<Seller | undefined>> {
    // The key itself serves as the parameters, so renaming a field of SellerKey would change the
    // request. The supplier service answers with a list, of which the first entry counts; from an
    // empty list "supplier" is undefined, and "&&" hands that on without converting it.
    return 'studioId' in key
      ? mapped(await this.http.getData('company/studio/querystudioforproduct', key), studioAsSeller)
      : mapped(
          await this.http.getData('product/productsuppliermanagement/selectallsupplier', key),
          ([supplier]) => supplier && supplierAsSeller(supplier),
        );
  }
}
