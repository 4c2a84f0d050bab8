import { Component, DestroyRef, inject, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import type { AdApply } from '../../../api/advertise';
import type { HomeConfig, PromotionItem, ThemeStyle } from '../../../api/product';
import { AdQueryService } from '../../core/ad-query.service';
import { EventBus } from '../../core/event-bus';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { HttpUtil } from '../../core/http-util';
import { Identity } from '../../core/identity';
import { ChatService } from '../../core/messages/chat.service';
import { appShell } from '../../phone/app-shell';
import { openInApp } from '../../phone/in-app-browser';
import { isIOS } from '../../phone/system';
import { Carousel } from '../../shared/carousel/carousel';
import { listedPrice } from '../../shared/goods/sale-mode';
import { BadgeCountPipe } from '../../shared/text/pipes';
import { PricedPicture } from '../../shared/goods/priced-picture';
import { newestThemes, secondStylesOf, themeList } from '../themes/theme-list';
import { ThemesByStyle } from '../themes/themes-by-style';
import { type ClickBusiness, ClickRecords, getJumpParam } from './click-records';
import { dealText } from './deal-trends';
import { FadingPictures } from './fading-pictures';
import { HOME_ICONS } from './home-icons';
import { HANDED_OVER, shownSquares, type ShownSquare } from './home-config';
import { recallHome, rememberHome } from './home-memory';
import { advertTarget, squareTap } from './jump-rule';
import { Ticker } from './ticker';

/** `styleType` for themes of all styles. */
const allStyles = '-1';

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
    PricedPicture,
    ThemesByStyle,
    Ticker,
  ],
  templateUrl: './index.page.html',
  styleUrl: './index.page.scss',
})
export default class IndexPage implements OnInit {
  private readonly http = inject(HttpUtil);
  private readonly ads = inject(AdQueryService);
  private readonly events = inject(EventBus);
  private readonly chat = inject(ChatService);
  private readonly identity = inject(Identity);
  private readonly pages = inject(Pages);
  private readonly clicks = inject(ClickRecords);
  private readonly destroyed = inject(DestroyRef);
  private readonly taps = new OneAtATime();
  readonly icons = HOME_ICONS;
  protected readonly priceOf = listedPrice;

  unread = 0;
  /** Names of the newest themes, shown in the search box. */
  themeNames: string[] = [];

  // Each is undefined until the platform has answered: its place is kept until then.
  topAdverts?: AdApply[];
  deals?: string[];
  middleAdverts?: AdApply[];
  promotion?: PromotionItem[];
  config?: HomeConfig;
  squares = shownSquares();

  themeStyles: ThemeStyle[] = [];
  styleType = allStyles;
  /** Narrows the themes while no style is chosen. */
  private classType = '';
  secondStyles: string[] = [];
  secondStyle: string | null = null;
  readonly themes = themeList(this.http, () => this.clicks.setRecord(this.themePosition));

  ngOnInit() {
    const counted = this.events.subscribe<number>('updateMessageNumber', (count) => (this.unread = count));
    this.destroyed.onDestroy(() => counted.unsubscribe());
    if (this.http.isLogin()) {
      this.chat.totalNum$.pipe(takeUntilDestroyed(this.destroyed)).subscribe(() => this.unread++);
    }

    this.showKept();
    if (isIOS()) {
      setTimeout(() => this.load(), 1000);
    } else {
      void appShell.darkStatusBarText();
      void appShell.hideSplashScreen();
      this.load();
    }
  }

  ionViewWillEnter() {
    this.identity.complete(this.http.getUserAccess());
  }

  ionViewDidEnter() {
    this.events.publish('MessageNum');
  }

  async refresh(event: RefresherCustomEvent) {
    this.choose();
    this.load();
    await this.loadThemes();
    await event.target.complete();
  }

  // Content

  private load() {
    const parts = [this.homeTopAd(), this.latest(), this.getCate(), this.getAd(), this.queryLastestTheme()];
    void Promise.all(parts).then(() => this.keep());
  }

  private async homeTopAd() {
    this.topAdverts = (await this.adverts('carousel_figure')) ?? [];
  }

  private async getAd() {
    this.middleAdverts = (await this.adverts('through_train')) ?? this.middleAdverts ?? [];
  }

  private async adverts(resourceSign: string): Promise<AdApply[] | undefined> {
    const place = { channelSign: 'home_channel', pageSign: 'home_page', resourceSign };
    const { success, data } = await this.ads.getAdvertisePostionInfo(place);
    return success ? (data.adApplyList ?? []) : undefined;
  }

  private async latest() {
    const { success, data } = await this.http.getData('order/spotorder/transactiontrends');
    this.deals = success ? data.map(dealText) : [];
  }

  private async getCate() {
    const { success, data } = await this.http.getData('product/spottradeditem/apphomeitems');
    const classType = this.classType;
    this.configure(success ? data : (this.config ?? {}));
    if (success && !data.otherStyle) this.themes.ended = true;
    else if (this.classType !== classType || !this.themes.rows.length) await this.loadThemes();
  }

