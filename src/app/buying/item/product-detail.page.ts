/*
 * Loads one offer by its id and steers what a buyer does with it. Until the answer comes, shown()
 * falls back on what the list before had at hand, and phase, countdown, closing and terms are
 * derived from it. Actions that send the item somewhere read item.value() instead, or wait for
 * item.needed(). When the page is shown again the offer is reloaded, and renewed() then swaps
 * price and stock but keeps the first description. Actions that wait set a mark beforehand and
 * stop if it no longer holds.
 */
import { Component, computed, inject, input, NgModule, viewChild } from '@angular/core';
import { RouterModule } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircleOutline, chatbubbleEllipsesOutline, chevronForward, heart, heartOutline } from 'ionicons/icons';
import { mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { isDistributor } from '../../core/session/user-access';
import { MediaSlides } from '../../shared/carousel/media-slides';
import { collectableGoods } from '../../shared/collecting/collect-and-follow';
import { CollectsDirective } from '../../shared/collecting/collects.directive';
import { CommonUtil } from '../../shared/common-util';
import { deliveryText } from '../../shared/goods/delivery-text';
import type { PreparedItem } from '../../shared/goods/prepared-item';
import { TappedGoods } from '../../shared/goods/tapped-goods';
import { isSame } from '../../shared/is-same';
import { LoadState } from '../../shared/loading/load-state';
import { type Loaded, loaded } from '../../shared/loading/loaded';
import { fromTopForEach, onShownAgain } from '../../shared/loading/shown-again';
import { OpenChat } from '../../shared/messages/open-chat';
import { BuyingPopup } from '../../shared/ordering/buying-popup';
import { PictureHeader } from '../../shared/page-header/picture-header';
import { ShareButton } from '../../shared/page-header/share-button';
import { clock } from '../../shared/text/clock';
import { dateDiff } from '../../shared/text/dates';
import { factsSheet } from './facts-sheet';
import { ItemDetails } from './item-details';
import { ItemInterest } from './item-interest';
import { sharing } from './item-texts';
import { PriceTiers } from './price-tiers';
import { SaleBar } from './sale-bar';
import { endText, finalPrice, hasTiers, isClosed, isTimed, phaseOf, renewed, settledPrice } from './sale-state';
import { saleTerms } from './sale-terms';
import { TimeLeft } from './time-left';

/** Shows an item on sale: what it looks like, what it costs now, and all that a buyer does with it. */
@Component({
  selector: 'app-product-detail',
  imports: [
    BuyingPopup,
    CollectsDirective,
    IonContent,
    IonIcon,
    ItemDetails,
    LoadState,
    MediaSlides,
    PictureHeader,
    PriceTiers,
    SaleBar,
    ShareButton,
    TimeLeft,
  ],
  templateUrl: './product-detail.page.html',
  styleUrl: './product-detail.page.scss',
})
export default class ProductDetailPage {
  readonly itemId = input<string>();
  readonly backHref = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly common = inject(CommonUtil);
  private readonly pages = inject(Pages);
  private readonly chat = inject(OpenChat);
  private readonly interest = inject(ItemInterest);
  private readonly tapped = inject(TappedGoods);
  private readonly reminding = new OneAtATime();
  private readonly content = viewChild.required(IonContent);
  private readonly media = viewChild(MediaSlides);
  private readonly popup = viewChild(BuyingPopup);

  protected readonly item: Loaded<PreparedItem> = loaded(this.itemId, async (itemId) => {
    const offer = await this.http.getData('product/spottradeditem/showitembyid', { itemId });
    // The value held so far goes in as well: with none the answer is prepared whole, otherwise
    // only the moving fields and the size grid are replaced.
    return mapped(offer, (news) => renewed(this.item.value(), news));
  });
  /** What the list that led here has told already. */
  private readonly foretold = computed(() => this.tapped.find(this.itemId()));
  /**
   * The page's own answer wins over the foretold item. With neither this is undefined, which the
   * computeds below have to bear.
   */
  protected readonly shown = computed(() => this.item.value() ?? this.foretold()?.item);
  protected readonly atHand = computed(() => this.foretold()?.picture);
  protected readonly slides = computed(() => {
    const { finePaths = [], briefPath = '' } = this.shown() ?? {};
    // An offer without fine pictures shows its brief one: no finePaths and 'coat.jpg' give
    // ['coat.jpg']. With neither the list is empty, not a slide without a picture.
    return finePaths.length ? finePaths : [briefPath].filter(Boolean);
  });

  private readonly now = clock();
  /**
   * Takes the page's clock rather than the default of phaseOf, so that phase and countdown are
   * measured from the same moment.
   */
  protected readonly phase = computed(() => phaseOf(this.shown() ?? {}, this.now()));
  /** Until the sale begins, or ends. */
  protected readonly left = computed(() => {
    const { startDate, endDate } = this.shown() ?? {};
    // Picks the date by phase: the start while awaited, the end while running. An ended sale or a
    // missing date gives no countdown.
    const until = { awaited: startDate, running: endDate, ended: undefined }[this.phase()];
    return until ? dateDiff(this.now(), until) : undefined;
  });
  /**
   * Needs shown() to have a value, as isClosed reads fields of the offer. A computed runs when it
   * is first read, so declaring it here touches nothing yet.
   */
  protected readonly isClosed = computed(() => isClosed(this.shown()!, this.phase()));

  protected readonly terms = computed(() => saleTerms(this.shown()!));
  /** The heart isn't asked for again when nothing has changed of it. */
  protected readonly collectable = computed(
    () => {
      // Only the loaded item counts here; with a foretold one alone there is nothing to collect
      // yet.
      const item = this.item.value();
      return item && collectableGoods(item);
    },
    { equal: isSame },
  );

  /**
   * The source gives a user id only for an item with a rebate other than 0 and a viewer who is
   * known. Any falsy viewer becomes undefined, the same as for an item without a rebate.
   */
  private readonly spotUser = loaded(
    () => (Number(this.item.value()?.partnerRebate) ? this.http.viewer() || undefined : undefined),
    (userId) => this.http.getData('user/userrelate/spotuserinfo', { userId }),
    (failure) => this.dialogs.showToast(reasonOf(failure, '网络异常')),
  );
  /** What distributors earn, in percent. */
  protected readonly rebate = computed(() => {
    return isDistributor(this.spotUser.value()) ? this.item.value()?.partnerRebate : undefined;
  });

  protected readonly hasTiers = hasTiers;
  protected readonly isTimed = isTimed;
  protected readonly finalPrice = finalPrice;
  protected readonly deliveryText = deliveryText;
  protected readonly isSet = isSet;
  protected readonly endText = endText;

  constructor() {
    addIcons({ checkmarkCircleOutline, chatbubbleEllipsesOutline, chevronForward, heart, heartOutline });
    // A load that is already under way is left to finish instead of being started over.
    onShownAgain(() => this.item.loading() || this.item.reload());
    fromTopForEach(this.itemId, this.content);
  }

  /** No film goes on under another page, whichever way leads there. */
  ionViewWillLeave(): void {
    this.media()?.pause();
  }

  /** The button is there before all that the popup needs. */
  protected async addToCart(): Promise<void> {
    if (this.isClosed() || !this.http.loginAlert()) return;
    // The mark must be set before the first wait, because isStill is asked after it and a no keeps
    // the popup from opening over another page.
    const isStill = this.pages.mark();
    // What he saw as a visitor stays while his own answer is missing: nobody orders at the prices that it lacks.
    if (this.item.failure()) void this.item.reload();
    await this.item.needed();
    if (!isStill()) return;
    // Read only after the wait, since the reload above may have settled an earlier failure. The
    // sale is checked a second time below for the same reason: it may have closed meanwhile.
    const failure = this.item.failure();
    if (failure) await this.dialogs.showToast(reasonOf(failure));
    else if (!this.isClosed()) void this.popup()?.open();
  }

  protected async sharePage(): Promise<void> {
    const isStill = this.pages.mark();
    const item = await this.item.needed();
    // A missing item, a page that was left or a closed sale ends this without a message.
    if (item && isStill() && !this.isClosed()) void this.common.sharePage(sharing(item));
  }

  /** Whoever collects an item wants to buy it. */
  protected setNeed(isCollected: boolean): void {
    // Taking an item out of the collection sends nothing, so an interest once told isn't withdrawn
    // here.
    if (isCollected) this.interest.setNeed(this.item.value()!);
  }

  protected async remind(): Promise<void> {
    if (!this.http.loginAlert()) return;
    const item = this.item.value()!;
    // Taken before the request, so that the answer can still be matched to the item it was asked
    // for.
    const { itemId: targetId, productName: pushContent, briefPath: showPicture, startDate } = item;
    await this.reminding.run(async () => {
      // Told before the reminder is asked for, so the interest stands even if the reminder is
      // refused.
      this.interest.setNeed(item);
      const { success, data } = await this.http.getData('messageserve/remindpush/addremind', {
        userId: this.http.viewer(),
        pushContent,
        targetType: 1,
        targetId,
        remindTime: startDate ?? '',
        specialMessage: {},
        showPicture,
      });
      // The page may show another item by the time the answer comes; that one must not be marked
      // as reminded.
      if (success && targetId === this.itemId()) this.item.change({ isremind: true });
      // A refusal is told in the server's words, and without such words no toast appears.
      const told = success ? '设置成功！' : data.errorMessage;
      if (told) void this.dialogs.showToast(told);
    });
  }

  protected goWebChat(): void {
    const item = this.item.value()!;
    const { itemId, productName: name, briefPath: avatar, showPrice } = item;
    // A settled price that is missing or 0 gives way to the shown one: 0 and 66 send 66, while 59
    // and 66 send 59.
    const product = {
      name,
      avatar,
      itemId,
      showPrice: settledPrice(item) || showPrice,
      isSent: false,
      modifyDate: new Date().toISOString(),
    };
    const source = { chatSourceType: 2, idType: 'studioId', url: 'StudioDetailComponent' } as const;
    void this.chat.openChat(item, { only: 'others', product, source });
  }

  protected showRuleBox(): void {
    // Only for items with terms: saleTerms returns undefined for plain sales, and this line would
    // then throw.
    const { title, explained } = this.terms()!;
    void this.dialogs.modal(factsSheet(title, explained, true));
  }
}

/**
 * The empty path puts the page at whatever path loads this module. The component brings its own
 * imports, so nothing is declared here.
 */
@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ProductDetailPage }])] })
export class ProductDetailPageModule {}
