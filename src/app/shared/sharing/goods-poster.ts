/*
 * Lays out a poster purely from its inputs: a banner, the goods with their prices, and a footer
 * with logo and code. It requests no goods itself, and each input starts empty, so it can be
 * rendered before the data is there.
 */
import { Component, input } from '@angular/core';
import type { ListedItem } from '../../../api/product';
import { listedPrice } from '../goods/price-mode';
import { DirectivesModule } from '../media/directives.module';
import { Price } from '../text/price';
import { PosterCode } from './poster-code';

/** The first goods of a theme, a listing or a supplier under its picture. */
@Component({
  selector: 'app-goods-poster',
  imports: [DirectivesModule, PosterCode, Price],
  template: `
    <img class="banner" [resizeImgFull]="banner()" isResize="false" addSuffix="true" alt="" />
    <div class="list">
      @for (row of goods(); track $index) {
        <div>
          <img [resizeImgFull]="row.briefPath" isResize="false" addSuffix="true" alt="" />
          <app-price class="price" [of]="listedPrice(row)" />
        </div>
      }
    </div>
    <footer>
      <img
        class="logo"
        src="assets/icon/tmsr_logo.png"
        [resizeImgFull]="logo()"
        isResize="false"
        addSuffix="true"
        alt=""
      />
      <p>长按查看全部好货</p>
      <app-poster-code [code]="code()" />
    </footer>
  `,
  styleUrls: ['./poster.scss', './goods-poster.scss'],
})
export class GoodsPoster {
  readonly banner = input('');
  /**
   * Rows are tracked by position, so the same goods may appear twice, and a new list reuses the
   * existing elements.
   */
  readonly goods = input<ListedItem[]>([]);
  readonly logo = input('');
  readonly code = input('');

  /**
   * Templates reach only members of the class, so the imported function needs this field.
   */
  protected readonly listedPrice = listedPrice;
}
