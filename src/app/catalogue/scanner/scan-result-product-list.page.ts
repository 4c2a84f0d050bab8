import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Pages } from '../../core/pages';
import { CollectAndFollow } from '../../shared/collecting/collect-and-follow';
import { GoodsCard } from '../../shared/goods/goods-card';
import type { ListingRow } from '../../shared/goods/listing-row';
import { PageHeader } from '../../shared/page-header/page-header';
import { readJson } from '../../shared/text/json';
import { NoMsgModule } from '../../shared/widgets/no-msg';

/** The goods that have a scanned code. */
@Component({
  selector: 'app-scan-result-product-list',
  imports: [GoodsCard, IonContent, NoMsgModule, PageHeader],
  template: `
    <app-page-header title="扫描结果" backTo="/" />
    <ion-content>
      <div class="goods-grid">
        @for (row of rows(); track row.itemId) {
          <app-goods-card place="scan" [row]="row" (click)="showItemDetail(row)" (collect)="collectItem(row)" />
        }
      </div>
      @if (!rows().length) {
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
  /** JSON text of the goods. */
  readonly data = input<string>();

  private readonly pages = inject(Pages);
  private readonly collection = inject(CollectAndFollow);

  protected readonly rows = linkedSignal(() => {
    const rows = readJson<ListingRow[]>(this.data());
    return Array.isArray(rows) ? rows : [];
  });

  protected showItemDetail({ itemId }: ListingRow): void {
    void this.pages.open('/product/productDetail', { itemId });
  }

  protected async collectItem(item: ListingRow): Promise<void> {
    const isCollection = await this.collection.tapHeart(item);
    this.rows.update((rows) => rows.map((row) => (row.itemId === item.itemId ? { ...row, isCollection } : row)));
  }
}
