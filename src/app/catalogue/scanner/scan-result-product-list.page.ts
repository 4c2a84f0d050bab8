/*
 * Shows the goods that match a scanned code as a grid of cards. The rows have two possible
 * sources: the goods handed over in `data`, or, without these, a fresh search by `productCode`
 * through `findByCode`. Both end in `goods`, from which the template takes its cards and decides
 * whether to say that nothing was found.
 */
import { Component, effect, inject, input, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { ListedItem } from '../../../api/product';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { GoodsCard } from '../../shared/goods/goods-card';
import { GoodsList } from '../../shared/goods/goods-list';
import { type ListingRow, toListingRow } from '../../shared/goods/listing-row';
import { PageHeader } from '../../shared/page-header/page-header';
import { NoMsgModule } from '../../shared/widgets/no-msg';
import { findByCode } from './scan-link-router';

/** The goods that have a scanned code. */
@Component({
  selector: 'app-scan-result-product-list',
  imports: [GoodsCard, IonContent, NoMsgModule, PageHeader],
  template: `
    <app-page-header title="扫描结果" backTo="/" />
    <ion-content>
      <div class="goods-grid">
        @for (row of goods.rows; track row.itemId) {
          <app-goods-card place="scan" [row]="row" (click)="showItemDetail(row)" (collect)="goods.collectItem(row)" />
        }
      </div>
      @if (!goods.rows.length && !goods.loading) {
        <app-no-msg><p>没有查询到信息</p></app-no-msg>
      }
    </ion-content>
  `,
  styles: `
    .goods-grid {
      padding: var(--gap) var(--edge) calc(var(--gap) + var(--ion-safe-area-bottom, 0px));
    }
  `,
})
export default class ScanResultProductListPage {
  /** The goods. */
  readonly data = input(undefined, { transform: handedOver<ListedItem[]> });
  /**
   * `showItemDetail` puts this code, not the goods, into the address for the way back, so a page
   * opened from that address searches again.
   */
  readonly productCode = input('');

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);

  /** The platform is asked for somebody who signs in or out here, or comes back much later. */
  protected readonly goods = new GoodsList<void>(10, () => findByCode(this.http, this.productCode()));

  constructor() {
    // Handed-over goods win, and the code is read only without them; with neither, nothing is
    // asked for. `untracked` keeps signals read while the list restarts, such as the viewer in
    // `findByCode`, from becoming triggers of this effect.
    effect(() => {
      const found = this.data();
      if (found) this.goods.rows = found.map(toListingRow);
      else if (this.productCode()) untracked(() => void this.goods.restart());
    });
  }

  protected showItemDetail({ itemId }: ListingRow): void {
    // The code is cut from whatever was scanned, so it may hold signs that mean something in an
    // address: "A&B" has to travel as "A%26B", or the query would end at "A".
    const backHref = `/spot-goods-second-page/scan-result-product-list?productCode=${encodeURIComponent(this.productCode())}`;
    void this.pages.open('/product/productDetail', { itemId, backHref });
  }
}
