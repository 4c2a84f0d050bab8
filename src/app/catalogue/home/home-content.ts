import { computed, effect, inject, type Signal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import type { AdApply } from '../../../api/advertise';
import type { ThemeStyle } from '../../../api/product';
import { AdQueryService } from '../../core/ad-query.service';
import { type ApiResult, mapped } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { isIOS } from '../../phone/system';
import { type Loaded, loaded, together } from '../../shared/loading/loaded';
import { listOf } from '../../shared/text/json';
import { newestThemes, secondStylesOf, themeList } from '../themes/theme-list';
import { ClickRecords } from './click-records';
import { dealText } from './deal-trends';
import { shownSquares } from './home-config';
import { recallHome, rememberHome } from './home-memory';
import { HomeReply } from './home-reply';

/** `styleType` for themes of all styles. */
const ALL = '-1';
/** For so long (in ms) an iPhone's first screen comes before its content. */
const IOS_ENTRANCE = 1000;

/** What a part of the page shows: its place is kept while it isn't known, and given up when it can't be had. */
const orNone = <T>(part: Loaded<T[]>, kept?: T[]): Signal<T[] | undefined> =>
  computed(() => part.value() ?? kept ?? (part.failure() && []));

/** What stands on the home tab, for a field of it. Each part comes by itself, and stays until a newer one is here. */
export class HomeContent {
  private readonly http = inject(HttpUtil);
  private readonly ads = inject(AdQueryService);
  private readonly reply = inject(HomeReply);
  private readonly clicks = inject(ClickRecords);
  private readonly isAwaited = signal(!isIOS());
  private readonly kept = recallHome();

  private readonly homeTopAd = this.part(() => this.adverts('carousel_figure'));
  private readonly latest = this.part(async () =>
    mapped(await this.http.getData('order/spotorder/transactiontrends'), (deals) => deals.map(dealText)),
  );
  private readonly getCate = this.part(() => this.reply.take());
  private readonly getAd = this.part(() => this.adverts('through_train'));
  private readonly queryLastestTheme = this.part(() => newestThemes(this.http));

  readonly topAdverts = orNone(this.homeTopAd, this.kept?.topAdverts);
  readonly middleAdverts = orNone(this.getAd, this.kept?.middleAdverts);
  readonly deals = orNone(this.latest);
  /** Names of the newest themes, for the search box. */
  readonly themeNames = computed(() =>
    (this.queryLastestTheme.value() ?? []).flatMap((theme) => theme.themeName || []),
  );

  /** How the operators have set up the page. Nothing is shown without it. */
  readonly config = computed(() => this.getCate.value() ?? this.kept?.config);
  readonly state = together(this.getCate, this.homeTopAd, this.latest, this.getAd, this.queryLastestTheme);
  readonly squares = computed(() => shownSquares(this.config()?.appHomeConstant?.fourSquares));
  readonly promotion = computed(() => this.config() && listOf(this.config()?.promotionThemeItemList));

  readonly themeStyles = computed(() => listOf(this.config()?.appHomeConstant?.themeStyleList));
  readonly styleType = signal(ALL);
  readonly secondStyle = signal<string | null>(null);
  /** What the themes are narrowed to. */
  private readonly choice = computed(() => {
    const [styleType, secondStyle] = [this.styleType(), this.secondStyle()];
    return styleType !== ALL || secondStyle ? { styleType, secondStyle } : undefined;
  });
  private readonly style = computed(() => this.themeStyles().find(({ styleTye }) => styleTye === this.styleType()));
  readonly secondStyles = computed(() => secondStylesOf(this.style() ?? this.themeStyles()[0]));
  /** Narrows the themes while no style is chosen. Undefined until the platform has told. */
  private readonly classType = computed(() => this.config() && (this.config()?.otherStyle?.classType ?? ''));
  readonly themes = themeList(() => this.clicks.setRecord(this.themePosition));

  constructor() {
    if (isIOS()) setTimeout(() => this.isAwaited.set(true), IOS_ENTRANCE);
    this.themes.rows = this.kept?.themes ?? [];
    effect(() => {
      if (this.classType() !== undefined) untracked(() => void this.showthemelist());
    });
    fromEvent(document, 'visibilitychange')
      .pipe(takeUntilDestroyed())
      .subscribe(() => document.hidden && this.keep());
  }

  /** What taps on the themes are counted under. */
  get themePosition(): string {
    return `首页专题分类_${this.style()?.styleName ?? '全部'}`;
  }

  /** Everything anew, with the themes of all styles. On a bad line the chosen ones stay, and stay marked. */
  async reload(): Promise<void> {
    const choice = this.choice();
    for (const part of [this.homeTopAd, this.latest, this.getAd, this.queryLastestTheme]) void part.reload();
    await Promise.all([this.getCate.reload(), choice || this.showthemelist()]);
    if (choice && choice === this.choice() && !this.getCate.failure()) this.setTopicActive();
  }

  setTopicActive(style?: ThemeStyle): void {
    this.keep();
    this.styleType.set(style?.styleTye ?? ALL);
    this.showthemelistBySecondStyle(null);
  }

  showthemelistBySecondStyle(name: string | null): void {
    this.secondStyle.set(name);
    this.themes.clear();
    void this.showthemelist();
  }

  private async showthemelist(): Promise<void> {
    const classType = this.classType();
    if (classType === undefined) return;
    const styleType = this.styleType();
    await this.themes.restart({
      styleType,
      secondStyle: this.secondStyle(),
      classType: styleType === ALL ? classType : '',
    });
  }

  private part<T>(ask: () => Promise<ApiResult<T>>): Loaded<T> {
    return loaded(() => this.isAwaited() || undefined, ask);
  }

  private async adverts(resourceSign: string): Promise<ApiResult<AdApply[]>> {
    const place = { channelSign: 'home_channel', pageSign: 'home_page', resourceSign };
    return mapped(await this.ads.getAdvertisePostionInfo(place), ({ adApplyList }) => listOf(adApplyList));
  }

  /** For the next start, while the page is as it starts. */
  private keep(): void {
    const config = this.config();
    const themes = this.themes.rows.slice(0, 3);
    if (!config || !themes.length || this.choice()) return;
    rememberHome({
      config,
      themes,
      topAdverts: this.homeTopAd.value() ?? this.kept?.topAdverts,
      middleAdverts: this.getAd.value() ?? this.kept?.middleAdverts,
    });
  }
}
