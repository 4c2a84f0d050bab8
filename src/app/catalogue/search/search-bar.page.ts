import { Component, inject, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TapGuard } from '../../shared/tap-guard';
import { GoodsSearch } from './goods-search';

/** The tab where buyers find goods by class or by keyword. */
@Component({
  selector: 'app-search-bar',
  imports: [GoodsSearch],
  template: `<app-goods-search (chosen)="showItemDetail($event.itemId)" (themeChosen)="showThemeDetail($event)" />`,
})
export class SearchBarPage {
  @ViewChild(GoodsSearch, { static: true }) private search!: GoodsSearch;
  private readonly router = inject(Router);
  private readonly taps = new TapGuard();

  ionViewWillEnter(): void {
    this.search.enter();
  }

  protected showItemDetail(itemId: string): void {
    this.open('/product/productDetail', { itemId, backHref: '/tabs/search-bar' });
  }

  protected showThemeDetail(themeId: string): void {
    this.open('/product/subjectDetailPage', { themeId, from: 'other' });
  }

  private open(page: string, queryParams: Record<string, string>): void {
    void this.taps.admit(() => this.router.navigate([page], { queryParams }));
  }
}