  private async queryLastestTheme() {
    const themes = (await newestThemes(this.http)) ?? [];
    this.themeNames = themes.map(({ themeName }) => themeName).filter(Boolean);
  }

  private configure(config: HomeConfig) {
    const { otherStyle, appHomeConstant, promotionThemeItemList } = config;
    this.config = config;
    this.promotion = promotionThemeItemList ?? this.promotion ?? [];
    if (appHomeConstant?.fourSquares) this.squares = shownSquares(appHomeConstant.fourSquares);
    if (!otherStyle) return;
    this.classType = otherStyle.classType ?? '';
    this.themeStyles = appHomeConstant?.themeStyleList ?? [];
    this.secondStyles = secondStylesOf(this.chosenStyle ?? this.themeStyles[0]);
  }

  private showKept() {
    const kept = recallHome(this.http.getUserAccess()?.userId);
    if (!kept) return;
    this.topAdverts = kept.topAdverts;
    this.middleAdverts = kept.middleAdverts;
    this.configure(kept.config);
    this.themes.rows = kept.themes;
    void this.loadThemes();
  }

  private keep() {
    if (this.styleType !== allStyles || this.secondStyle) return;
    rememberHome({
      userId: this.http.getUserAccess()?.userId,
      config: this.config ?? {},
      topAdverts: this.topAdverts,
      middleAdverts: this.middleAdverts,
      themes: this.themes.rows.slice(0, 3),
    });
  }

  // Themes by style

  private get chosenStyle() {
    return this.themeStyles.find(({ styleTye }) => styleTye === this.styleType);
  }

  private choose(style?: ThemeStyle) {
    this.styleType = style?.styleTye ?? allStyles;
    this.secondStyles = secondStylesOf(style ?? this.themeStyles[0]);
    this.secondStyle = null;
  }

  setTopicActive(style?: ThemeStyle) {
    this.choose(style);
    this.themes.clear();
    void this.loadThemes();
  }

  showthemelistBySecondStyle(name: string) {
    this.secondStyle = name;
    this.themes.clear();
    void this.loadThemes();
  }

  /** The themes of what is chosen. Those that are shown stay until the new ones are here. */
  private loadThemes() {
    const { styleType, secondStyle } = this;
    return this.themes.restart({ styleType, secondStyle, classType: styleType === allStyles ? this.classType : '' });
  }

  loadMore() {
    // Whoever tries again after a failed start wants the whole page.
    if (this.themes.failed && !this.themes.rows.length) this.load();
    void this.themes.next();
  }

  private get themePosition() {
    return `首页专题分类_${this.chosenStyle?.styleName ?? '全部'}`;
  }

  // Taps

  kefuService(): void {
    void this.pages.open('/my-tools/dedicated-service');
  }

  goSpotGoodsSearch(): void {
    void this.pages.open('/tabs/search-bar', { fromwhere: 'index' });
  }

  goAllMessagePage(): void {
    void this.pages.open('/message/all-message');
  }

  onSlideClick(advert: AdApply, position: number): void {
    this.openAdvert(advert, `首页顶部轮播_位置${position}`);
  }

  clickAd(index: number): void {
    this.openAdvert(this.middleAdverts![index], `首页中部广告位_${index + 1}`);
  }

  private openAdvert(advert: AdApply, position: string): void {
    const target = advertTarget(advert);
    this.counted(position, getJumpParam(advert), async () => {
      if (target && 'address' in target) await openInApp(target.address);
      else if (target) await this.pages.openWith(target.route, target.params);
    });
  }

  jumpSpecialPage({ square, position }: ShownSquare): void {
    const tap = squareTap(square, position);
    if (!tap) return;
    this.counted(`首页方格区${position}_${tap.name}`, undefined, async () => {
      if (tap.homeItem) sessionStorage.setItem(HANDED_OVER, JSON.stringify(tap.homeItem));
      if (tap.target) await this.pages.openWith(tap.target.route, tap.target.params);
    });
  }

  toThemePage(type: 'daySale' | 'hotSale'): void {
    const themeId = type === 'daySale' ? this.config?.appHomeConstant?.promotionThemeId : undefined;
    const position = type === 'daySale' ? '首页超高性价比' : '首页热卖TOP榜';
    this.counted(position, undefined, () => this.pages.open('/product/dayHotSales', { themeId, type }));
  }

  showThemeDetail(themeId: string): void {
    if (!themeId) return;
    const query = { themeId, from: 'other' };
    this.counted(this.themePosition, undefined, () => this.pages.open('/product/subjectDetailPage', query));
  }

  showItemDetail(itemId: string, from?: 'daySale'): void {
    const position = from === 'daySale' ? '首页超高性价比' : this.themePosition;
    const query = { itemId, backHref: 'tabs/index' };
    this.counted(position, undefined, () => this.pages.open('/product/productDetail', query));
  }

  /** Counts a tap that opens something, once where it was a double one. */
  private counted(position: string, business: ClickBusiness | undefined, open: () => Promise<void>): void {
    void this.taps.run(() => {
      this.clicks.setRecord(position, business);
      return open();
    });
  }
}
