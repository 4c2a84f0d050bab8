/*
 * Lists the themes of the style whose code is in the route. The style's name and its second styles
 * come from a separate request, so themes can appear before the title does. Each new code, and
 * each second style that is picked, starts the list over through showthemelistBySecondStyle();
 * loadMore() then continues it. Besides, the page stores who shared the link.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { CommonUtil } from '../../shared/common-util';
import { BackToTop } from '../../shared/lists/back-to-top';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { ShareButton } from '../../shared/page-header/share-button';
import { listOf } from '../../shared/text/json';
import { secondStylesOf, themeList } from './theme-list';
import { ThemesByStyle } from './themes-by-style';

/** The themes of one style. */
@Component({
  selector: 'app-home-theme-list',
  imports: [BackToTop, IonContent, PageHeader, ShareButton, ThemesByStyle],
  template: `
    <app-page-header [title]="style()?.styleName ?? ''" backTo="/">
      @if (style()) {
        <button appShare slot="end" (click)="sharePage()"></button>
      }
    </app-page-header>
    <ion-content>
      <app-themes-by-style
        [list]="themes"
        [secondStyles]="secondStyles()"
        [secondStyle]="secondStyle()"
        (pickSecondStyle)="showthemelistBySecondStyle($event)"
        (openTheme)="showThemeDetail($event)"
        (openItem)="showItemDetail($event)"
        (next)="loadMore()"
      />
      <app-back-to-top slot="fixed" />
    </ion-content>
  `,
})
export default class HomeThemeListPage {
  readonly styleType = input<string>();
  /** Who shared the link that led here. */
  readonly shareUserName = input<string>();
  readonly shareUserPhoto = input<string>();
  readonly shareUserCompanyId = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly common = inject(CommonUtil);

  /**
   * The code isn't sent along; "style" looks it up in the answer. Codes are compared as text,
   * because the one from the route is text: 3 there matches "3" here.
   */
  private readonly config = loaded(this.styleType, () => this.http.getData('product/spottradeditem/apphomeitems'));
  /** Undefined until the platform has told its name, and for a code that it doesn't know. */
  protected readonly style = computed(() =>
    listOf(this.config.value()?.appHomeConstant?.themeStyleList).find(
      ({ styleTye }) => String(styleTye) === this.styleType(),
    ),
  );
  protected readonly secondStyles = computed(() => secondStylesOf(this.style()));
  protected readonly secondStyle = signal<string | null>(null);
  /**
   * themeList() calls inject(), so it has to run while the component is being built, as in this
   * initialiser.
   */
  protected readonly themes = themeList();
  /** The first banner that came stands for the list where it is shared, whatever is chosen later. */
  private sharedBanner = '';

  constructor() {
    // The bare read of styleType() makes the effect run again for another style. Without
    // untracked(), any signal read while the list restarts would count as a dependency too, and
    // its change could throw away the chosen second style. The banner is emptied first, so that
    // the new style can set its own.
    effect(() => {
      this.styleType();
      this.sharedBanner = '';
      untracked(() => this.showthemelistBySecondStyle(null));
    });
    // The names of the inputs are also the storage keys, so renaming one renames its key. A value
    // that the link lacks leaves the stored one as it is.
    effect(() => {
      const { shareUserName, shareUserPhoto, shareUserCompanyId } = this;
      for (const [key, value] of Object.entries({ shareUserName, shareUserPhoto, shareUserCompanyId }))
        if (value()) localStorage.setItem(key, value()!);
    });
  }

  /**
   * "||=" keeps the first banner that isn't empty: if the first answer brings no themes, a later
   * choice may still supply it.
   */
  protected showthemelistBySecondStyle(name: string | null): void {
    this.secondStyle.set(name);
    this.themes.clear();
    void this.themes.restart({ styleType: this.styleType(), secondStyle: name }).then(() => {
      this.sharedBanner ||= this.themes.rows[0]?.themeBanner ?? '';
    });
  }

  /**
   * Also serves to try again. Reloading the themes alone would leave the title and the second
   * styles missing after their request had failed.
   */
  protected loadMore(): void {
    if (this.config.failure()) void this.config.reload();
    void this.themes.next();
  }

  protected showThemeDetail(themeId: string): void {
    if (themeId) void this.pages.open('/product/subjectDetailPage', { themeId, from: 'other' });
  }

  protected showItemDetail(itemId: string): void {
    void this.pages.open('/product/productDetail', { itemId, backHref: 'tabs/index' });
  }

  /**
   * Needs a known style; the template shows the button only once there is one.
   */
  protected sharePage(): void {
    void this.common.sharePage({
      kind: 'theme',
      title: this.style()!.styleName,
      picture: this.sharedBanner,
      corner: true,
      pictures: [this.sharedBanner],
      miniPath: `product/home-theme-list?styleType=${this.styleType() ?? ''}&isShare=true`,
    });
  }
}
