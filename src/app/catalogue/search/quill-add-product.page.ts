/*
 * Lets the user pick an item through the goods search and answers the waiting page with a card of
 * its picture, title, price and id. Going back leaves without an answer.
 */
import { Component, inject } from '@angular/core';
import { PriceMode } from '../../../api/product';
import { isSoldBy } from '../../shared/goods/price-mode';
import { Pages } from '../../core/pages';
import type { ListingRow } from '../../shared/goods/listing-row';
import { ImgService } from '../../shared/media/img.service';
import { GoodsSearch } from './goods-search';

/** Finds an item for a card in the body of a publication. */
@Component({
  selector: 'app-quill_add_product',
  imports: [GoodsSearch],
  template: `<app-goods-search picking (chosen)="showItemDetail($event)" (leave)="goBack()" />`,
})
export default class QuillAddProductPage {
  private readonly pages = inject(Pages);
  private readonly images = inject(ImgService);

  protected async showItemDetail(row: ListingRow): Promise<void> {
    // The stored path serves as the picture when no display address comes back.
    const src = (await this.images.displayAddress(row.briefPath)) || row.briefPath;
    // Flash-sale goods carry the price to show in another field.
    const price = isSoldBy(PriceMode.FLASH_SALE, row) ? row.finalPrice : row.showPrice;
    const card = { src, title: row.productName, price, itemId: row.itemId };
    this.pages.answer('/company-demand-publish/quill_add_product', card);
  }

  protected goBack(): void {
    void this.pages.back();
  }
}
