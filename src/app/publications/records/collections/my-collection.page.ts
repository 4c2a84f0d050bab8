/*
 * Lists what the user has collected under three tabs, and lets him open a row or give it up. One
 * paged list serves all the tabs: its loader reads the tab and the chosen class when a page is
 * asked for, so a handler sets the signal first and restarts the list after. Rows go through
 * `toCollected`, which reads their JSON texts, before the template or a handler sees them. Giving
 * up a publication or supplier drops its row in place, while giving up goods also renews the
 * classes.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { Collectable } from '../../../../api/commons';
import { mapped } from '../../../core/api-result';
import type { Option } from '../../../core/constants';
import { OneAtATime } from '../../../core/one-at-a-time';
import type { PagePath } from '../../../core/pages';
import { reasonOf } from '../../../core/reason-of';
import { CollectAndFollow } from '../../../shared/collecting/collect-and-follow';
import { ListEnd } from '../../../shared/lists/list-end';
import { PagedList } from '../../../shared/lists/paged-list';
import { loaded } from '../../../shared/loading/loaded';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { ScollSeleteBarComponent } from '../../../shared/widgets/scoll-selete-bar';
import { CartAdder } from '../../../shared/ordering/cart-adder';
import { Tabs } from '../../../shared/widgets/tabs';
import { ClassChoice } from '../goods/class-choice';
import { KeptGoods, type KeptItem } from '../goods/kept-goods';
import { GiveUpButton } from '../give-up-button';
import { InformationRow } from '../information-row';
import { OwnRecords } from '../own-records';
import { type Collected, publicationQuery, toCollected } from './collected';

/** What a list holds, as the platform counts collections: "2" stands for publications of every kind. */
type Tab = '1' | '10' | '2';

/** What the user has collected: goods, suppliers and publications. */
@Component({
  selector: 'app-my-collection',
  imports: [
    CartAdder,
    GiveUpButton,
    InformationRow,
    IonContent,
    KeptGoods,
    ListEnd,
    PageHeader,
    ResizeImgFullDirective,
    ScollSeleteBarComponent,
    Tabs,
  ],
  templateUrl: './my-collection.page.html',
  styleUrls: ['../records.scss', './my-collection.page.scss'],
})
export default class MyCollectionPage extends OwnRecords {
  protected readonly tabs: Option<Tab>[] = [
    { value: '1', text: '商品' },
    { value: '10', text: '品牌/档口' },
    { value: '2', text: '信息' },
  ];
  protected readonly tab = signal<Tab>('1');
  /**
   * An empty viewer becomes undefined, so that no classes are asked for a visitor.
   */
  private readonly ownClasses = loaded(
    () => this.http.viewer() || undefined,
    (userId) => this.http.getData('commons/collection/querycollectionspecialtype', { userId }),
  );
  /**
   * Handed over as a function, so the choice follows `ownClasses` whenever it loads again. The
   * name comes first in each pair, the value second.
   */
  protected readonly classes = new ClassChoice(() =>
    this.ownClasses.value()?.specialTypeList?.map((one) => [one.beSpecialTypeName, one.beSpecialType]),
  );
  protected readonly collected = new PagedList<Collected>(10, async (pageNum, pageSize) => {
    // Read once before the request, so that the tab sent and the decision to narrow by class
    // agree. The class goes along for goods only, and is null when all are wanted.
    const collectionType = this.tab();
    const params = { userId: this.http.viewer(), collectionType, pageNum, pageSize };
    const narrowed = collectionType === '1' ? { ...params, beSpecialType: this.classes.value() } : params;
    const answer = await this.http.getData('commons/collection/getcollectionlistbyuserid', narrowed);
    return mapped(answer, (rows) => rows.map(toCollected));
  });
  private readonly service = inject(CollectAndFollow);
  private readonly removing = new OneAtATime();

  constructor() {
    super();
    // What was opened may have been given up on its own page.
    onShownAgain(() => this.collected.askAgain());
  }

  protected begin(): void {
    // Cleared before the restart, or the first page would still be narrowed by the class chosen
    // earlier.
    this.classes.clear();
    this.restart(this.collected);
  }

  protected choose(tab: Tab): void {
    // A class chosen among the goods is kept while another tab is open, and counts again on the
    // way back.
    this.tab.set(tab);
    this.restart(this.collected);
  }

  protected choiceClassType(name: string): void {
    this.classes.chosen.set(name);
    this.restart(this.collected);
  }

  protected itemIdOf({ jumpParam, beColId }: Collected): string {
    // `jumpParam` is an empty object when its text could not be read, so the id of the collected
    // thing steps in.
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
      const { beColId, companyId, targetUrl, remarks } = row;
      // The code may come as a number or as text. As text, 1 and "1" both match the comparison
      // with goods below.
      const collectionType = String(row.collectionType) as Collectable['collectionType'];
      const thing = { beColId, companyId, targetUrl, collectionType, remarks };
      const reply = await this.service.collect(thing, false);
      void this.dialogs.showToast(reply.success ? '取消收藏成功' : reasonOf(reply, '取消失败！'));
      if (!reply.success) return;
      // Publications and suppliers have no classes to renew, so the row is taken out without
      // asking the platform again.
      if (collectionType !== '1') return this.collected.remove((one) => one.beColId === beColId);
      this.classes.clear();
      // The user may have changed the tab while the dialog or the request was open. Another tab's
      // list is left alone, since `choose` reads the goods anew when he returns.
      if (this.tab() === '1') this.restart(this.collected);
      // The goods given up may have been the last of their class, which should then leave the bar.
      await this.ownClasses.reload();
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
    // The path is put together at run time, so the compiler can't check it and needs the cast. A
    // kind without an entry in the queries opens its page with an empty query.
    void this.pages.openWith(`/infomodule/${row.targetUrl ?? ''}` as PagePath, publicationQuery(row));
  }
}
