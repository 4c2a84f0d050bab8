/*
 * Shows the goods of one theme, under a banner if the address brings one. `themeId` drives the
 * request, `productList` keeps the rows that can be opened, and a tap leads to the detail page of
 * the item. The module at the end makes the page loadable by the routes.
 */
import { Component, computed, inject, input, NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { ribbonOutline } from 'ionicons/icons';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { listedPrice } from '../../shared/goods/price-mode';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { ImgService } from '../../shared/media/img.service';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { ResizeImgDirective } from '../../shared/media/resize-img.directive';
import { PictureHeader } from '../../shared/page-header/picture-header';
import { CartAdder } from '../../shared/ordering/cart-adder';

/** Goods that a buyer of the platform has put together, each to be looked at or bought at once. */
@Component({
  selector: 'app-theme-detail',
  imports: [CartAdder, IonContent, IonIcon, LoadState, PictureHeader, ResizeImgDirective, ResizeImgFullDirective],
  templateUrl: './theme-detail.page.html',
  styleUrl: './theme-detail.page.scss',
})
export default class ThemeDetailPage {
  readonly themeId = input<string>();
  /** Not every theme has one. */
  readonly themeBanner = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly images = inject(ImgService);

  /** Anybody can write an address: pictures from elsewhere stay out. */
  protected readonly banner = computed(() => {
    // Comes before the check, since the full address of a stored picture holds a colon and would
    // be turned down; cut to its path, like "themes/1.jpg", it passes.
    const path = this.images.storedPath(this.themeBanner() ?? '');
    return /^(\s|\/\/)|[\\:]|OSSAccessKeyId/.test(path) ? '' : path;
  });
  protected readonly listedPrice = listedPrice;
  protected readonly list = loaded(this.themeId, (themeId) =>
    this.http.getData('product/itemtheme/querymatchthemelist', { themeId, pageNum: 1, pageSize: 20 }),
  );
  /**
   * The answer can hold rows without an `itemId`, which have no detail page to open. The list is
   * empty until the answer is there.
   */
  protected readonly productList = computed(() => this.list.value()?.filter((row) => 'itemId' in row) ?? []);

  constructor() {
    // The template can name the icon only after it is registered.
    addIcons({ ribbonOutline });
  }

  protected goProductDetail(itemId: string): void {
    void this.pages.open('/product/productDetail', { itemId });
  }
}

/**
 * The buying routes load this module with `loadChildren`, so it needs a route of its own. The
 * empty path adds nothing to "themeDetail".
 */
@NgModule({ imports: [RouterModule.forChild([{ path: '', component: ThemeDetailPage }])] })
export class ThemeDetailPageModule {}
