/*
 * Ties the goods search to navigation: a chosen item or theme opens its own page. `picking` is not
 * set here, so themes are offered too.
 */
import { Component, inject } from '@angular/core';
import { Pages } from '../../core/pages';
import { GoodsSearch } from './goods-search';

/** The tab where buyers find goods by class or by keyword. */
@Component({
  selector: 'app-search-bar',
  imports: [GoodsSearch],
  template: `<app-goods-search (chosen)="showItemDetail($event.itemId)" (themeChosen)="showThemeDetail($event)" />`,
})
export default class SearchBarPage {
  private readonly pages = inject(Pages);

  protected showItemDetail(itemId: string): void {
    // `backHref` names this tab as the place to return to from the item.
    void this.pages.open('/product/productDetail', { itemId, backHref: '/tabs/search-bar' });
  }

  protected showThemeDetail(themeId: string): void {
    void this.pages.open('/product/subjectDetailPage', { themeId, from: 'other' });
  }
}
