/*
 * Shows a grid of goods that grows page by page, filtered by the class chosen in the bar. A tap in
 * the bar and each entering of the page lead to `search`, which empties the list and starts it
 * again; the list's end then asks for further pages. A tap on goods opens their evaluations in a
 * modal.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { ListedItem } from '../../api/product';
import { Dialogs } from '../core/dialogs';
import { HttpUtil } from '../core/http-util';
import CommentListsPage from '../shared/goods/comment-lists/comment-lists.page';
import { BackToTop } from '../shared/lists/back-to-top';
import { ListEnd } from '../shared/lists/list-end';
import { PagedList } from '../shared/lists/paged-list';
import { DirectivesModule } from '../shared/media/directives.module';
import { PageHeader } from '../shared/page-header/page-header';
import { Price } from '../shared/text/price';
import { HadSaleOutModule } from '../shared/widgets/had-sale-out';
import { ScollSeleteBarModule } from '../shared/widgets/scoll-selete-bar';

/** Goods page by page under a bar of classes, each with its evaluations; those without a price stand for sold-out ones. */
@Component({
  selector: 'app-list',
  imports: [
    BackToTop,
    DirectivesModule,
    HadSaleOutModule,
    IonContent,
    ListEnd,
    PageHeader,
    Price,
    ScollSeleteBarModule,
  ],
  template: `
    <app-page-header title="商品" />
    <ion-content>
      <scoll-selete-bar [typeList]="types" [activeText]="type" pageDom="app-list" (getType)="search($event)" />
      <div class="goods-grid">
        @for (row of goods.rows; track row.itemId) {
          <div class="goods" (click)="showComments(row.itemId)">
            <div class="pic">
              <img [resizeImg]="row.briefPath" alt="" />
              @if (row.showPrice === null) {
                <had-sale-out />
              }
            </div>
            <p class="name">{{ row.productName }}</p>
            <p class="foot"><app-price class="price" [of]="row.showPrice" /></p>
          </div>
        }
      </div>
      <app-list-end [list]="goods" skeleton="goods" empty="没有数据~" (next)="goods.next()" />
      <app-back-to-top slot="fixed" />
    </ion-content>
  `,
  styles: `
    .pic {
      position: relative;
    }
    .goods-grid {
      margin-top: var(--gap);
    }
  `,
})
export default class ListPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  protected readonly types = ['全部', '连衣裙', '针织', '西装', '牛仔', '童装', '卫衣', '半身裙', '羽绒服', '火星服'];
  protected type = '全部';
  /**
   * Pages of 10 rows. The term given to `restart` arrives as the third argument.
   */
  protected readonly goods = new PagedList<ListedItem, string>(10, (pageNum, pageSize, searchTerm) =>
    this.http.read('product/spottradeditem/itemsearch', { searchTerm, pageNum, pageSize }),
  );

  /**
   * Ionic keeps pages alive in its stack, so this runs on coming back too, and starts over with
   * all classes.
   */
  ionViewWillEnter(): void {
    void this.search('全部');
  }

  protected search(type: string): void {
    // The bar marks a tapped class by itself, but this field must follow. If it stayed at '全部',
    // setting '全部' again on entering would be no change to the binding, and the bar would go on
    // marking the last tap.
    this.type = type;
    // Takes the rows of the former class away before those of the new one are asked for.
    this.goods.clear();
    // '全部' is a label and not a term to search for, so it is sent as an empty one.
    void this.goods.restart(type === '全部' ? '' : type);
  }

  protected async showComments(itemId: string): Promise<void> {
    const component = CommentListsPage;
    await this.dialogs.modal({ component, componentProps: { itemId } });
  }
}
