import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { HttpUtil } from '../../core/http-util';
import { BackToTop } from '../../shared/lists/back-to-top';
import { PageHeader } from '../../shared/page-header/page-header';
import { TapGuard } from '../../shared/tap-guard';
import type { HomeConfig } from '../home/home-config';
import { secondStylesOf, themeList, type ThemeStyle } from './theme-list';
import { ThemesByStyle } from './themes-by-style';

/** The themes of one style. */
@Component({
  selector: 'app-home-theme-list',
  imports: [BackToTop, IonContent, PageHeader, ThemesByStyle],
  template: `
    <app-page-header [title]="style?.styleName ?? ''" backTo="/" />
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
export class HomeThemeListPage {
  private readonly http = inject(HttpUtil);
  private readonly nav = inject(NavController);
  private readonly guard = new TapGuard();

  styleType = '';
  /** Undefined until the platform has told its name, and for a code that it doesn't know. */
  style?: ThemeStyle;
  secondStyles: string[] = [];
  secondStyle: string | null = null;
  readonly themes = themeList(this.http);

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => {
        this.styleType = query.get('styleType') ?? '';
        this.showthemelistBySecondStyle(null);
        void this.getCate();
      });
  }

  showthemelistBySecondStyle(name: string | null) {
    const { styleType } = this;
    this.secondStyle = name;
    this.themes.clear();
    void this.themes.restart({ styleType, secondStyle: name });
  }

  showThemeDetail(themeId: string) {
    if (themeId) void this.open('/product/subjectDetailPage', { themeId, from: 'other' });
  }

  showItemDetail(itemId: string) {
    void this.open('/product/productDetail', { itemId, backHref: 'tabs/index' });
  }

  private open(route: string, queryParams: Record<string, string>) {
    return this.guard.admit(() => this.nav.navigateForward(route, { queryParams }));
  }

  private async getCate() {
    const { data } = await this.http.getData<HomeConfig>('product/spottradeditem/apphomeitems');
    const styles = data?.appHomeConstant?.themeStyleList ?? [];
    this.style = styles.find(({ styleTye }) => String(styleTye) === this.styleType);
    this.secondStyles = secondStylesOf(this.style);
  }
}
