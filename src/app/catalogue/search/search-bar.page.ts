import { Component, inject, viewChild } from '@angular/core';
import { Pages } from '../../core/pages';
import { GoodsSearch } from './goods-search';

/** The tab where buyers find goods by class or by keyword. */
@Component({
  selector: 'app-search-bar',
  imports: [GoodsSearch],
  template: `<app-goods-search (chosen)="showItemDetail($event.itemId)" (themeChosen)="showThemeDetail($event)" />`,
})
export default class SearchBarPage {
  private readonly search = viewChild.required(GoodsSearch);
  private readonly pages = inject(Pages);

  ionViewWillEnter(): void {
    this.search().enter();
  }

  protected showItemDetail(itemId: string): void {
    void this.pages.open('/product/productDetail', { itemId, backHref: '/tabs/search-bar' });
  }

  protected showThemeDetail(themeId: string): void {
    void this.pages.open('/product/subjectDetailPage', { themeId, from: 'other' });
  }
}
