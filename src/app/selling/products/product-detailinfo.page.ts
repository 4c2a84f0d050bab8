/*
 * Loads one product by the id in the route and derives what the page shows from it: facts,
 * colours, film and pictures. The buyer's name needs a second request, which depends on the loaded
 * product. The rest are computed signals, so a reload after something was saved refreshes them
 * without further steps. The buttons lead on to the price settings or the product form and hand
 * over what those pages need.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { addIcons } from 'ionicons';
import { close, pricetagOutline } from 'ionicons/icons';
import type { ProductOffer } from '../../../api/selling';
import { mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { CoveredVideo } from '../../shared/carousel/covered-video';
import { severalOf } from '../../shared/forms/form-part';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { LazyLoadBgDirective } from '../../shared/media/lazy-load-bg.directive';
import { OssSignDirective } from '../../shared/media/oss-sign.directive';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { PhoneBackDirective } from '../../shared/phone-back.directive';
import { ShortDatePipe } from '../../shared/text/pipes';
import { itemStateLabel, saleModeLabel } from '../codes';
import { onSaved } from '../../shared/loading/saved';
import { coloursOf, picturesState, readStandards } from '../standards/spec-tree';
import { StandardPreviewComponent } from '../standards/standard-preview.component';
import { paidCount } from './own-goods';
import { buyerOf, factsOf } from './product-facts';
import { splitFinePaths } from './product-pictures';
import { ProductStore } from './product-store';
import { SectionTabs } from './section-tabs';

/** A product as its seller has described it, with the offers in which he sells it. */
@Component({
  selector: 'app-product-detailinfo',
  imports: [
    CoveredVideo,
    IonContent,
    IonIcon,
    IonModal,
    LazyLoadBgDirective,
    LoadState,
    OssSignDirective,
    PageHeader,
    PhoneBackDirective,
    ResizeImgFullDirective,
    SectionTabs,
    ShortDatePipe,
    StandardPreviewComponent,
  ],
  templateUrl: './product-detailinfo.page.html',
  styleUrls: ['./sections.scss', './product-detailinfo.page.scss'],
})
export default class ProductDetailinfoPage {
  readonly productId = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly products = inject(ProductStore);

  protected readonly sections = ['基本信息', '商品规格', '商品图片'];
  /**
   * An empty id becomes undefined, which stands for nothing to load. A failure is told in a toast,
   * with a general text if it brings no reason of its own.
   */
  protected readonly product = loaded(
    () => this.productId() || undefined,
    (productId) => this.products.load(productId),
    (failure) => this.dialogs.showToast(reasonOf(failure, '网络异常')),
  );
  /**
   * Waits for the product, since the buyer's id comes with it. The server answers with a list of
   * buyers, from which `mapped` and `buyerOf` take the one with this id; a product without a buyer
   * leaves this undefined.
   */
  private readonly buyer = loaded(
    () => this.product.value()?.buyerId || undefined,
    async (buyerId) =>
      mapped(await this.http.getData('user/userspecial/queryspecialuserinfo'), (buyers) => buyerOf(buyers, buyerId)),
  );
  /**
   * May be read only once the product is there: `factsOf` reads its fields directly and would
   * throw on undefined. The buyer may come later; until then his row holds an empty text, and his
   * arrival computes the facts again.
   */
  protected readonly facts = computed(() => factsOf(this.product.value()!, this.buyer.value()));
  /**
   * Falls back to an empty list, while the product is loading as well as when its text yields no
   * standards, so the colours below can be computed at any time.
   */
  protected readonly standards = computed(() => readStandards(this.product.value()?.specificationJson) ?? []);
  protected readonly colorList = computed(() => coloursOf(this.standards()));
  protected readonly hadAddTypeImg = computed(() => picturesState(this.colorList()));
  /**
   * For "v,p1,p2" with v a film this gives video v and pictures p1 and p2. Without a film the
   * video is an empty text and the first path counts as a picture.
   */
  protected readonly main = computed(() => splitFinePaths(this.product.value()?.finePaths));
  protected readonly detailImgs = computed(() => severalOf(this.product.value()?.introducePath));
  protected readonly whiteBgList = computed(() => severalOf(this.product.value()?.whiteBackgroundPic));
  protected readonly hasGaps = computed(() => isSet(this.product.value()?.picGapFlag));
  protected readonly isShowImgaddBox = signal(false);

  protected readonly modeOf = ({ priceMode }: ProductOffer): string => saleModeLabel(priceMode);
  protected readonly stateOf = ({ itemState }: ProductOffer): string => itemStateLabel(itemState);
  /**
   * Passes on the offer's own number alone, so that `paidCount` can't fall back to the sales of
   * all times: "12" gives 12, a missing number gives 0.
   */
  protected readonly paidOf = ({ firstPayAmount }: ProductOffer): number => paidCount({ firstPayAmount });

  constructor() {
    addIcons({ close, pricetagOutline });
    // It may have been edited, or have got another offer. One that couldn't be had is asked for again by itself.
    onSaved(() => this.product.value() && this.product.reload());
  }

  protected addPrice(): void {
    const { productName: productname, productCode: productcode, productId: productid } = this.product.value()!;
    // The first picture, not the first path, which may be a film. Without pictures this is
    // undefined and the key is left out below.
    const briefPath = this.main().pictures[0];
    void this.pages.open('/productManage/priceSettingsPage', {
      ...{ pageAction: 'priceSetting', productname, productcode, productid },
      ...{ standards: this.standards(), ...(briefPath && { briefPath }) },
    });
  }

  /**
   * Opens an offer that exists, hence `itemId` in place of the product's data that `addPrice`
   * sends. `isCopy` is added only for a copy; otherwise the key is absent, not false.
   */
  protected openPrice({ itemId }: ProductOffer, copies = false): void {
    void this.pages.open('/productManage/priceSettingsPage', {
      ...{ pageAction: 'priceSetting', standards: this.standards(), itemId },
      ...(copies && { isCopy: true }),
    });
  }

  protected edit(): void {
    const productId = this.productId()!;
    // With "modify" the form goes back after saving, where it would otherwise go on to the price
    // settings.
    void this.pages.open('/productManage/newproductPutawayPage', { productId, pageAction: 'modify' });
  }
}
