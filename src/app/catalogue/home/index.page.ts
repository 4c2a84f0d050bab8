/*
 * Runs the home tab: HomeContent supplies what is shown, and the methods here turn taps into
 * records and opened pages. Taps on adverts, squares, themes and goods go through counted, which
 * records them under a position name before it opens anything; the toolbar's ways to search,
 * scanner, messages and service open their pages uncounted. The number of unread messages is kept
 * here as well, fed by the event bus and the chat service.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import type { AdApply } from '../../../api/advertise';
import { EventBus } from '../../core/event-bus';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { HttpUtil } from '../../core/http-util';
import { atHand } from '../../core/own-storage';
import { Identity } from '../../core/identity';
import { ChatService } from '../../core/messages/chat.service';
import { appShell } from '../../phone/app-shell';
import { openInApp } from '../../phone/in-app-browser';
import { isIOS } from '../../phone/system';
import { advertTarget } from '../../shared/adverts/advert-target';
import { Carousel } from '../../shared/carousel/carousel';
import { Ticker } from '../../shared/carousel/ticker';
import { PricedPicture } from '../../shared/goods/priced-picture';
import { listedPrice } from '../../shared/goods/price-mode';
import { LoadState } from '../../shared/loading/load-state';
import { BadgeCountPipe } from '../../shared/text/pipes';
import { ThemesByStyle } from '../themes/themes-by-style';
import { type ClickBusiness, ClickRecords, getJumpParam } from './click-records';
import { FadingPictures } from './fading-pictures';
import { HOME_ICONS } from './home-icons';
import { HANDED_OVER, type ShownSquare } from './home-config';
import { HomeContent } from './home-content';
import { squareTap } from './jump-rule';

/** The first tab: adverts, what was ordered today, four ways into the market, offers, and themes by style. */
@Component({
  selector: 'app-index',
  imports: [
    BadgeCountPipe,
    Carousel,
    FadingPictures,
    IonContent,
    IonHeader,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    IonToolbar,
    LoadState,
    PricedPicture,
    ThemesByStyle,
    Ticker,
  ],
  templateUrl: './index.page.html',
  styleUrl: './index.page.scss',
})
export default class IndexPage {
  private readonly http = inject(HttpUtil);
  private readonly events = inject(EventBus);
  private readonly identity = inject(Identity);
  private readonly pages = inject(Pages);
  private readonly clicks = inject(ClickRecords);
  private readonly taps = new OneAtATime();
  /**
   * Has to be created while the page is being constructed: HomeContent calls inject, effect and
   * takeUntilDestroyed, which need the page's injection context.
   */
  protected readonly content = new HomeContent();
  protected readonly icons = HOME_ICONS;
  protected readonly priceOf = listedPrice;
  /**
   * Has two sources: the updateMessageNumber event replaces the number, and each emission of the
   * chat service's totalNum$ adds one to it.
   */
  protected readonly unread = signal(0);

  constructor() {
    const counted = this.events.subscribe('updateMessageNumber', (count) => this.unread.set(count));
    // The bus knows nothing of the page's life, so without this the handler would go on setting
    // the signal of a destroyed page.
    inject(DestroyRef).onDestroy(() => counted.unsubscribe());
    const arrived = inject(ChatService).totalNum$.pipe(takeUntilDestroyed());
    if (this.http.isLogin()) arrived.subscribe(() => this.unread.update((count) => count + 1));
    // What follows is for other systems than iOS only, so set-up that every phone needs belongs
    // above this line.
    if (isIOS()) return;
    void appShell.darkStatusBarText();
    void appShell.hideSplashScreen();
  }

  /**
   * Ionic keeps a page alive while others lie over it, so this runs on every return to the tab,
   * while the constructor runs once.
   */
  ionViewWillEnter(): void {
    this.identity.complete(this.http.getUserAccess());
  }

  ionViewDidEnter(): void {
    this.events.publish('MessageNum');
  }

  protected async refresh({ target }: RefresherCustomEvent): Promise<void> {
    // Waits for the page's configuration and, while no style is chosen, for the themes. The other
    // parts reload on their own and don't hold up the refresher.
    await this.content.reload();
    await target.complete();
  }

  protected kefuService(): void {
    void this.pages.open('/my-tools/dedicated-service');
  }

  protected goSpotGoodsSearch(): void {
    void this.pages.open('/tabs/search-bar', { fromwhere: 'index' });
  }

  /** iPhones have a scanner of their own. */
  protected QRScanPage(): void {
    void this.pages.open(isIOS() ? '/spot-goods-second-page/barcode-scanner' : '/spot-goods-second-page/qr-scan');
  }

  protected goAllMessagePage(): void {
    void this.pages.open('/message/all-message');
  }

  protected onSlideClick(advert: AdApply, position: number): void {
    this.openAdvert(advert, `首页顶部轮播_位置${position}`);
  }

  /**
   * The index starts at 0 and the counted name at 1, so the first advert is 首页中部广告位_1.
   * onSlideClick uses its position as given.
   */
  protected clickAd(advert: AdApply, index: number): void {
    this.openAdvert(advert, `首页中部广告位_${index + 1}`);
  }

  /**
   * An advert target is either an address, for the in-app browser, or a route with parameters.
   * Without a target the tap is still counted, but nothing opens.
   */
  private openAdvert(advert: AdApply, position: string): void {
    const target = advertTarget(advert);
    this.counted(position, getJumpParam(advert), async () => {
      if (target && 'address' in target) await openInApp(target.address);
      else if (target) await this.pages.openWith(target.route, target.params);
    });
  }

  protected jumpSpecialPage({ square, position }: ShownSquare): void {
    const tap = squareTap(square, position);
    // Without a tap result the square does nothing at all, and nothing is counted.
    if (!tap) return;
    this.counted(`首页方格区${position}_${tap.name}`, undefined, async () => {
      // Written before the page opens, so that the goods are already there when it looks for them.
      if (tap.homeItem) atHand.write(HANDED_OVER, JSON.stringify(tap.homeItem));
      if (tap.target) await this.pages.openWith(tap.target.route, tap.target.params);
    });
  }

  protected toThemePage(type: 'daySale' | 'hotSale'): void {
    // Only the day sale has a theme set by the operators; for hotSale the id stays undefined.
    const themeId = type === 'daySale' ? this.content.config()?.appHomeConstant?.promotionThemeId : undefined;
    const position = type === 'daySale' ? '首页超高性价比' : '首页热卖TOP榜';
    this.counted(position, undefined, () => this.pages.open('/product/dayHotSales', { themeId, type }));
  }

  protected showThemeDetail(themeId: string): void {
    if (!themeId) return;
    const query = { themeId, from: 'other' };
    this.counted(this.content.themePosition, undefined, () => this.pages.open('/product/subjectDetailPage', query));
  }

  protected showItemDetail(itemId: string, from?: 'daySale'): void {
    // A tap on a day sale item counts under the same name as toThemePage('daySale'), so both add
    // to one record.
    const position = from === 'daySale' ? '首页超高性价比' : this.content.themePosition;
    const query = { itemId, backHref: 'tabs/index' };
    this.counted(position, undefined, () => this.pages.open('/product/productDetail', query));
  }

  /** Counts a tap that opens something, once where it was a double one. */
  private counted(position: string, business: ClickBusiness | undefined, open: () => Promise<void>): void {
    // Recording happens inside run, so a tap that isn't let through isn't counted either. The
    // promise of open is returned so that run can tell when the opening is over.
    void this.taps.run(() => {
      this.clicks.setRecord(position, business);
      return open();
    });
  }
}
