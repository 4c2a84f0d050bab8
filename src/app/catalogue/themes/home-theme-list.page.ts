import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type ParamMap } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { shareSocialOutline } from 'ionicons/icons';
import type { ThemeStyle } from '../../../api/product';
import { Pages } from '../../core/pages';
import { HttpUtil } from '../../core/http-util';
import { CommonUtil } from '../../shared/common-util';
import { BackToTop } from '../../shared/lists/back-to-top';
import { PageHeader } from '../../shared/page-header/page-header';
import { secondStylesOf, themeList } from './theme-list';
import { ThemesByStyle } from './themes-by-style';

/** Notes who shared the link that led here. */
function keepSharer(query: ParamMap) {
  for (const key of ['shareUserName', 'shareUserPhoto', 'shareUserCompanyId']) {
    const value = query.get(key);
    if (value) localStorage.setItem(key, value);
  }
}

/** The themes of one style. */
@Component({
  selector: 'app-home-theme-list',
  imports: [BackToTop, IonContent, IonIcon, PageHeader, ThemesByStyle],
  template: `
    <app-page-header [title]="style?.styleName ?? ''" backTo="/">
      <button slot="end" type="button" aria-label="分享" (click)="sharePage()">
        <ion-icon name="share-social-outline" />
      </button>
    </app-page-header>
    <ion-content>
      <app-themes-by-style
        [list]="themes"
        [secondStyles]="secondStyles"
        [secondStyle]="secondStyle"
        (pickSecondStyle)="showthemelistBySecondStyle($event)"
        (openTheme)="showThemeDetail($event)"
        (openItem)="showItemDetail($event)"
        (next)="themes.next()"
      />
      <app-back-to-top slot="fixed" />
    </ion-content>
  `,
})
export default class HomeThemeListPage {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly common = inject(CommonUtil);

  styleType = '';
  /** Undefined until the platform has told its name, and for a code that it doesn't know. */
  style?: ThemeStyle;
  secondStyles: string[] = [];
  secondStyle: string | null = null;
  readonly themes = themeList(this.http);
  /** The first banner that came stands for the list where it is shared, whatever is chosen later. */
  private sharedBanner = '';

  constructor() {
    addIcons({ shareSocialOutline });
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => {
        keepSharer(query);
        this.styleType = query.get('styleType') ?? '';
        this.showthemelistBySecondStyle(null);
        void this.getCate();
      });
  }

  showthemelistBySecondStyle(name: string | null) {
    const { styleType } = this;
    this.secondStyle = name;
    this.themes.clear();
    void this.themes.restart({ styleType, secondStyle: name }).then(() => {
      this.sharedBanner ||= this.themes.rows[0]?.themeBanner ?? '';
    });
  }

  showThemeDetail(themeId: string) {
    if (themeId) void this.pages.open('/product/subjectDetailPage', { themeId, from: 'other' });
  }

  showItemDetail(itemId: string) {
    void this.pages.open('/product/productDetail', { itemId, backHref: 'tabs/index' });
  }

  sharePage() {
    void this.common.sharePage({
      kind: 'theme',
      title: this.style?.styleName ?? '',
      picture: this.sharedBanner,
      corner: true,
      pictures: [this.sharedBanner],
      miniPath: `product/home-theme-list?styleType=${this.styleType}&isShare=true`,
    });
  }

  private async getCate() {
    const { success, data } = await this.http.getData('product/spottradeditem/apphomeitems');
    const styles = (success && data.appHomeConstant?.themeStyleList) || [];
    this.style = styles.find(({ styleTye }) => String(styleTye) === this.styleType);
    this.secondStyles = secondStylesOf(this.style);
  }
}
