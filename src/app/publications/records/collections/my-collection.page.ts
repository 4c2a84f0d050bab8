import { Component, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { mapped } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { type PagePath, Pages } from '../../../core/pages';
import { ListEnd } from '../../../shared/lists/list-end';
import { PagedList } from '../../../shared/lists/paged-list';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { ScollSeleteBarComponent } from '../../../shared/widgets/scoll-selete-bar';
import { CartAdder } from '../../../shared/ordering/cart-adder';
import { ClassChoice } from '../goods/class-choice';
import { KeptGoods, type KeptItem } from '../goods/kept-goods';
import { InformationRow } from '../information-row';
import { type Collected, publicationQuery, toCollected } from './collected';

/** What a list holds, as the platform counts collections: "2" stands for publications of every kind. */
type Tab = '1' | '10' | '2';

/** What the user has collected: goods, suppliers and publications. */
@Component({
  selector: 'app-my-collection',
  imports: [
    CartAdder,
    InformationRow,
    IonContent,
    KeptGoods,
    ListEnd,
    PageHeader,
    ResizeImgFullDirective,
    ScollSeleteBarComponent,
  ],
  templateUrl: './my-collection.page.html',
  styleUrls: ['../records.scss', './my-collection.page.scss'],
})
export default class MyCollectionPage {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly content = viewChild(IonContent);

  protected readonly tabs: { type: Tab; text: string }[] = [
    { type: '1', text: '商品' },
    { type: '10', text: '品牌/档口' },
    { type: '2', text: '信息' },
  ];
  protected readonly tab = signal<Tab>('1');
  protected readonly classes = new ClassChoice();
  protected readonly collected = new PagedList<Collected, Tab>(10, async (pageNum, pageSize, collectionType) => {
    const params = { userId: this.http.viewer(), collectionType, pageNum, pageSize };
    const narrowed = collectionType === '1' ? { ...params, beSpecialType: this.classes.value() } : params;
    const answer = await this.http.getData('commons/collection/getcollectionlistbyuserid', narrowed);
    return mapped(answer, (rows) => rows.map(toCollected));
  });
  private readonly removing = new OneAtATime();

  constructor() {
    this.restart();
    void this.getGoodsType();
  }

  protected choose(tab: Tab): void {
    this.tab.set(tab);
    this.restart();
  }

  protected choiceClassType(name: string): void {
    this.classes.chosen.set(name);
    this.restart();
  }

  protected itemIdOf({ jumpParam, beColId }: Collected): string {
    return jumpParam['itemId'] ?? beColId;
  }

  protected toItem({ remarks }: Collected): KeptItem {
    const { productName, picturePath, showPrice, priceMode } = remarks;
    return { name: productName, picture: picturePath, price: showPrice, priceMode };
  }

  protected async delIndex(row: Collected): Promise<void> {
    await this.removing.run(async () => {
      const agrees = await this.dialogs.confirm({ header: '友情提示', message: '你确定取消该收藏？', short: true });
      if (!agrees) return;
      const { success } = await this.http.getData('commons/collection/docollection', {
        ...row,
        collectionType: '1',
        collectionState: '0',
      });
      void this.dialogs.toast(success ? '取消收藏成功' : '取消失败！');
      if (!success) return;
      this.classes.clear();
      if (this.tab() === '1') this.restart();
      await this.getGoodsType();
    });
  }

  protected goProductDetail(row: Collected): void {
    void this.pages.open('/product/productDetail', {
      itemId: this.itemIdOf(row),
      backHref: '/infomodule/myCollection',
    });
  }

  protected goSupplierDetailPage({ beColId }: Collected): void {
    const defaultHref = 'infomodule/myCollection';
    void this.pages.open('/spot-goods-second-page/supplier-detail', { supplierCode: beColId, defaultHref });
  }

  /** The page is named by whoever collected the publication. */
  protected goDetailPage(row: Collected): void {
    void this.pages.openWith(`/infomodule/${row.targetUrl ?? ''}` as PagePath, publicationQuery(row));
  }

  private restart(): void {
    this.collected.clear();
    void this.content()?.scrollToTop();
    void this.collected.restart(this.tab());
  }

  private async getGoodsType(): Promise<void> {
    const params = { userId: this.http.viewer() };
    const { success, data } = await this.http.getData('commons/collection/querycollectionspecialtype', params);
    const found = success ? data.specialTypeList : [];
    this.classes.offer(found?.map(({ beSpecialTypeName, beSpecialType }) => [beSpecialTypeName, beSpecialType]));
  }
}
